import { expect, test, vi } from 'vitest'
import { Books } from '../books'
import { addOrder } from '../orders/pastOrders'
import { notify } from './notices'

test('a notification is sent in the language of the user’s app', () => {
  const books = new Books(() => new Date('2026-12-22T09:41:00+03:00'), Math.random)
  books.languages.set('USR1001', 'ara')
  const { orderID, pickupLocation, targetLocation } = addOrder(books, { userID: 'USR1001' })
  const message = `A driver accepted your order ${orderID}.` as const
  const news = { userID: 'USR1001', type: 'TRIP-ACCEPTED', message, orderID, pickupLocation, targetLocation }
  const emit = vi.fn()
  notify(books, { emit, sendPush() {}, sendText() {}, language: 'en' }, 'TRIP_ACCEPTED', news)
  expect(emit.mock.lastCall?.[2]).toMatchObject({
    message: `وافق أحد السائقين على طلبك رقم ${orderID}.`,
    pickupLocation: [{ city: 'الرياض' }],
    targetLocation: [{ city: 'الرياض' }],
  })
})
