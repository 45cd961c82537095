/** Geocoding both ways and the place search, answered in the form of the public map web services. */

import { countries, countryAt, foreignCities } from './land'
import {
  airDistance,
  type City,
  cities,
  type Language,
  type Names,
  nearest,
  type PlaceKind,
  type Point,
  places,
} from './places'
import { nearestHighway } from './roads'
import { cityAt, districtAt, namedAvenues, streetAt } from './streets'

export type AddressComponent = { long_name: string; short_name: string; types: string[] }

export type GeocodeResult = {
  address_components: AddressComponent[]
  formatted_address: string
  geometry: {
    location: Point
    location_type: 'ROOFTOP' | 'GEOMETRIC_CENTER' | 'APPROXIMATE'
    viewport: { northeast: Point; southwest: Point }
  }
  place_id: string
  types: string[]
}

export type GeocodeReply = {
  status: 'OK' | 'ZERO_RESULTS' | 'INVALID_REQUEST'
  results: GeocodeResult[]
  error_message?: string
}

export type Prediction = {
  description: string
  place_id: string
  reference: string
  matched_substrings: { offset: number; length: number }[]
  structured_formatting: {
    main_text: string
    main_text_matched_substrings: { offset: number; length: number }[]
    secondary_text: string
  }
  terms: { offset: number; value: string }[]
  types: string[]
}

export type AutocompleteReply = {
  status: 'OK' | 'ZERO_RESULTS' | 'INVALID_REQUEST'
  predictions: Prediction[]
  error_message?: string
}

/** The language asked for; without one, the language that the text is written in. */
export function languageOf(language: string | undefined, text = ''): Language {
  const asked = language?.toLowerCase().slice(0, 2)
  if (asked === 'ar' || asked === 'ur' || asked === 'en') return asked
  if (/[ٹڈڑےںہیکگپچ]/.test(text)) return 'ur'
  return /[\u0600-\u06ff]/.test(text) ? 'ar' : 'en'
}

export function parsePoint(text: string | undefined): Point | undefined {
  const match = /^\s*(-?\d+(?:\.\d+)?)\s*,\s*(-?\d+(?:\.\d+)?)\s*$/.exec(text ?? '')
  if (!match) return undefined
  const [lat, lng] = [Number(match[1]), Number(match[2])]
  return Math.abs(lat) <= 90 && Math.abs(lng) <= 180 ? { lat, lng } : undefined
}

