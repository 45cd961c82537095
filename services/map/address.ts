/** Finds the address of a point, and writes it in three languages: as text, and in the parts that the app reads. */

import { countries, countryAt, foreignCities } from './land'
import { airDistance, type City, cities, type Language, type Names, nearest, type Point } from './places'
import { nearestHighway } from './roads'
import { cityAt, districtAt, streetAt } from './streets'

type AddressComponent = { long_name: string; short_name: string; types: string[] }

/** The language asked for; without one, the language that the text is written in. */
export function languageOf(language: string | undefined, text = ''): Language {
  const asked = language?.toLowerCase().slice(0, 2)
  if (asked === 'ar' || asked === 'ur' || asked === 'en') return asked
  if (/[ٹڈڑےںھہیکگپچ]/.test(text)) return 'ur'
  return /[\u0600-\u06ff]/.test(text) ? 'ar' : 'en'
}

export function parsePoint(text: string | undefined): Point | undefined {
  const match = /^\s*(-?\d+(?:\.\d+)?)\s*,\s*(-?\d+(?:\.\d+)?)\s*$/.exec(text ?? '')
  if (!match) return undefined
  const [lat, lng] = [Number(match[1]), Number(match[2])]
  return Math.abs(lat) <= 90 && Math.abs(lng) <= 180 ? { lat, lng } : undefined
}

/** The parts of an address, from the house number to the country. */
export type Address = {
  number?: string
  place?: Names
  street?: Names
  district?: Names
  city?: Names
  governorate?: Names
  region?: Names
  country: { code: string; names: Names }
  postalCode?: string
}

const kingdom = countries[0]

const governorateOf = ({ names }: City): Names => ({
  en: `${names.en} Governorate`,
  ar: `محافظة ${names.ar}`,
  ur: `${names.ur} گورنریٹ`,
})

export const inCity = (city: City): Address => ({
  city: city.names,
  governorate: governorateOf(city),
  region: city.region,
  country: kingdom,
})

/** The address of a point; undefined in the sea. */
export function addressAt(point: Point): Address | undefined {
  const country = countryAt(point)
  if (!country) return undefined
  if (country !== kingdom) {
    const city = nearest(
      point,
      foreignCities.filter((candidate) => candidate.country === country.code),
    )
    return { city: city && airDistance(point, city) < 25000 ? city.names : undefined, country }
  }
  const city = cityAt(point)
  if (city) {
    const { names, number } = streetAt(city, point)
    const { names: district, postalCode } = districtAt(city, point)
    return { number, street: names, district, postalCode, ...inCity(city) }
  }
  const { highway, metres } = nearestHighway(point)
  return { street: metres < 20000 ? highway.names : undefined, region: nearest(point, cities)?.region, country }
}

export function componentsOf({ city, governorate, region, country }: Address, language: Language): AddressComponent[] {
  const levels = { locality: city, administrative_area_level_2: governorate, administrative_area_level_1: region }
  return [
    ...Object.entries(levels).flatMap(([type, names]) =>
      names ? [{ long_name: names[language], short_name: names[language], types: [type, 'political'] }] : [],
    ),
    { long_name: country.names[language], short_name: country.code, types: ['country', 'political'] },
  ]
}

export function formatAddress(
  { number, place, street, district, city, region, country, postalCode }: Address,
  language: Language,
) {
  const line = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(' ')
  return [
    place?.[language],
    line(number, street?.[language]),
    district?.[language],
    city ? line(city[language], postalCode) : region?.[language],
    country.names[language],
  ]
    .filter(Boolean)
    .join(language === 'en' ? ', ' : '، ')
}
