import { config } from '#/core/config'
import type { LocationEntry } from '#/core/records'
import type { Position, Region } from '#/platform/types'

/** The coordinates of a place, as maps take them. */
export const positionOf = ({ lat, long }: Pick<LocationEntry, 'lat' | 'long'>): Position => ({
  latitude: lat,
  longitude: long,
})

/** A part of the map that shows the streets around a point. */
export const regionAt = ({ latitude, longitude }: Position): Region => ({
  latitude,
  longitude,
  latitudeDelta: 0.0019,
  longitudeDelta: 0.0014,
})

/** What a map shows until a better place is known. */
export const defaultRegion = regionAt({ latitude: config.DEFAULT_LAT, longitude: config.DEFAULT_LONG })