/** The levels of an address, from the door to the country. */
type Address = {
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

const inCity = (city: City): Address => ({
  city: city.names,
  governorate: governorateOf(city),
  region: city.region,
  country: kingdom,
})

/** The address of a point, or nothing in the open sea. */
function addressAt(point: Point): Address | undefined {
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

function componentsOf(address: Address, language: Language): AddressComponent[] {
  const components: AddressComponent[] = []
  const add = (name: string | undefined, ...types: string[]) => {
    if (name) components.push({ long_name: name, short_name: name, types })
  }
  add(address.place?.[language], 'establishment', 'point_of_interest')
  add(address.number, 'street_number')
  add(address.street?.[language], 'route')
  add(address.district?.[language], 'political', 'sublocality', 'sublocality_level_1')
  add(address.city?.[language], 'locality', 'political')
  add(address.governorate?.[language], 'administrative_area_level_2', 'political')
  add(address.region?.[language], 'administrative_area_level_1', 'political')
  const { names, code } = address.country
  components.push({ long_name: names[language], short_name: code, types: ['country', 'political'] })
  add(address.postalCode, 'postal_code')
  return components
}

function formatAddress(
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

const placeId = (key: string) => `ChIJ${Buffer.from(key).toString('base64url')}`
const keyOf = (id: string) => (id.startsWith('ChIJ') ? Buffer.from(id.slice(4), 'base64url').toString() : '')

type Found = Point & { key: string; address: Address; types: string[]; span: number }

function toResult({ lat, lng, key, address, types, span }: Found, language: Language): GeocodeResult {
  return {
    address_components: componentsOf(address, language),
    formatted_address: formatAddress(address, language),
    geometry: {
      location: { lat, lng },
      location_type: types[0] === 'street_address' ? 'ROOFTOP' : span < 0.02 ? 'GEOMETRIC_CENTER' : 'APPROXIMATE',
      viewport: { northeast: { lat: lat + span, lng: lng + span }, southwest: { lat: lat - span, lng: lng - span } },
    },
    place_id: placeId(key),
    types,
  }
}

/** Everything the map says of a point: its address first, then the wider areas around it, the country last. */
function lookUp(point: Point): Found[] {
  const address = addressAt(point)
  if (!address) return []
  const { number, street, district, city, governorate, region, country, postalCode } = address
  const at = `${point.lat},${point.lng}`
  const levels: (Found | false | undefined)[] = [
    street && { ...point, key: at, address, types: [number ? 'street_address' : 'route'], span: 0.0013 },
    district && {
      ...point,
      key: `district:${at}`,
      types: ['political', 'sublocality', 'sublocality_level_1'],
      span: 0.01,
      address: { district, city, governorate, region, country, postalCode },
    },
    city && {
      ...point,
      key: `city:${at}`,
      types: ['locality', 'political'],
      span: 0.2,
      address: { city, governorate, region, country },
    },
    region && {
      ...point,
      key: `region:${at}`,
      types: ['administrative_area_level_1', 'political'],
      span: 2,
      address: { region, country },
    },
    { ...point, key: `country:${at}`, types: ['country', 'political'], span: 8, address: { country } },
  ]
  return levels.filter((level) => !!level)
}

const kindTypes: Record<PlaceKind, string[]> = {
  district: ['political', 'sublocality', 'sublocality_level_1'],
  street: ['route'],
  industrial: ['establishment', 'point_of_interest'],
  port: ['establishment', 'point_of_interest'],
  airport: ['airport', 'establishment', 'point_of_interest'],
  station: ['train_station', 'establishment', 'point_of_interest'],
  mall: ['shopping_mall', 'establishment', 'point_of_interest'],
  hospital: ['hospital', 'establishment', 'point_of_interest'],
  university: ['university', 'establishment', 'point_of_interest'],
  mosque: ['mosque', 'establishment', 'point_of_interest'],
  park: ['park', 'establishment', 'point_of_interest'],
  landmark: ['establishment', 'point_of_interest'],
}

/** What the search finds by name. */
type Entry = Found & {
  names: Names
  words: Record<Language, string[]>
  cityWords: Record<Language, string[]>
  around: Record<Language, string[]>
  weight: number
}

const articles = new Set(['al', 'ar', 'as', 'at', 'an', 'ad', 'az', 'ash', 'ath', 'adh', 'el'])
const sameWord: Record<string, string> = {
  road: 'rd',
  street: 'st',
  mecca: 'makkah',
  medina: 'madinah',
  jiddah: 'jeddah',
  ksa: 'saudi',
}

/** The words of a text, without what people write differently: accents, articles, the variants of Arabic letters. */
function wordsOf(text: string): string[] {
  return text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f\u064b-\u065f\u0670\u0640'’`]/g, '')
    .replace(/[أإآٱ]/g, 'ا')
    .replace(/[ىیئ]/g, 'ي')
    .replace(/ک/g, 'ك')
    .replace(/[ةہۃھ]/g, 'ه')
    .split(/[^\p{L}\p{N}]+/u)
    .map((word) => sameWord[word] ?? word.replace(/^ال(?=..)/, ''))
    .filter((word) => word && !articles.has(word))
}

const inAll = (write: (language: Language) => string): Record<Language, string[]> => ({
  en: wordsOf(write('en')),
  ar: wordsOf(write('ar')),
  ur: wordsOf(write('ur')),
})

const entry = (names: Names, found: Found, weight: number): Entry => {
  const { district, city, region, country } = found.address
  return {
    ...found,
    names,
    weight,
    words: inAll((language) => names[language]),
    cityWords: inAll((language) => city?.[language] ?? ''),
    around: inAll((language) =>
      [district, city, region, country.names].map((level) => level?.[language] ?? '').join(' '),
    ),
  }
}

const entries: Entry[] = [
  ...cities.map((city) =>
    entry(
      city.names,
      {
        lat: city.lat,
        lng: city.lng,
        key: `city:${city.id}`,
        types: ['locality', 'political'],
        span: city.radius / 111,
        address: inCity(city),
      },
      4 + city.radius / 40,
    ),
  ),
  ...places.map((place) => {
    const { names, postalCode } = districtAt(place.city, place)
    const own =
      place.kind === 'district' ? {} : place.kind === 'street' ? { street: place.names } : { place: place.names }
    const address = { ...own, district: names, postalCode, ...inCity(place.city) }
    return entry(
      place.names,
      { lat: place.lat, lng: place.lng, key: `place:${place.id}`, types: kindTypes[place.kind], span: 0.008, address },
      place.kind === 'district' ? 2 : 3,
    )
  }),
  ...namedAvenues.map(({ names, city, lat, lng }, index) => {
    const { names: district, postalCode } = districtAt(city, { lat, lng })
    return entry(
      names,
      {
        lat,
        lng,
        key: `avenue:${index}`,
        types: ['route'],
        span: 0.01,
        address: { street: names, district, postalCode, ...inCity(city) },
      },
      1,
    )
  }),
  ...foreignCities.map(({ id, names, lat, lng, country }) =>
    entry(
      names,
      {
        lat,
        lng,
        key: `abroad:${id}`,
        types: ['locality', 'political'],
        span: 0.2,
        address: { city: names, country: countries.find(({ code }) => code === country) ?? kingdom },
      },
      0,
    ),
  ),
  ...countries.flatMap(({ code, names, label }) =>
    label
      ? [
          entry(
            names,
            {
              ...label,
              key: `country:${code}`,
              types: ['country', 'political'],
              span: 8,
              address: { country: { code, names } },
            },
            0,
          ),
        ]
      : [],
  ),
]

const languages: Language[] = ['en', 'ar', 'ur']

/** The entry that a written address names: the one with the most of its words in the text, in the city that the text names. */
function findAddress(text: string): Entry | undefined {
  const words = new Set(wordsOf(text))
  let best: Entry | undefined
  let most = 0
  for (const candidate of entries) {
    for (const language of languages) {
      const own = candidate.words[language]
      if (own.length === 0 || !own.every((word) => words.has(word))) continue
      const known = (list: string[]) => list.filter((word) => words.has(word)).length
      const name = candidate.types[0] === 'country' ? 1 : own.length * 10
      const score =
        name + known(candidate.cityWords[language]) * 5 + known(candidate.around[language]) + candidate.weight / 10
      if (score > most) {
        most = score
        best = candidate
      }
    }
  }
  return best
}

/** Entries whose name, or name and surroundings, begin with the typed words; the best first. */
function search(text: string, near?: Point): Entry[] {
  const typed = wordsOf(text)
  if (typed.length === 0) return []
  const scored: { entry: Entry; score: number }[] = []
  for (const candidate of entries) {
    let best = 0
    for (const language of languages) {
      const own = candidate.words[language]
      const around = candidate.around[language]
      const begins = (words: string[]) => (word: string) => words.some((known) => known.startsWith(word))
      const named = typed.filter(begins(own))
      if (named.length === 0 || !typed.every((word) => named.includes(word) || begins(around)(word))) continue
      const inOrder = own.join(' ').startsWith(typed.join(' '))
      const inCityNamed = typed.filter(begins(candidate.cityWords[language])).length
      const order = inOrder ? 20 : own[0].startsWith(typed[0]) ? 8 : 0
      best = Math.max(best, named.length * 10 + inCityNamed * 2 + order + candidate.weight - own.length / 2)
    }
    if (best > 0)
      scored.push({ entry: candidate, score: best - (near ? Math.min(15, airDistance(near, candidate) / 20000) : 0) })
  }
  return scored.sort((a, b) => b.score - a.score).map(({ entry }) => entry)
}

type GeocodeQuery = { latlng?: string; address?: string; place_id?: string; language?: string }

const invalid = (message: string) => ({ status: 'INVALID_REQUEST' as const, error_message: message })

export function geocode({ latlng, address, place_id, language }: GeocodeQuery): GeocodeReply {
  const reply = (found: Found[], text?: string): GeocodeReply => ({
    status: found.length > 0 ? 'OK' : 'ZERO_RESULTS',
    results: found.map((one) => toResult(one, languageOf(language, text))),
  })
  if (latlng !== undefined) {
    const point = parsePoint(latlng)
    return point ? reply(lookUp(point)) : { results: [], ...invalid("Invalid request. Invalid 'latlng' parameter.") }
  }
  if (place_id) {
    const key = keyOf(place_id)
    const known = entries.find((candidate) => candidate.key === key)
    if (known) return reply([known])
    const point = parsePoint(key.replace(/^\w+:/, ''))
    const found = point ? lookUp(point).filter((level) => level.key === key) : []
    return found.length > 0
      ? reply(found)
      : { results: [], ...invalid("Invalid request. Invalid 'place_id' parameter.") }
  }
  if (address?.trim()) {
    const point = parsePoint(address)
    if (point) return reply(lookUp(point))
    const found = findAddress(address) ?? search(address)[0]
    return reply(found ? [found] : [], address)
  }
  return {
    results: [],
    ...invalid("Invalid request. Missing the 'address', 'components', 'latlng' or 'place_id' parameter."),
  }
}

type AutocompleteQuery = { input?: string; language?: string; components?: string; location?: string; radius?: string }

export function autocomplete({ input, language, components, location }: AutocompleteQuery): AutocompleteReply {
  if (!input?.trim()) return { predictions: [], ...invalid("Invalid request. Missing the 'input' parameter.") }
  const answered = languageOf(language, input)
  const allowed = (components ?? '')
    .split('|')
    .filter((part) => part.startsWith('country:'))
    .map((part) => part.slice(8).toUpperCase())
  const predictions = search(input, parsePoint(location))
    .filter(({ address }) => allowed.length === 0 || allowed.includes(address.country.code))
    .slice(0, 5)
    .map((found) => toPrediction(found, input.trim(), answered))
  return { status: predictions.length > 0 ? 'OK' : 'ZERO_RESULTS', predictions }
}

function toPrediction({ names, address, key, types }: Entry, input: string, language: Language): Prediction {
  const main = names[language]
  const separator = language === 'en' ? ', ' : '، '
  const { district, city, region, country } = address
  const around = [district, city ?? region, country.names].map((level) => level?.[language])
  const values = [...new Set([main, ...around])].filter((value) => value !== undefined)
  const description = values.join(separator)
  const at = description.toLowerCase().indexOf(input.toLowerCase())
  const matched = at < 0 ? [] : [{ offset: at, length: input.length }]
  let offset = 0
  return {
    description,
    place_id: placeId(key),
    reference: placeId(key),
    matched_substrings: matched,
    structured_formatting: {
      main_text: main,
      main_text_matched_substrings: matched.filter((match) => match.offset + match.length <= main.length),
      secondary_text: values.slice(1).join(separator),
    },
    terms: values.map((value) => {
      const term = { offset, value }
      offset += value.length + separator.length
      return term
    }),
    types: [...types, 'geocode'],
  }
}
