import Geolocation from '@react-native-community/geolocation'
import { phone } from '#/platform/phone'
import type { Position } from '#/platform/types'

/**
 * One look at where the phone is; the phone asks for its permission by itself. A failure says in its `code` why there
 * is none: 1 refused, 2 no provider (GPS off), 3 out of time.
 */
export const currentPosition = (): Promise<Position> =>
  new Promise((resolve, reject) =>
    Geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      reject,
      phone.os === 'ios' ? { enableHighAccuracy: true } : { timeout: 10_000 },
    ),
  )
