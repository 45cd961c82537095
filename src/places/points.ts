import { config } from '#/core/config'
import type { LocationEntry } from '#/core/records'
import type { Position, Region } from '#/platform/types'

/** Where a place lies on the map. */
export const positionOf = ({ lat, long }: Pick<LocationEntry, 'lat' | 'long'>): Position => ({
  latitude: lat,
  longitude: long,
})

/** The streets around a point. */
export const regionAt = ({ latitude, longitude }: Position): Region => ({
  latitude,
  longitude,
  latitudeDelta: 0.0019,
  longitudeDelta: 0.0014,
})

/** Where a map opens while nothing better is known. */
export const defaultRegion = regionAt({ latitude: config.DEFAULT_LAT, longitude: config.DEFAULT_LONG })
