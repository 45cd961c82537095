import { startOf } from '#/booking/timeSlots'
import { newestFirst } from '#/core/days'
import type { OrderRecord } from '#/core/records'
import type { ordersApi } from '#/orders/api'
import { partialOrdersOf } from '../booking/handlers'
import type { Books } from '../books'
import { type Handlers, Refused } from '../handlers'
import { removeDriverWarnings } from '../notifications/notices'
import { checkPickup, packageOf } from '../trips/packages'
import { cancelDriver, cancelOrder, cancelTrucksWithoutDriver, receiptOf } from './cancelling'
import {
  isDelivered,
  type Order,
  type OrderList,
  orderOf,
  ordersOf,
  recordOf,
  truckNamesOf,
  unpaidOrdersOf,
} from './orderBook'

/** Other services have shorter pages. The app must not expect a certain length. */
const pageSize = 20

/** The orders in one of a user's lists, or in all of them. */
const recordsOf = (books: Books, userID: string, list?: OrderList) =>
  ordersOf(books, userID, list).map((order) => recordOf(order, userID))

/** One page of a list, newest first. */
const page = (records: OrderRecord[], number: number, dateOf: (record: OrderRecord) => string | undefined) =>
  newestFirst(records, (record) => dateOf(record) ?? '').slice((number - 1) * pageSize, number * pageSize)

/** Finds an order in the user's lists, or in one of them only. */
export function ownOrder(books: Books, { userID, orderID }: { userID: string; orderID: string }, list?: OrderList) {
  const order = ordersOf(books, userID, list).find((one) => one.orderID === String(orderID))
  if (!order) throw new Refused('This order is not among yours.')
  return order
}

/** Finds an order among the user's requested and current ones. A delivered order is a current one until it is paid. */
export function unsettledOrder(books: Books, names: { userID: string; orderID: string }) {
  const order = ownOrder(books, names)
  if (order.list === 'cancelled') throw new Refused('This order has been cancelled.', { orderCancelled: true })
  if (order.list === 'completed') throw new Refused('This order has been delivered.')
  return order
}

/** Finds an order in the user's lists that can still be changed. */
export function openOrder(books: Books, names: { userID: string; orderID: string }) {
  const order = unsettledOrder(books, names)
  if (isDelivered(order)) throw new Refused('This order has been delivered.')
  return order
}

function tripOf(order: Order, driverID: string | number) {
  const trip = order.trips.find(({ offer }) => offer.driverID === driverID && offer.status !== 'completed')
  if (!trip) throw new Refused('This driver no longer drives for your order.')
  if (trip.pickup) throw new Refused('This driver has already picked up your goods.')
  return trip
}

export const ordersHandlers: Handlers<typeof ordersApi> = {
  userCurrentOrdersCount: ({ userID }, books) => ordersOf(books, userID, 'current').length,
  /** Counts only current orders: if there are any, the booking form shows a button that opens their list. */
  getUserPADOrders: ({ userID }, books) =>
    unpaidOrdersOf(books, userID).filter(({ list }) => list === 'current').length,
  userRequestedOrders: ({ userID }, books) => [
    ...recordsOf(books, userID, 'requested'),
    ...partialOrdersOf(books, userID),
  ],
  currentOrdersOfSpecificUser: ({ userID }, books) => recordsOf(books, userID, 'current'),
  completedOrdersOfSpecificUser: ({ userID, page: number }, books) =>
    page(recordsOf(books, userID, 'completed'), number, ({ completedDate }) => completedDate),
  allUserCancelledOrders: ({ userID, page: number }, books) =>
    page(recordsOf(books, userID, 'cancelled'), number, ({ cancel }) => cancel?.cancelledDate),
  getAllOrdersOfSpecificUser: ({ userID }, books) => recordsOf(books, userID),

  truckSizeTypeLanguageTranslation({ orderID }, books) {
    const order = orderOf(books, orderID)
    if (!order) throw new Refused('This order is not among yours.')
    return truckNamesOf(order)
  },

  addOrderName({ orderName, ...names }, books) {
    ownOrder(books, names).names[names.userID] = orderName
  },

  changeOrderPickupDateTime({ pickupDate, ...names }, books) {
    const order = openOrder(books, names)
    if (startOf({ ...pickupDate, startTime: pickupDate.endTime }) <= books.now())
      throw new Refused('This pickup time has passed. Please select another.')
    const bought = order.tripID && packageOf(books, order.tripID)
    if (bought) checkPickup(bought, pickupDate)
    order.pickupTime = pickupDate
    const notificationID = removeDriverWarnings(books, names)
    return notificationID ? { notificationID } : 'The pickup time has been changed'
  },

  changeOfRequiredDriversByUser(names, books, context) {
    const order = openOrder(books, names)
    if (order.trips.length === order.trucksCount) throw new Refused('All trucks of this order have their drivers.')
    cancelTrucksWithoutDriver(books, context, order)
    return { notificationID: removeDriverWarnings(books, names) }
  },

  getOrderDetailsToChangeTrucksCountByUser(names, books) {
    const { trips, trucksCount, pickupLocation, targetLocation, truckSize, truckType } = openOrder(books, names)
    return {
      remainingDriversCount: trucksCount - trips.length,
      acceptedDriversCount: trips.length,
      pickupLocation,
      targetLocation,
      truckSize,
      truckType,
    }
  },

  userCancellationOfOrder: (names, books, context) =>
    cancelOrder(books, context, openOrder(books, names), { isCharged: true }),

  cancelSpecificDriver({ driverID, ...names }, books, context) {
    const order = openOrder(books, names)
    cancelDriver(books, context, order, tripOf(order, driverID), { isRefunded: false })
  },
  userCancelSpecificDriverRefundAmount({ driverID, ...names }, books, context) {
    const order = openOrder(books, names)
    cancelDriver(books, context, order, tripOf(order, driverID), { isRefunded: true })
  },

  detailsOfCancelledOrder(names, books, { language }) {
    const order = ownOrder(books, names)
    if (order.list !== 'cancelled') throw new Refused('This order has not been cancelled.')
    return receiptOf(order, language)
  },
}
