import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import {
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker'
import type { FileToSend } from '#/core/client'
import type { PictureOptions } from '#/platform/types'

/** A picture from the library or the camera; nothing where the customer turns back, "failed" where the phone does. */
export async function pickPicture(
  from: 'gallery' | 'camera',
  { crop, quality = 1 }: PictureOptions = {},
): Promise<FileToSend | 'failed' | undefined> {
  const options: ImagePickerOptions = {
    mediaTypes: 'images',
    quality,
    allowsEditing: !!crop,
    aspect: [1, 1],
    shape: 'oval',
    // An iPhone keeps photos in a form that other phones and browsers don't show.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  }
  if (from === 'camera' && !(await requestCameraPermissionsAsync()).granted) return 'failed'
  const choosing = from === 'camera' ? launchCameraAsync(options) : launchImageLibraryAsync(options)
  const answer = await choosing.catch(() => undefined)
  if (!answer) return 'failed'
  const picture = answer.assets?.[0]
  if (!picture) return undefined
  const { uri, fileName, mimeType = 'image/jpeg' } = picture
  const file = crop ? await resize(uri, crop).catch(() => undefined) : { uri, type: mimeType }
  return file ? { ...file, name: fileName ?? 'picture.jpg' } : 'failed'
}

/** The chooser cuts a square, but leaves it as large as the camera has made it. */
async function resize(square: string, size: number) {
  const picture = await ImageManipulator.manipulate(square).resize({ width: size, height: size }).renderAsync()
  const { uri } = await picture.saveAsync({ format: SaveFormat.JPEG })
  return { uri, type: 'image/jpeg' }
}
