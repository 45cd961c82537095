import { expect, it } from 'vitest'
import { getFleetPhotoData, previewBox } from '#/orders/verification/fleetPhotos'

it('finds the photos of a delivery wherever they lie; the last one counts', () => {
  const at = (fleetPhoto0: string) => ({ imagePaths: { fleetPhoto0 } })
  const reply = {
    success: [{ pickupPoints: [{ pickupPoint: at('/1') }, { pickupPoint: at('/2') }, { pickupPoint: at('') }] }, null],
    more: { deliveryPoint2: at('/3') },
  }
  expect(getFleetPhotoData(reply)).toEqual({ pickupImage: '/2', deliveryPoint1: null, deliveryPoint2: '/3' })
  expect(getFleetPhotoData(undefined).pickupImage).toBeNull()
})

it.each([
  [1000, 2000, 360, 720],
  [300, 900, 300, 720],
  [300, 200, 300, 200],
])('shows a photo of %i by %i in a box of %i by %i', (width, height, ...box) => {
  expect(Object.values(previewBox({ width, height }, { width: 400, height: 800 }))).toEqual(box)
})
