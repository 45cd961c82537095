import { expect, test } from 'vitest'
import { Books } from '../books'
import { addOrder } from '../orders/pastOrders'
import { pastBookingsOf } from './pastBookings'

test('each route is listed once, with its latest booking, and named bookings come first', () => {
  const books = new Books(() => new Date('2026-12-22T06:41:00Z'), Math.random)
  const trip = { userID: 'NEW', list: 'completed' as const }
  addOrder(books, { ...trip, daysAgo: 9, more: { names: { NEW: 'Shop' } } })
  addOrder(books, { ...trip, daysAgo: 2, to: ['Al Malqa', 'Al Khobar Ash Shamaliyah'] })
  const last = addOrder(books, { ...trip, daysAgo: 5 })
  addOrder(books, { ...trip, daysAgo: 1, boxes: [{ size: 'small', quantity: 1 }] })

  const [favourite, other, ...more] = pastBookingsOf(books, 'NEW')
  expect(more).toEqual([])
  expect(favourite).toMatchObject({ orderID: last.orderID, orderName: 'Shop', deliveryPoints2: undefined })
  expect(other?.listOfMinutes).toHaveLength(2)
  expect(other?.listOfCities.map(({ regions }) => regions[0])).toEqual(['Riyadh', 'Riyadh', 'Al Khobar'])
})
