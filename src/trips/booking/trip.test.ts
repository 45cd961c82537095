import { expect, test, vi } from 'vitest'
import { tooFarText } from '#/booking/placement/distance'
import { setLanguage } from '#/core/translations'
import type { FoundPlace } from '#/places/geocoder'
import { isInCity, orderIdOf } from '#/trips/booking/trip'

const cities = [
  { eng: 'Taif' },
  { eng: 'Makkah', ar: 'مكة المكرمة', urdu: 'مکہ مکرمہ' },
  { eng: 'Riyadh', ar: 'الرياض', urdu: '' },
]

test.each([
  ['riyadh', 'RIYADH', 'الرياض', true],
  ['Makkah', 'Mecca', 'مكة المكرمة', true],
  ['Taif', 'Taif', 'الطائف', true],
  ['Riyadh', 'Jeddah', 'جدة', false],
  ['Riyadh', '', '', false],
  ['Tabuk', 'Tabuk', 'تبوك', false],
])('a package of %s takes a pick-up in "%s", in Arabic "%s": %s', async (city, english, arabic, isTaken) => {
  setLanguage('ara')
  // The map knows no further names.
  vi.stubGlobal('fetch', async () => Response.json({ status: 'ZERO_RESULTS', results: [] }))
  const pickup = { city: english, location: { city: arabic }, addressPoint: { lat: 24.7, long: 46.7 } } as FoundPlace
  expect(await isInCity(cities, city, pickup)).toBe(isTaken)
})

test.each([
  ['Your trip is booked. Its order number is 10010649', '10010649'],
  ['10649', '10649'],
])('"%s" names the order %s', (answer, orderID) => {
  expect(orderIdOf(answer)).toBe(orderID)
})

test('a way that is too long is measured by the package', () => {
  setLanguage('en')
  expect(tooFarText(60)).toBe('Your ride is more than 60 KMS')
})
