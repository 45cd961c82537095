import { askMaps } from '#/core/askMaps'
import type { LocationEntry } from '#/core/records'
import { type Language, language } from '#/core/translations'

/** Requests to the map service: the place at a point, the place of a name, and the way between two places. */

export type AddressComponent = { long_name: string; short_name: string; types: string[] }

type GeocodeReply = {
  status: string
  results: {
    place_id: string
    formatted_address: string
    types: string[]
    address_components: AddressComponent[]
    geometry: { location: { lat: number; lng: number } }
  }[]
}

const languages = { en: 'en', ara: 'ar', urd: 'ur' }

type Result = GeocodeReply['results'][number]
type GeocodeQuery = { latlng: string; mode?: 'driving' } | { address: string } | { place_id: string }

/**
 * The places that match, the best one first. Asks in the app's language, which may differ from the phone's. A further
 * query is sent only if those before it find nothing.
 */
async function geocode(queries: GeocodeQuery[], inLanguage = language()) {
  for (const query of queries) {
    const { status, results } = await askMaps<GeocodeReply>('geocode', { ...query, language: languages[inLanguage] })
    if (status === 'OK' && results?.[0]) return results as [Result, ...Result[]]
  }
  return undefined
}

/**
 * The address of a place that was found, in another language. It is asked for by the id of the place, since the same
 * search in another language can find another place. The geocoder does not find every place again by its id, for example
 * a point without a street. Such a place is asked for by its coordinates.
 */
async function addressIn(inLanguage: Language, id: string, point: MapPoint) {
  const [place] = (await geocode([{ place_id: id }, { latlng: pointText(point) }], inLanguage)) ?? []
  return place?.address_components
}

/** Tells whether the customer still wants the answer. If not, no further request is sent for it. */
type IsWanted = () => boolean

/**
 * Finds a place in the customer's language, for what is shown. Then asks for its English names, which are compared or
 * sent to a service, since a partner and his customer may use different languages.
 */
async function look(queries: GeocodeQuery[], isWanted: IsWanted = () => true) {
  const results = await geocode(queries)
  if (!results || !isWanted()) return undefined
  const [found] = results
  const components =
    language() === 'en' ? found.address_components : await addressIn('en', found.place_id, pointIn(found))
  return components && { results, components }
}

const cityTypes = ['locality', 'administrative_area_level_2', 'administrative_area_level_1']

/** The names of a place's city and regions, in the geocoder's order. The first one counts as the city. */
export const getRefKeys = (components: AddressComponent[]) =>
  components.filter((one) => one.types.some((type) => cityTypes.includes(type))).map((one) => one.long_name)

/** The names of `getRefKeys` for one stop, as the order service takes them. */
export type CityRegions = { regions: string[] }

type MapPoint = Pick<LocationEntry, 'lat' | 'long'>
const pointText = ({ lat, long }: MapPoint) => `${lat},${long}`

/** A place from the search: a suggestion, the point or the name in a map link, or a saved place. */
export type PlaceChoice = { description?: string; place_id?: string; point?: MapPoint } & {
  [Field in 'address' | 'lat' | 'long']?: LocationEntry[Field]
}

/** A place that the geocoder has found. */
export type FoundPlace = {
  /** The geocoder's id of the place. */
  id: string
  /** In the customer's language. A city without a name in it has its English name. */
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

/** Looks up the place at a point, and keeps the given coordinates. Undefined if the geocoder finds nothing there. */
export async function placeAt(lat: number, long: number, isWanted?: IsWanted): Promise<FoundPlace | undefined> {
  const place = await look([{ latlng: pointText({ lat, long }) }], isWanted)
  return place && foundPlace(place, getCountryKey(place.results), { lat, long })
}

/** Looks up a place that was chosen in the search. Its coordinates are those of the geocoder, or those of a map link. */
export async function placeOf(choice: PlaceChoice, isWanted?: IsWanted): Promise<FoundPlace | undefined> {
  const { point, place_id, lat, long, description, address = '' } = choice
  if (point) return placeAt(point.lat, point.long, isWanted)
  const saved: GeocodeQuery | false = !!lat && !!long && { latlng: pointText({ lat, long }), mode: 'driving' }
  const named = [...(place_id ? [{ place_id }] : []), { address: description ?? address }]
  const place = await look(saved ? [saved] : named, isWanted)
  return place && foundPlace(place, getCountryKey(place.components))
}

/** The coordinates of an address or a city, for a map that opens there. */
export async function pointOf(address: string): Promise<MapPoint | undefined> {
  const [place] = (await geocode([{ address }])) ?? []
  return place && pointIn(place)
}

/** The name of a place's city in another language. */
export const cityIn = async (inLanguage: Language, { id, location, addressPoint }: FoundPlace) =>
  inLanguage === language() ? location.city : cityOf((await addressIn(inLanguage, id, addressPoint)) ?? [])

type MatrixReply = { rows?: { elements: { distance?: { value: number }; duration?: { value: number } }[] }[] }

/** The way by road between two places, in metres and seconds, each undefined if the map service does not know it. */
export async function wayBetween(from: MapPoint, to: MapPoint, how: { mode?: 'driving' } = {}) {
  const query = { origins: pointText(from), destinations: pointText(to), ...how }
  const reply = await askMaps<MatrixReply>('distancematrix', query)
  const { distance, duration } = reply.rows?.[0]?.elements[0] ?? {}
  return { metres: distance?.value, seconds: duration?.value }
}

const pointIn = ({ geometry: { location } }: Result): MapPoint => ({ lat: location.lat, long: location.lng })

const cityOf = (components: AddressComponent[]) => getRefKeys(components)[0] ?? ''

function foundPlace(
  { results: [result], components }: NonNullable<Awaited<ReturnType<typeof look>>>,
  countries: string[],
  asked?: MapPoint,
): FoundPlace {
  const { place_id: id, address_components: read, formatted_address: address } = result
  const addressPoint = pointIn(result)
  const city = cityOf(components)
  return {
    id,
    location: { city: cityOf(read) || city, address, ...(asked ?? addressPoint) },
    city,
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
