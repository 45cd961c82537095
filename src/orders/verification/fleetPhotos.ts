/** The photos that the customer sees of a delivery. */

type FleetPhotos = Record<'pickupImage' | 'deliveryPoint1' | 'deliveryPoint2', string | null>

const points = [
  ['pickupPoint', 'pickupImage'],
  ['deliveryPoint1', 'deliveryPoint1'],
  ['deliveryPoint2', 'deliveryPoint2'],
] as const

/** Finds a photo of each point anywhere in the reply. If there are several, the last one counts. */
export function getFleetPhotoData(reply: unknown): FleetPhotos {
  const photos: FleetPhotos = { pickupImage: null, deliveryPoint1: null, deliveryPoint2: null }
  findFleetPhotoData(reply, photos)
  return photos
}

function findFleetPhotoData(value: unknown, photos: FleetPhotos) {
  if (typeof value !== 'object' || value === null) return
  for (const [point, name] of points) {
    const photo = (value as Record<string, { imagePaths?: { fleetPhoto0?: string } } | null>)[point]?.imagePaths
      ?.fleetPhoto0
    if (photo) photos[name] = photo
  }
  for (const member of Object.values(value)) findFleetPhotoData(member, photos)
}

type Size = { width: number; height: number }

/** The size of the photo, or nine tenths of the window if the photo is larger than that. */
export function previewBox(photo: Size, window: Size): Size {
  const width = photo.width <= window.width ? photo.width : 0.9 * window.width
  const height = (width * photo.height) / photo.width
  return { width, height: height <= window.height ? height : 0.9 * window.height }
}
