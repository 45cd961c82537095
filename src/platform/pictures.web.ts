import { takePicture } from '#/platform/browser/Camera'
import { chooseFiles } from '#/platform/browser/chooseFiles'
import { ask } from '#/platform/browser/permission'
import type { FileToSend, PictureOptions } from '#/platform/types'

export async function pickPicture(
  from: 'gallery' | 'camera',
  { crop }: PictureOptions = {},
): Promise<FileToSend | 'failed' | undefined> {
  if (from === 'camera' && !(await ask('camera'))) return 'failed'
  const picture = from === 'camera' ? await takePicture() : (await chooseFiles({ accept: 'image/*' }))[0]
  if (!picture) return undefined
  const file = crop ? await cut(picture, crop) : picture
  if (!file) return 'failed'
  return { uri: URL.createObjectURL(file), name: picture.name, type: file.type }
}

/** Crops the square in the middle; phones let the customer choose one. Undefined if the file is no picture. */
async function cut(picture: Blob, size: number): Promise<Blob | undefined> {
  const image = await createImageBitmap(picture).catch(() => undefined)
  if (!image) return undefined
  const side = Math.min(image.width, image.height)
  const canvas = new OffscreenCanvas(size, size)
  const [left, top] = [(image.width - side) / 2, (image.height - side) / 2]
  canvas.getContext('2d')?.drawImage(image, left, top, side, side, 0, 0, size, size)
  return canvas.convertToBlob({ type: 'image/jpeg' })
}
