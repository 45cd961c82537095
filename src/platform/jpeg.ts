import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import type { FileToSend } from '#/platform/types'

/** Many phones take photos of a kind that other phones and browsers cannot show. */
export const isHeic = ({ type }: FileToSend) => /hei[cf]/.test(type)

/** Converts a picture to JPEG, and a square one to this width. */
export async function toJpeg({ uri, name }: FileToSend, width?: number): Promise<FileToSend> {
  const change = ImageManipulator.manipulate(uri)
  if (width) change.resize({ width, height: width })
  const picture = await change.renderAsync()
  const saved = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 })
  return { uri: saved.uri, name: name?.replace(/\.\w+$/, '.jpg'), type: 'image/jpeg' }
}
