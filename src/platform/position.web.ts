import { ask } from '#/platform/browser/permission'
import { storage } from '#/platform/storage'
import type { Position } from '#/platform/types'

/** The position of the simulated phone. */
const riyadh = { latitude: 24.694969, longitude: 46.685123 }
/** Where it was hours ago, before a journey took it indoors. */
const before = { latitude: 24.774265, longitude: 46.738586 }

/** The simulated phone asks only once, whatever the answer. */
export const isPositionAllowed = async () => true

export const currentPosition = (): Promise<Position> => locate(2 * 60_000)
export const lastPosition = (): Promise<Position> => locate(Number.POSITIVE_INFINITY)

/**
 * The real position if the browser already allows it. Otherwise the simulated phone asks for permission, and returns a
 * position in Riyadh. Indoors it only knows where it was before.
 */
async function locate(maximumAge: number): Promise<Position> {
  const isReal = await isGranted()
  if (!isReal && !(await ask('location'))) throw { code: 1 }
  if (await storage.get('indoors')) {
    if (maximumAge === Number.POSITIVE_INFINITY) return before
    await new Promise((resolve) => setTimeout(resolve, patienceMs))
    throw { code: 3 }
  }
  if (!isReal) return riyadh
  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      reject,
      { timeout: patienceMs, maximumAge },
    ),
  )
}

const patienceMs = 10_000

const isGranted = async () =>
  (await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined))?.state === 'granted'
