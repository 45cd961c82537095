import type { ordersApi } from '#/orders/api'
import { partialOrdersOf } from '../booking/handlers'
import type { Handlers } from '../handlers'
import { type Order, ordersOf, recordOf, unpaidOrdersOf } from './orderBook'

const pageSize = 10

/** One page of a list, newest first. */
const page = (orders: Order[], number: number, dateOf: (order: Order) => string | undefined) =>
  orders
    .sort((one, other) => (dateOf(other) ?? '').localeCompare(dateOf(one) ?? ''))
    .slice((number - 1) * pageSize, number * pageSize)
    .map(recordOf)

export const ordersHandlers: Handlers<typeof ordersApi> = {
  userCurrentOrdersCount: ({ userID }, books) => ordersOf(books, userID, 'current').length,
  getUserPADOrders: ({ userID }, books) => unpaidOrdersOf(books, userID).length,
  userRequestedOrders: ({ userID }, books) => [
    ...ordersOf(books, userID, 'requested').map(recordOf),
    ...partialOrdersOf(books, userID),
  ],
  currentOrdersOfSpecificUser: ({ userID }, books) => ordersOf(books, userID, 'current').map(recordOf),
  completedOrdersOfSpecificUser: ({ userID, page: number }, books) =>
    page(ordersOf(books, userID, 'completed'), number, ({ completedDate }) => completedDate),
  allUserCancelledOrders: ({ userID, page: number }, books) =>
    page(ordersOf(books, userID, 'cancelled'), number, ({ cancel }) => cancel?.cancelledDate),
}
