import { beforeEach, expect, it, vi } from 'vitest'
import { type Language, setLanguage } from '#/core/translations'
import { liesIn } from '#/places/cities'
import { type PlaceChoice, placeOf } from '#/places/geocoder'
import { geocode } from '../../services/map/geocode'

/** What the map service was asked for: the language, and the name of the other parameter. */
let asked: string[]

beforeEach(() => {
  asked = []
  vi.stubGlobal('fetch', async (address: string) => {
    const { key, ...query } = Object.fromEntries(new URL(address).searchParams)
    asked.push(`${query.language} ${Object.keys(query)[0]}`)
    return new Response(JSON.stringify(geocode(query)))
  })
})

const find = (language: Language, choice: PlaceChoice, isWanted?: () => boolean) => {
  setLanguage(language)
  return placeOf(choice, isWanted)
}

it('finds the English names of the same place, though other cities have its name too', async () => {
  const place = await find('ara', { description: 'الروضة' })
  expect([place?.location.city, place?.city, asked]).toEqual(['جدة', 'Jeddah', ['ar address', 'en place_id']])
})

it.each([
  ['en', {}, ['en place_id']],
  ['urd', {}, ['ur place_id', 'en place_id']],
  ['urd', { point: { lat: 24.71, long: 46.67 } }, ['ur latlng', 'en place_id']],
] as const)('in "%s" asks for a suggestion with %j by %j', async (language, more, requests) => {
  const [suggestion] = geocode({ address: 'Kingdom Centre' }).results
  const place = await find(language, { description: 'elsewhere', place_id: suggestion?.place_id, ...more })
  expect([place?.city, asked]).toEqual(['Riyadh', requests])
})

it('asks no further once the customer has chosen another place', async () => {
  expect(await find('ara', { description: 'Jeddah' }, () => false)).toBeUndefined()
  expect(asked).toEqual(['ar address'])
})

it.each([
  ['en', { eng: 'Makkah', ar: 'مكة المكرمة' }, true, 2],
  ['ara', { eng: 'Makkah', ar: 'مكة المكرمة' }, true, 2],
  ['en', { eng: 'Mecca' }, true, 1],
  ['urd', { eng: 'Taif' }, false, 3],
  ['ara', { eng: 'Taif' }, false, 2],
] as const)('in "%s" tells whether a place in Mecca lies in %j: %s', async (language, city, isInside, requests) => {
  const place = await find(language, { description: 'Makkah Mall' })
  expect(place && (await liesIn(city, place))).toBe(isInside)
  expect(asked).toHaveLength(requests)
})
