import { getDocumentAsync } from 'expo-document-picker'
import { isHeic, toJpeg } from '#/platform/jpeg'
import { phone } from '#/platform/phone'
import type { FileToSend } from '#/platform/types'

/** Lets the customer choose PDF files and pictures. An empty list if he cancels, "failed" if the phone fails. */
export async function pickDocuments(): Promise<FileToSend[] | 'failed'> {
  try {
    const { assets } = await getDocumentAsync({
      type: ['application/pdf', 'image/*'],
      multiple: true,
      // Android would freeze the app while it copies a file, and perhaps downloads it first.
      copyToCacheDirectory: phone.os === 'ios',
    })
    const files = (assets ?? []).map(({ uri, name, mimeType }) => ({ uri, name, type: mimeType ?? 'application/pdf' }))
    return await Promise.all(files.map((file) => (isHeic(file) ? toJpeg(file) : file)))
  } catch {
    return 'failed'
  }
}
