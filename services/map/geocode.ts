/** Geocoding both ways and the place search, answered in the form of the public map web services. */

import { type AddressComponent, addressAt, componentsOf, formatAddress, languageOf, parsePoint } from './address'
import type { Language, Point } from './places'
import { type Entry, entries, type Found, findAddress, search } from './search'

type GeocodeResult = {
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

const placeId = (key: string) => `ChIJ${Buffer.from(key).toString('base64url')}`
const keyOf = (id: string) => (id.startsWith('ChIJ') ? Buffer.from(id.slice(4), 'base64url').toString() : '')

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

/** Moves a point by a few metres at most: the position of an address is not exactly the point that was asked for. */
const nearby = (degrees: number) => Math.round(degrees * 10_000) / 10_000

/** All results for a point: its address first, then the areas around it, from the district to the country. */
function lookUp(asked: Point): Found[] {
  const point = { lat: nearby(asked.lat), lng: nearby(asked.lng) }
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
    const found = findAddress(address, languageOf(language, address)) ?? search(address)[0]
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
