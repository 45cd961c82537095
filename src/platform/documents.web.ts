import { chooseFiles } from '#/platform/browser/chooseFiles'
import type { FileToSend } from '#/platform/types'

export async function pickDocuments(): Promise<FileToSend[] | 'failed'> {
  const files = await chooseFiles({ accept: 'application/pdf,image/*', multiple: true })
  return files.map((file) => ({ uri: URL.createObjectURL(file), name: file.name, type: file.type }))
}
