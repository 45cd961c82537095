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
  return (
    picture && { uri: picture.uri, name: picture.fileName ?? 'picture.jpg', type: picture.mimeType ?? 'image/jpeg' }
  )
}
