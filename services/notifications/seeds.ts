import type { Books } from '../books'
import { type OrderList, ordersOf } from '../orders/orderBook'
import type { ServiceText } from '../texts'
import { notices } from './notices'

const day = 24 * 60 * 60 * 1000

/** Adds notifications for the first sample account: one for an order of each list, and one that all users get. */
export function seedNotices(books: Books) {
  const write = (daysAgo: number, type: string, message: ServiceText, more: object = {}) =>
    notices(books).push({
      notificationID: books.nextID('NTF'),
      dateOfNotification: new Date(books.now().getTime() - daysAgo * day).toISOString(),
      type,
      message,
      ...more,
    })
  const tell = (list: OrderList, daysAgo: number, type: string, say: (orderID: string) => ServiceText) => {
    const userID = 'USR1001'
    const order = ordersOf(books, userID, list).find((one) => one.type !== 'packet')
    if (!order) return
    const { orderID, pickupLocation, targetLocation } = order
    write(daysAgo, type, say(orderID), { userID, orderID, pickupLocation, targetLocation })
  }
  tell(
    'requested',
    0.1,
    'USER-NOTIFICATION-BEFORE-PICKUP-TIME',
    (orderID) => `Your order ${orderID} still lacks drivers.`,
  )
  tell('current', 0.2, 'TRIP-ACCEPTED', (orderID) => `A driver accepted your order ${orderID}.`)
  write(3, 'ALL-USERS', 'Trucks are loaded on Fridays from 1:00 PM.')
  tell('cancelled', 9, 'USER-CANCELLED-ORDER', (orderID) => `You have cancelled your order ${orderID}.`)
  tell('completed', 30, 'TRIP-ENDED', (orderID) => `Your order ${orderID} has arrived.`)
}
