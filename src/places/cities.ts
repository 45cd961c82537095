import type { LocalizedName } from '#/core/records'
import { cityIn, type FoundPlace } from '#/places/geocoder'

/** Finds a city by its name in any language. */
export const cityNamed = <City extends LocalizedName>(cities: City[], name: string): City | undefined =>
  cities.find(({ eng, ar, urdu }) => name && [eng, ar, urdu].some((own) => own?.toLowerCase() === name.toLowerCase()))

/**
 * Finds the city in which a place lies. One name is enough: the map and the services may spell the others differently,
 * as in "Mecca" and "Makkah". Names that are not known yet are asked for only if no other fits.
 */
export const cityAround = async <City extends LocalizedName>(cities: City[], place: FoundPlace) =>
  cityNamed(cities, place.city) ??
  cityNamed(cities, place.location.city) ??
  cityNamed(cities, await cityIn('ara', place)) ??
  cityNamed(cities, await cityIn('urd', place))
