import { expect, it } from 'vitest'
import type { MonthlyPriceQuote, TruckSize } from '#/core/records'
import { planDay, planPriceLines, planTrucks, serviceDay, startDays, startDayText, tenureText } from '#/plans/plan'

it.each([
  [575, 75, 5, '100.00', '500.00'],
  [345, 45, 3, '100.00', '300.00'],
  [0.3, 0.1, 1, '0.20', '0.20'],
])('shares %d with %d VAT among %d', (totalPrice, vatAmount, quantity, one, subTotal) =>
  expect(planPriceLines({ totalPrice, vatAmount } as MonthlyPriceQuote, quantity)).toEqual({ one, subTotal }),
)

it('writes days without leading zeros, for the customer and for the services', () => {
  const day = new Date(2025, 0, 5, 1, 30)
  expect([planDay(day), planDay(day, '/'), planDay(undefined), serviceDay(day)]).toEqual([
    '5-1-2025',
    '5/1/2025',
    '',
    '2025-1-5',
  ])
})

it('offers the trucks that are open to the plan, and leaves the catalogue whole', () => {
  const size = (name: string, allowedMonthlyTrips: string, types: string[]) => ({
    name,
    allowedMonthlyTrips,
    truckDetails: types.map((allowedMonthlyTrips) => ({ allowedMonthlyTrips })),
  })
  const trucks = [size('A', 'true', ['true', 'false']), size('B', 'false', ['true']), size('C', 'true', ['false'])]
  const offered = planTrucks(trucks as unknown as TruckSize[], 'allowedMonthlyTrips')
  expect(offered?.map(({ name, truckDetails }) => [name, truckDetails.length])).toEqual([
    ['A', 1],
    ['C', 0],
  ])
  expect(trucks[0]?.truckDetails.length).toBe(2)
  expect(planTrucks(null, 'allowedMonthlyTrips')).toBe(null)
})

it('begins a plan on one of the next days', () => {
  const now = new Date(2026, 11, 30, 23, 50)
  const days = startDays(now, { first: 1, count: 3 })
  expect(days.map((day) => startDayText(day, now))).toEqual(['Tomorrow', 'Fri  1 Jan', 'Sat  2 Jan'])
})

it('says how long a contract lasts', () => expect([tenureText(1), tenureText(2)]).toEqual(['1 Month', '2 Months']))
