import type { LocalizedName } from '#/core/records'
import { arabicCity, type FoundPlace } from '#/places/geocoder'

/** Whether this is the city's name in any language. */
export const isCity = ({ eng, ar, urdu }: LocalizedName, name: string) =>
  name !== '' && [eng, ar, urdu].some((own) => own?.toLowerCase() === name.toLowerCase())

/**
 * Whether a place lies in the city. One name is enough: the map and the services may spell the others differently, as
 * in "Mecca" and "Makkah". The Arabic name is asked for only if no other fits.
 */
export const liesIn = async (city: LocalizedName, place: FoundPlace) =>
  [place.city, place.location.city].some((name) => isCity(city, name)) || isCity(city, await arabicCity(place))
