import { expect, test } from 'vitest'
import { orderBadge, ringPercent } from '#/trips/packageOrders'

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
