import { startOf } from '#/booking/timeSlots'
import type { ordersApi } from '#/orders/api'
import { partialOrdersOf } from '../booking/handlers'
import type { Books } from '../books'
import { type Handlers, Refused } from '../handlers'
import { settleNotice } from '../notifications/notices'
import { cancelDriver, cancelOrder, giveUpMissingTrucks, receiptOf } from './cancelling'
import { isDelivered, type Order, orderOf, ordersOf, recordOf, truckNamesOf, unpaidOrdersOf } from './orderBook'

const pageSize = 10

/** One page of a list, newest first. */
const page = (orders: Order[], number: number, dateOf: (order: Order) => string | undefined) =>
  orders
    .sort((one, other) => (dateOf(other) ?? '').localeCompare(dateOf(one) ?? ''))
    .slice((number - 1) * pageSize, number * pageSize)
    .map(recordOf)

/** An order of this customer. */
export function ownOrder(books: Books, { userID, orderID }: { userID: string; orderID: string }) {
  const order = ordersOf(books, userID).find((one) => one.orderID === String(orderID))
  if (!order) throw new Refused('This order is not among yours.')
  return order
}

/** The same, while something about it can still be changed. */
export function openOrder(books: Books, names: { userID: string; orderID: string }) {
  const order = ownOrder(books, names)
  if (order.list === 'cancelled') throw new Refused('This order has been cancelled.', { orderCancelled: true })
  if (order.list === 'completed' || isDelivered(order)) throw new Refused('This order has been delivered.')
  return order
}

function tripOf(order: Order, driverID: string | number) {
  const trip = order.trips.find(({ offer }) => offer.driverID === driverID && offer.status !== 'completed')
  if (!trip) throw new Refused('This driver no longer drives for your order.')
  return trip
}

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
  getAllOrdersOfSpecificUser: ({ userID }, books) => ordersOf(books, userID).map(recordOf),

  truckSizeTypeLanguageTranslation({ orderID }, books) {
    const order = orderOf(books, orderID)
    if (!order) throw new Refused('This order is not among yours.')
    return truckNamesOf(order)
  },

  addOrderName({ orderName, ...names }, books) {
    ownOrder(books, names).orderName = orderName
  },

  changeOrderPickupDateTime({ pickupDate, ...names }, books) {
    const order = openOrder(books, names)
    if (startOf({ ...pickupDate, startTime: pickupDate.endTime }) <= books.now())
      throw new Refused('This pickup time has passed. Please select another.')
    order.pickupTime = pickupDate
    const notificationID = settleNotice(books, names)
    return notificationID ? { notificationID } : 'The pickup time has been changed'
  },

  changeOfRequiredDriversByUser(names, books, context) {
    const order = openOrder(books, names)
    if (order.trips.length === order.trucksCount) throw new Refused('All trucks of this order have their drivers.')
    giveUpMissingTrucks(books, context, order)
    return { notificationID: settleNotice(books, names) }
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
