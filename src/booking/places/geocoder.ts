import { buildUrl } from '#/core/client'
import { config } from '#/core/config'
import type { LocationEntry } from '#/core/records'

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
  return (await fetch(buildUrl(config.MAPS_URL, `/maps/api/${service}/json`, pairs))).json()
}

export const geocode = (query: { latlng: string; mode?: 'driving' } | { address: string }) =>
  askMaps<GeocodeReply>('geocode', query)

const cityTypes = ['locality', 'administrative_area_level_2', 'administrative_area_level_1']

/** The names of a place's city and regions in the geocoder's order; the first one is its `city`. */
export const getRefKeys = (components: AddressComponent[]) =>
  components.filter((one) => one.types.some((type) => cityTypes.includes(type))).map((one) => one.long_name)

/** The place at a point, which keeps the coordinates that were asked for; nothing where the geocoder knows none. */
export async function getSelectedMapCoordsLocation(lat: number, long: number): Promise<LocationEntry | undefined> {
  const { status, results } = await geocode({ latlng: `${lat},${long}` })
  const place = results?.[0]
  if (status !== 'OK' || !place) return undefined
  return { city: getRefKeys(place.address_components)[0] ?? '', address: place.formatted_address, lat, long }
}
