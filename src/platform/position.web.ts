import { ask } from '#/platform/browser/permission'
import type { Position } from '#/platform/types'

/** Where the phone stands that the browser plays. */
const riyadh = { latitude: 24.694969, longitude: 46.685123 }

const isGranted = async () =>
  (await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined))?.state === 'granted'

/** A browser that gives its position away is asked; any other phone stands in Riyadh, if it may say so. */
export async function currentPosition(): Promise<Position> {
  if (!(await isGranted())) {
    if (await ask('location')) return riyadh
    throw { code: 1 }
  }
  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      reject,
      { timeout: 10_000 },
    ),
  )
}
