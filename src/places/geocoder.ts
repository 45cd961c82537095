import { askJson, buildUrl } from '#/core/client'
import { config } from '#/core/config'
import type { LocationEntry } from '#/core/records'
import { language } from '#/core/translations'

/** The map web services: what lies at a point, where a name is, what a typed text may mean, how far it is. */

export type AddressComponent = { long_name: string; short_name: string; types: string[] }

export type GeocodeReply = {
  status: string
  results: {
    formatted_address: string
    types: string[]
    address_components: AddressComponent[]
    geometry: { location: { lat: number; lng: number } }
  }[]
}

export async function askMaps<Reply>(service: string, query: Record<string, string>): Promise<Reply> {
  const pairs = Object.entries({ ...query, key: config.GM_KEY })
  return askJson(buildUrl(config.MAPS_URL, `/maps/api/${service}/json`, pairs))
}

const languages = { en: 'en', ara: 'ar', urd: 'ur' }

/** Answers in the app's language, whatever the phone's own is. */
export const geocode = (query: { latlng: string; mode?: 'driving' } | { address: string }) =>
  askMaps<GeocodeReply>('geocode', { ...query, language: languages[language()] })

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
  location: LocationEntry
  /** Where the geocoder itself puts that address. */
  addressPoint: MapPoint
  components: AddressComponent[]
  /** The codes of its countries. */
  countries: string[]
}
type MapPoint = Pick<LocationEntry, 'lat' | 'long'>

/** The place at a point, which keeps the coordinates that were asked for; nothing where the geocoder knows none. */
export async function placeAt(lat: number, long: number): Promise<FoundPlace | undefined> {
  const results = found(await geocode({ latlng: `${lat},${long}` }))
  return results && foundPlace(results[0], getCountryKey(results), { lat, long })
}

/** The place that was chosen in the search, at the geocoder's own coordinates. */
export async function placeOf({ lat, long, description, address }: PlaceChoice): Promise<FoundPlace | undefined> {
  const query = lat && long ? { latlng: `${lat},${long}`, mode: 'driving' as const } : undefined
  const results = found(await geocode(query ?? { address: description ?? address ?? '' }))
  return results && foundPlace(results[0], getCountryKey(results[0].address_components))
}

type Result = GeocodeReply['results'][number]

const found = ({ status, results }: GeocodeReply) =>
  status === 'OK' && results?.[0] ? (results as [Result, ...Result[]]) : undefined

function foundPlace(result: Result, countries: string[], asked?: MapPoint): FoundPlace {
  const { address_components: components, formatted_address: address, geometry } = result
  const addressPoint = { lat: geometry.location.lat, long: geometry.location.lng }
  return {
    location: { city: getRefKeys(components)[0] ?? '', address, ...(asked ?? addressPoint) },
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

export const getSelectedMapCoordsLocation = async (lat: number, long: number) => (await placeAt(lat, long))?.location
