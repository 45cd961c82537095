import { askMaps } from '#/core/askMaps'
import type { LocationEntry } from '#/core/records'
import { language } from '#/core/translations'

/** What lies at a point, where a name is, and how far it is from one place to another. */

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

/** Answers in the app's language, whatever the phone's own is. */
const geocode = (query: GeocodeQuery, inLanguage = language()) =>
  askMaps<GeocodeReply>('geocode', { ...query, language: languages[inLanguage] })

/**
 * What the customer reads of a place stands in his language. The names that are compared, or that the services get,
 * stand in English in every app: a partner and his customer may speak different languages.
 */
async function look(query: GeocodeQuery) {
  const [read, named] = await Promise.all([geocode(query), language() === 'en' ? undefined : geocode(query, 'en')])
  const [results, namedResults = results] = [found(read), named && found(named)]
  return results && namedResults && { results, components: namedResults[0].address_components }
}

const cityTypes = ['locality', 'administrative_area_level_2', 'administrative_area_level_1']

/** The names of a place's city and regions in the geocoder's order; the first one is its `city`. */
export const getRefKeys = (components: AddressComponent[]) =>
  components.filter((one) => one.types.some((type) => cityTypes.includes(type))).map((one) => one.long_name)

/** The same names, as the order service takes them for each stop of a route. */
export type CityRegions = { regions: string[] }

/** What the booking form's search hands on: a prediction, a place taken from a link, or a saved place. */
export type PlaceChoice = { description?: string; address?: string; lat?: number; long?: number }

/** A point with what the geocoder knows of it. */
export type FoundPlace = {
  /** In the customer's language. */
  location: LocationEntry
  /** Its English name. */
  city: string
  /** Where the geocoder itself puts that address. */
  addressPoint: MapPoint
  /** In English. */
  components: AddressComponent[]
  /** The codes of its countries. */
  countries: string[]
}
type MapPoint = Pick<LocationEntry, 'lat' | 'long'>

/** The place at a point, which keeps the coordinates that were asked for; nothing where the geocoder knows none. */
export async function placeAt(lat: number, long: number): Promise<FoundPlace | undefined> {
  const place = await look({ latlng: `${lat},${long}` })
  return place && foundPlace(place, getCountryKey(place.results), { lat, long })
}

/** The place that was chosen in the search, at the geocoder's own coordinates. */
export async function placeOf({ lat, long, description, address }: PlaceChoice): Promise<FoundPlace | undefined> {
  const query = lat && long ? { latlng: `${lat},${long}`, mode: 'driving' as const } : undefined
  const place = await look(query ?? { address: description ?? address ?? '' })
  return place && foundPlace(place, getCountryKey(place.components))
}

type MatrixReply = { rows?: { elements: { distance?: { value: number }; duration?: { value: number } }[] }[] }

/** The way by road between two places, in metres and seconds, as far as they are known. */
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

/** The short codes of the countries among a geocoder's results, or among the components of one. */
const getCountryKey = (list: (Result | AddressComponent)[]) =>
  list
    .filter((entry) => entry.types.includes('country'))
    .map((entry) => ('address_components' in entry ? entry.address_components[0] : entry))
    .filter((component) => component?.types.includes('country'))
    .map((component) => (component as AddressComponent).short_name)
