import Geolocation from '@react-native-community/geolocation'
import { phone } from '#/platform/phone'
import type { Position } from '#/platform/types'

/**
 * Reads the phone's position once. The system asks for the permission. On failure it rejects with a `code`: 1 for a
 * refused permission, 2 for no provider (GPS off), 3 for a timeout.
 */
export const currentPosition = (): Promise<Position> =>
  new Promise((resolve, reject) =>
    Geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      reject,
      phone.os === 'ios' ? { enableHighAccuracy: true } : { timeout: 10_000 },
    ),
  )
