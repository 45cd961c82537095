import { PermissionsAndroid } from 'react-native'
import ReactNativeBlobUtil from 'react-native-blob-util'
import { NoAnswer } from '#/core/client'
import { phone } from '#/platform/phone'
import type { Download } from '#/platform/types'

const { dirs } = ReactNativeBlobUtil.fs

/** Whether files may go where other apps find them. From Android 10 on nobody need be asked, and on iPhones never. */
export const mayStoreFiles = async (): Promise<boolean> =>
  phone.os === 'ios' ||
  phone.apiLevel > 28 ||
  (await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE')) === 'granted'

/** Android's own download manager fetches a PDF file into the public Downloads, and says so in its notices. */
export async function downloadPdf(url: string, { title, text, name }: Download): Promise<void> {
  const manager = { useDownloadManager: true, notification: true, mediaScannable: true, mime: 'application/pdf' }
  // The library's plain "DownloadDir" is the app's own, where no other app looks.
  const place = `${dirs.LegacyDownloadDir}/${name}`
  await ReactNativeBlobUtil.config({ addAndroidDownloads: { ...manager, title, description: text, path: place } })
    .fetch('GET', url)
    .catch(failed)
}

/** Keeps a PDF file among the app's documents. What it returns shows it in the phone's own preview. */
export async function keepPdf(url: string, name: string): Promise<() => void> {
  const place = `${dirs.DocumentDir}/${name}`
  const response = await ReactNativeBlobUtil.config({ path: place }).fetch('GET', url).catch(failed)
  if (response.info().status !== 200) {
    await ReactNativeBlobUtil.fs.unlink(place)
    throw new NoAnswer(url)
  }
  return () => void ReactNativeBlobUtil.ios.openDocument(place)
}

function failed(reason: unknown): never {
  console.info('no file:', reason)
  throw new NoAnswer('download')
}
