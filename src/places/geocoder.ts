import { askMaps } from '#/core/askMaps'
import type { LocationEntry } from '#/core/records'
import { language } from '#/core/translations'

/** Requests to the map service: the place at a point, the place of a name, and the way between two places. */

export type AddressComponent = { long_name: string; short_name: string; types: string[] }

type GeocodeReply = {
  status: string
  results: {
    formatted_address: string
    types: string[]
    address_components: AddressComponent[]
    geometry: { location: { lat: number; lng: number } }
  }[]
}

const languages = { en: 'en', ara: 'ar', urd: 'ur' }

type GeocodeQuery = { latlng: string; mode?: 'driving' } | { address: string }

/** Asks in the app's language, which may differ from the phone's. */
const geocode = (query: GeocodeQuery, inLanguage = language()) =>
  askMaps<GeocodeReply>('geocode', { ...query, language: languages[inLanguage] })

/**
 * Looks a place up twice: in the customer's language for what is shown, and in English for the names that are compared
 * or sent to a service. A partner and his customer may use different languages.
 */
async function look(query: GeocodeQuery) {
  const [read, named] = await Promise.all([geocode(query), language() === 'en' ? undefined : geocode(query, 'en')])
  const [results, namedResults = results] = [found(read), named && found(named)]
  return results && namedResults && { results, components: namedResults[0].address_components }
}

const cityTypes = ['locality', 'administrative_area_level_2', 'administrative_area_level_1']

/** The names of a place's city and regions, in the geocoder's order. The first one counts as the city. */
export const getRefKeys = (components: AddressComponent[]) =>
  components.filter((one) => one.types.some((type) => cityTypes.includes(type))).map((one) => one.long_name)

/** The names of `getRefKeys` for one stop, as the order service takes them. */
export type CityRegions = { regions: string[] }

/** A place from the search: a suggestion, the place of a map link, or a saved place. */
export type PlaceChoice = { description?: string; address?: string; lat?: number; long?: number }

/** A place that the geocoder has found. */
export type FoundPlace = {
  /** In the customer's language. */
  location: LocationEntry
  /** The English name of the city. */
  city: string
  /** The geocoder's own coordinates of the address. */
  addressPoint: MapPoint
  /** In English. */
  components: AddressComponent[]
  /** The codes of the countries that it belongs to. */
  countries: string[]
}
type MapPoint = Pick<LocationEntry, 'lat' | 'long'>

/** Looks up the place at a point, and keeps the given coordinates. Undefined if the geocoder finds nothing there. */
export async function placeAt(lat: number, long: number): Promise<FoundPlace | undefined> {
  const place = await look({ latlng: `${lat},${long}` })
  return place && foundPlace(place, getCountryKey(place.results), { lat, long })
}

/** Looks up a place that was chosen in the search. Its coordinates are those of the geocoder. */
export async function placeOf({ lat, long, description, address }: PlaceChoice): Promise<FoundPlace | undefined> {
  const query = lat && long ? { latlng: `${lat},${long}`, mode: 'driving' as const } : undefined
  const place = await look(query ?? { address: description ?? address ?? '' })
  return place && foundPlace(place, getCountryKey(place.components))
}

type MatrixReply = { rows?: { elements: { distance?: { value: number }; duration?: { value: number } }[] }[] }

/** The way by road between two places, in metres and seconds, each undefined if the map service does not know it. */
export async function wayBetween(from: MapPoint, to: MapPoint, how: { mode?: 'driving' } = {}) {
  const pointOf = ({ lat, long }: MapPoint) => `${lat},${long}`
  const query = { origins: pointOf(from), destinations: pointOf(to), ...how }
  const reply = await askMaps<MatrixReply>('distancematrix', query)
  const { distance, duration } = reply.rows?.[0]?.elements[0] ?? {}
  return { metres: distance?.value, seconds: duration?.value }
}

type Result = GeocodeReply['results'][number]

const found = ({ status, results }: GeocodeReply) =>
  status === 'OK' && results?.[0] ? (results as [Result, ...Result[]]) : undefined

const cityOf = (components: AddressComponent[]) => getRefKeys(components)[0] ?? ''

function foundPlace(
  { results: [result], components }: NonNullable<Awaited<ReturnType<typeof look>>>,
  countries: string[],
  asked?: MapPoint,
): FoundPlace {
  const { address_components: read, formatted_address: address, geometry } = result
  const addressPoint = { lat: geometry.location.lat, long: geometry.location.lng }
  return {
    location: { city: cityOf(read), address, ...(asked ?? addressPoint) },
    city: cityOf(components),
    addressPoint,
    components,
    countries,
  }
}

/** The short codes of the countries in a list of results, or in the address components of one result. */
const getCountryKey = (list: (Result | AddressComponent)[]) =>
  list
    .filter((entry) => entry.types.includes('country'))
    .map((entry) => ('address_components' in entry ? entry.address_components[0] : entry))
    .filter((component) => component?.types.includes('country'))
    .map((component) => (component as AddressComponent).short_name)
