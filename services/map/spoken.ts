import type { LocationEntry } from '#/core/records'
import type { Language } from '#/core/translations'
import { places } from './places'

const spoken = { en: 'en', ara: 'ar', urd: 'ur' } as const

const known = new Map(places.map((place) => [`${place.names.en}, ${place.city.names.en}`, place]))

/** A point of a seeded order, which stands in the books in English, as its customer reads it. */
export function spokenPoint<Value>(value: Value, language: Language): Value {
  const place = language !== 'en' && known.get((value as LocationEntry | null)?.address ?? '')
  if (!place) return value
  const city = place.city.names[spoken[language]]
  return { ...value, city, address: `${place.names[spoken[language]]}، ${city}` }
}

type Way = { pickupLocation?: LocationEntry[]; targetLocation?: LocationEntry[] }

/** What names an order's way, with all its points. */
export const spokenWay = <Record extends Way>(record: Record, language: Language) => ({
  ...record,
  pickupLocation: record.pickupLocation?.map((point) => spokenPoint(point, language)),
  targetLocation: record.targetLocation?.map((point) => spokenPoint(point, language)),
})
