/** Geocoding both ways and the place search, answered with the fields of the public map web services that the app reads. */

import { addressAt, componentsOf, formatAddress, languageOf, parsePoint } from './address'
import type { Language, Point } from './places'
import { type Entry, entries, type Found, findAddress, search } from './search'

const placeId = (key: string) => `ChIJ${Buffer.from(key).toString('base64url')}`
const keyOf = (id: string) => (id.startsWith('ChIJ') ? Buffer.from(id.slice(4), 'base64url').toString() : '')

const toResult = ({ lat, lng, key, address, isCountry }: Found, language: Language) => ({
  address_components: componentsOf(address, language),
  formatted_address: formatAddress(address, language),
  geometry: { location: { lat, lng } },
  place_id: placeId(key),
  types: isCountry ? ['country', 'political'] : [],
})

/** Moves a point by a few metres at most: the position of an address is not exactly the point that was asked for. */
const nearby = (degrees: number) => Math.round(degrees * 10_000) / 10_000

/** The results for a point: its address first, then the country. */
function lookUp(asked: Point): Found[] {
  const point = { lat: nearby(asked.lat), lng: nearby(asked.lng) }
  const address = addressAt(point)
  if (!address) return []
  const { country } = address
  const at = `${point.lat},${point.lng}`
  return [
    { ...point, key: at, address },
    { ...point, key: `country:${at}`, address: { country }, isCountry: true },
  ]
}

type GeocodeQuery = { latlng?: string; address?: string; place_id?: string; language?: string }

export function geocode({ latlng, address = '', place_id, language }: GeocodeQuery) {
  const results = find({ latlng, address, place_id, language }).map((one) =>
    toResult(one, languageOf(language, place_id || latlng ? '' : address)),
  )
  return { status: results.length > 0 ? 'OK' : 'ZERO_RESULTS', results }
}

function find({ latlng, address = '', place_id = '', language }: GeocodeQuery): Found[] {
  const key = keyOf(place_id)
  const point = parsePoint(latlng ?? (key ? key.replace(/^\w+:/, '') : address))
  const known = entries.find((candidate) => candidate.key === key)
  if (known) return [known]
  if (point) return lookUp(point).filter((one) => !key || one.key === key)
  const found = findAddress(address, languageOf(language, address)) ?? search(address)[0]
  return found ? [found] : []
}

export function autocomplete({ input = '', language }: { input?: string; language?: string }) {
  const predictions = search(input)
    .slice(0, 5)
    .map((found) => toPrediction(found, languageOf(language, input)))
  return { status: predictions.length > 0 ? 'OK' : 'ZERO_RESULTS', predictions }
}

function toPrediction({ names, address, key }: Entry, language: Language) {
  const { district, city, region, country } = address
  const around = [district, city ?? region, country.names].map((level) => level?.[language])
  const values = [...new Set([names[language], ...around])].filter((value) => value !== undefined)
  const separator = language === 'en' ? ', ' : '، '
  return {
    description: values.join(separator),
    place_id: placeId(key),
    reference: placeId(key),
    structured_formatting: { main_text: names[language], secondary_text: values.slice(1).join(separator) },
  }
}
