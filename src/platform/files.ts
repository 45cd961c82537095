import ReactNativeBlobUtil from 'react-native-blob-util'
import { NoAnswer } from '#/core/client'
import { askAndroid } from '#/platform/permissions'
import { phone } from '#/platform/phone'
import type { Download } from '#/platform/types'

const { dirs } = ReactNativeBlobUtil.fs

/** Whether the app may write to the public folders. Only Android 9 and older ask the customer for it. */
export const mayStoreFiles = async (): Promise<boolean> =>
  phone.apiLevel > 28 || askAndroid('android.permission.WRITE_EXTERNAL_STORAGE')

/** Lets Android's download manager save a PDF file in the public downloads folder, and notify the customer. */
export async function downloadPdf(url: string, { title, text, name }: Download): Promise<void> {
  const manager = { useDownloadManager: true, notification: true, mediaScannable: true, mime: 'application/pdf' }
  // `DownloadDir` is a private folder of the app, which other apps cannot read.
  const place = `${dirs.LegacyDownloadDir}/${name}`
  await ReactNativeBlobUtil.config({ addAndroidDownloads: { ...manager, title, description: text, path: place } })
    .fetch('GET', url)
    .catch(failed)
}

/** Saves a PDF file in the app's documents. The returned function opens it in the iPhone's preview. */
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
