import type { LocalizedName } from '#/core/records'
import { cityOf } from '../map/places'

/** Names of cities that differ from those on the map. Some lack a language, as in the lists that people keep by hand. */
const ownNames: Record<string, Partial<LocalizedName>> = {
  makkah: { eng: 'Makkah' },
  taif: { ar: undefined, urdu: undefined },
}

/** A city as the services name it. */
export function servedCity(id: string): LocalizedName {
  const { en, ar, ur } = cityOf(id).names
  return { eng: en, ar, urdu: ur, ...ownNames[id] }
}

/** Whether a name means this city. Orders name cities as the map does. */
export const isNameOf = (id: string, name: string) =>
  [servedCity(id).eng, ...Object.values(cityOf(id).names)].some((own) => own.toLowerCase() === name.toLowerCase())
