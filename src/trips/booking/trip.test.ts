import { expect, test } from 'vitest'
import { tooFarText } from '#/booking/placement/distance'
import { isInCity, orderIdOf } from '#/trips/booking/trip'

const cities = [
  { eng: 'Riyadh', ar: 'الرياض', urdu: 'ریاض' },
  { eng: 'Jeddah', ar: 'جدة', urdu: 'جدہ' },
]

test.each([
  ['riyadh', 'RIYADH', true],
  ['Riyadh', 'الرياض', true],
  ['Riyadh', 'ریاض', true],
  ['Riyadh', 'Jeddah', false],
  ['Riyadh', '', false],
  ['Tabuk', 'Tabuk', false],
])('a package of %s takes a pick-up in "%s": %s', (city, pickup, isTaken) => {
  expect(isInCity(cities, city, pickup)).toBe(isTaken)
})

test.each([
  ['Your trip is booked. Its order number is 10010649', '10010649'],
  ['10649', '10649'],
])('"%s" names the order %s', (answer, orderID) => {
  expect(orderIdOf(answer)).toBe(orderID)
})

test('a way that is too long is measured by the package', () => {
  expect(tooFarText(60)).toBe('Your ride is more than 60 KMS')
})
