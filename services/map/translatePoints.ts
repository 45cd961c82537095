import type { LocationEntry } from '#/core/records'
import type { Language } from '#/core/translations'
import { places } from './places'

const languageCodes = { en: 'en', ara: 'ar', urd: 'ur' } as const

const placesByAddress = new Map(places.map((place) => [`${place.names.en}, ${place.city.names.en}`, place]))

/** Translates the address of a point if it is one of the sample places, which are stored in English. */
export function translatePoint<Value>(value: Value, language: Language): Value {
  const place = language !== 'en' && placesByAddress.get((value as LocationEntry | null)?.address ?? '')
  if (!place) return value
  const city = place.city.names[languageCodes[language]]
  return { ...value, city, address: `${place.names[languageCodes[language]]}، ${city}` }
}

type WithPoints = { pickupLocation?: LocationEntry[]; targetLocation?: LocationEntry[] }

/** Translates all pick-up and drop points of a record. */
export const translatePoints = <Record extends WithPoints>(record: Record, language: Language) => ({
  ...record,
  pickupLocation: record.pickupLocation?.map((point) => translatePoint(point, language)),
  targetLocation: record.targetLocation?.map((point) => translatePoint(point, language)),
})
