import { expect, test } from 'vitest'
import type { MonthlyTripPackageDetails } from '#/trips/api'
import { orderBadge, ringPercent, updateTheTripStatus } from '#/trips/packageOrders'

test.each([
  [3, 8, 37],
  [0, 8, 0],
  [9, 8, 112],
  [3, 0, 0],
])('%i of %i trips fill %i percent of the ring', (usedOrders, totalOrders, percent) => {
  expect(ringPercent({ usedOrders, totalOrders })).toBe(percent)
})

test.each([
  ['placed', 'Current_Trip'],
  ['accepted', 'Current_Trip'],
  ['current', 'Current_Trip'],
  ['cancelled', 'Cancelled_Trip'],
  ['completed', 'Completed_Trip'],
])('an order that is %s has the badge %s', (status, badge) => {
  expect(orderBadge({ status })).toBe(badge)
})

test('an event changes its own order, whose id may come as a number', () => {
  const listOfOrders = [
    { orderID: '1', status: 'placed' },
    { orderID: '2', status: 'placed' },
  ]
  const change = updateTheTripStatus(2 as unknown as string, 'completed')
  const { listOfOrders: changed } = change({ listOfOrders } as MonthlyTripPackageDetails)
  expect(changed.map(({ status }) => status)).toEqual(['placed', 'completed'])
})
