import { getDocumentAsync } from 'expo-document-picker'
import type { FileToSend } from '#/core/client'

/** PDF files and pictures, as many as the customer likes; none where he turns back. */
export async function pickDocuments(): Promise<FileToSend[]> {
  const { assets } = await getDocumentAsync({ type: ['application/pdf', 'image/*'], multiple: true })
  return (assets ?? []).map(({ uri, name, mimeType }) => ({ uri, name, type: mimeType ?? 'application/pdf' }))
}
