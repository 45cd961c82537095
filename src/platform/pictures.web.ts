import type { FileToSend } from '#/core/client'
import { takePicture } from '#/platform/Camera'
import { chooseFiles } from '#/platform/chooseFiles'
import { ask } from '#/platform/permission'
import type { PictureOptions } from '#/platform/types'

export async function pickPicture(
  from: 'gallery' | 'camera',
  { crop }: PictureOptions = {},
): Promise<FileToSend | undefined> {
  if (from === 'camera' && !(await ask('camera'))) throw new Error('The camera is not allowed.')
  const picture = from === 'camera' ? await takePicture() : (await chooseFiles({ accept: 'image/*' }))[0]
  if (!picture) return undefined
  const file = crop ? await cut(picture, crop) : picture
  return { uri: URL.createObjectURL(file), name: picture.name, type: file.type }
}

/** The square in the middle, where a phone lets the customer choose. */
async function cut(picture: Blob, size: number): Promise<Blob> {
  const image = await createImageBitmap(picture)
  const side = Math.min(image.width, image.height)
  const canvas = new OffscreenCanvas(size, size)
  const [left, top] = [(image.width - side) / 2, (image.height - side) / 2]
  canvas.getContext('2d')?.drawImage(image, left, top, side, side, 0, 0, size, size)
  return canvas.convertToBlob({ type: 'image/jpeg' })
}
