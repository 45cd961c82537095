import type { LocationEntry } from '#/core/records'
import type { Language } from '#/core/translations'
import { places } from './places'

const spoken = { en: 'en', ara: 'ar', urd: 'ur' } as const

const known = new Map(places.map((place) => [`${place.names.en}, ${place.city.names.en}`, place]))

/** Translates the address of a point if it is one of the sample places, which are stored in English. */
export function spokenPoint<Value>(value: Value, language: Language): Value {
  const place = language !== 'en' && known.get((value as LocationEntry | null)?.address ?? '')
  if (!place) return value
  const city = place.city.names[spoken[language]]
  return { ...value, city, address: `${place.names[spoken[language]]}، ${city}` }
}

type Way = { pickupLocation?: LocationEntry[]; targetLocation?: LocationEntry[] }

/** Translates all pick-up and drop points of a record. */
export const spokenWay = <Record extends Way>(record: Record, language: Language) => ({
  ...record,
  pickupLocation: record.pickupLocation?.map((point) => spokenPoint(point, language)),
  targetLocation: record.targetLocation?.map((point) => spokenPoint(point, language)),
})
