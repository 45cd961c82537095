import type { FileToSend } from '#/platform/types'

/** A file of the phone as part of a form. It is read when the form is sent. */
export const filePart = async ({ uri, name = 'file', type }: FileToSend): Promise<Blob> =>
  ({ name, type, bytes: () => read(uri) }) as unknown as Blob

/** The libraries are loaded here, because the local services also import this module. */
async function read(uri: string): Promise<Uint8Array> {
  const { File } = await import('expo-file-system')
  if (!uri.startsWith('content:')) return new File(uri).bytes()
  // A file of another Android app may have to be downloaded first. All requests of the app would wait for it, unless
  // another library copies the file before.
  const { fs } = (await import('react-native-blob-util')).default
  const copy = `${fs.dirs.CacheDir}/${Math.random()}`
  try {
    await fs.cp(uri, copy)
    return await new File(`file://${copy}`).bytes()
  } finally {
    await fs.unlink(copy).catch(() => {})
  }
}
