import { getDocumentAsync } from 'expo-document-picker'
import type { FileToSend } from '#/core/client'

/** Lets the customer choose PDF files and pictures. An empty list if he cancels. */
export async function pickDocuments(): Promise<FileToSend[]> {
  const { assets } = await getDocumentAsync({ type: ['application/pdf', 'image/*'], multiple: true })
  return (assets ?? []).map(({ uri, name, mimeType }) => ({ uri, name, type: mimeType ?? 'application/pdf' }))
}
