import Geolocation from '@react-native-community/geolocation'
import { phone } from '#/platform/phone'
import type { Position } from '#/platform/types'

/** Why there is no position: refused, no provider (GPS off), or out of time. */
export type PositionFailure = { code: 1 | 2 | 3 }

/** One look at where the phone is; the phone asks for its permission by itself. */
export const currentPosition = (): Promise<Position> =>
  new Promise((resolve, reject) =>
    Geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      reject,
      phone.os === 'ios' ? { enableHighAccuracy: true } : { timeout: 10_000 },
    ),
  )
