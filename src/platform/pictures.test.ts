import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the module for the browser.
import { pickPicture } from '#/platform/pictures.ts'

const picture = vi.hoisted(() => ({ photo: {}, resize: vi.fn() }))
vi.mock('#/platform/permissions', () => ({}))
vi.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: async () => ({ assets: [picture.photo] }),
  UIImagePickerPreferredAssetRepresentationMode: {},
}))
vi.mock('expo-image-manipulator', () => ({
  ImageManipulator: {
    manipulate: () => ({
      resize: picture.resize,
      renderAsync: async () => ({ saveAsync: async () => ({ uri: 'changed.jpg' }) }),
    }),
  },
  SaveFormat: {},
}))

it.each([
  ['a PNG picture as it is', 'plan.png', 'image/png', undefined, { uri: 'plan.png', type: 'image/png' }],
  [
    'a photo that only some phones can show as JPEG',
    'photo.heic',
    'image/heic',
    undefined,
    { uri: 'changed.jpg', name: 'photo.jpg', type: 'image/jpeg' },
  ],
  [
    'what was cut out of a picture no larger than it is needed',
    'face.png',
    'image/png',
    440,
    { uri: 'changed.jpg', name: 'face.jpg', type: 'image/jpeg' },
  ],
])('sends %s', async (_, uri, mimeType, crop, sent) => {
  picture.photo = { uri, fileName: uri, mimeType }
  picture.resize.mockClear()
  expect(await pickPicture('gallery', { crop })).toMatchObject(sent)
  expect(picture.resize.mock.calls).toEqual(crop ? [[{ width: crop, height: crop }]] : [])
})
