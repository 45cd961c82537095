import type { FileToSend } from '#/platform/types'

/** Reads a file from a blob address of the page. */
export async function filePart({ uri, name = 'file', type }: FileToSend): Promise<Blob> {
  const bytes = await (await fetch(uri)).blob()
  return new File([bytes], name, { type })
}
