import {
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker'
import { isHeic, toJpeg } from '#/platform/jpeg'
import { inTurn } from '#/platform/permissions'
import type { FileToSend, PictureOptions } from '#/platform/types'

/** Gets a picture from the gallery or the camera. Undefined if the customer cancels, "failed" if the phone fails. */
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
    // Converts the iPhone's HEIC photos, which other phones and browsers cannot show.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  }
  if (from === 'camera' && !(await inTurn(requestCameraPermissionsAsync)).granted) return 'failed'
  const choosing = from === 'camera' ? launchCameraAsync(options) : launchImageLibraryAsync(options)
  const answer = await choosing.catch(() => undefined)
  if (!answer) return 'failed'
  const picture = answer.assets?.[0]
  if (!picture) return undefined
  const { uri, fileName, mimeType = 'image/jpeg' } = picture
  const file = { uri, name: fileName ?? 'picture.jpg', type: mimeType }
  // The picker crops a picture to a square, but keeps the resolution of the camera.
  return crop || isHeic(file) ? toJpeg(file, crop).catch(() => 'failed') : file
}
