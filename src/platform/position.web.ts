import { ask } from '#/platform/browser/permission'
import type { Position } from '#/platform/types'

/** The position of the simulated phone. */
const riyadh = { latitude: 24.694969, longitude: 46.685123 }

const isGranted = async () =>
  (await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined))?.state === 'granted'

/**
 * The real position if the browser already allows it. Otherwise the simulated phone asks for permission, and returns a
 * position in Riyadh.
 */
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
