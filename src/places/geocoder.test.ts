import { beforeEach, expect, it, vi } from 'vitest'
import { type Language, setLanguage } from '#/core/translations'
import { cityAround } from '#/places/cities'
import { type PlaceChoice, placeOf } from '#/places/geocoder'
// biome-ignore lint/style/noRestrictedImports: this test takes its answers from the local services.
import { geocode } from '../../services/map/geocode'

/** What the map service was asked for: the language, and the name of the other parameter. */
let asked: string[]
/** What the map service answers to a query. */
let answer: typeof geocode

beforeEach(() => {
  asked = []
  answer = geocode
  vi.stubGlobal('fetch', async (address: string) => {
    const { key, ...query } = Object.fromEntries(new URL(address).searchParams)
    asked.push(`${query.language} ${Object.keys(query)[0]}`)
    return Response.json(answer(query))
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

it('finds a place by its text, and its English names by its point, if its id is unknown', async () => {
  answer = (query) => (query.place_id ? { status: 'ZERO_RESULTS', results: [] } : geocode(query))
  const place = await find('ara', { description: 'الروضة', place_id: 'EiQ' })
  expect([place?.location.city, place?.city]).toEqual(['جدة', 'Jeddah'])
  expect(asked).toEqual(['ar place_id', 'ar address', 'en place_id', 'en latlng'])
})

it('gives a city without an Arabic name its English one', async () => {
  answer = (query) => {
    const { status, results } = geocode(query)
    const inEnglish = query.language === 'en'
    return { status, results: inEnglish ? results : results.map((one) => ({ ...one, address_components: [] })) }
  }
  expect((await find('ara', { description: 'Jeddah' }))?.location.city).toBe('Jeddah')
})

it('asks no further once the customer has chosen another place', async () => {
  expect(await find('ara', { description: 'Jeddah' }, () => false)).toBeUndefined()
  expect(asked).toEqual(['ar address'])
})

it.each([
  ['en', { eng: 'Makkah', ar: 'مكة المكرمة' }, true, 2],
  ['ara', { eng: 'Makkah', ar: 'مكة المكرمة' }, true, 2],
  ['en', { eng: 'Mecca' }, true, 1],
  ['en', { eng: 'Makkah', urdu: 'مکہ مکرمہ' }, true, 3],
  ['urd', { eng: 'Taif' }, false, 3],
  ['ara', { eng: 'Taif' }, false, 3],
] as const)('in "%s" tells whether a place in Mecca lies in %j: %s', async (language, city, isInside, requests) => {
  const place = await find(language, { description: 'Makkah Mall' })
  expect(place && (await cityAround([city], place))).toBe(isInside ? city : undefined)
  expect(asked).toHaveLength(requests)
})
