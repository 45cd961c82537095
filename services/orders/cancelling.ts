import { riyals, round } from '#/core/money'
import type { Language } from '#/core/translations'
import type { CancelledExpressOrder, CancelledTruckOrder } from '#/orders/api'
import type { Books } from '../books'
import type { Context } from '../handlers'
import { refund } from '../payments/wallets'
import { endDelivery, searchAgain } from './drivers'
import { isDelivered, type Order, peopleOf, type Trip, truckNamesOf, truckTypeOf } from './orderBook'

/** Cancels whole orders or single trucks, and refunds them. */

/** The share of the price that is charged if drivers have set out. */
const chargeForDrivers = 0.1

export function cancelOrder(books: Books, context: Context, order: Order, { isCharged = false } = {}) {
  const hasCharges = isCharged && order.isPaid && order.list === 'current'
  // On a trip of a package, the trucks whose drivers have set out are charged in full.
  const share = order.tripID ? order.trips.length / order.trucksCount : chargeForDrivers
  const charges = hasCharges ? round(order.totalPrice * share, 2) : 0
  order.list = 'cancelled'
  order.cancel = { cancelledDate: books.now().toISOString() }
  order.cancellationCharges = charges
  // A trip has no payment of its own, so that nothing is refunded. Its other trucks go back to the package.
  order.refundedAmount = refund(books, { orderID: order.orderID, amount: riyals(order.totalPrice, -charges) })
  for (const userID of peopleOf(order)) context.emit(userID, 'USER_CANCELLED_ORDER', { userID })
}

/** Cancels the trucks that have no driver yet, or the whole order if no truck has one. */
export function cancelTrucksWithoutDriver(books: Books, context: Context, order: Order) {
  if (order.trips.length === 0) return cancelOrder(books, context, order)
  refundTrucks(books, order, order.trucksCount - order.trips.length)
  if (order.list === 'requested') {
    order.list = 'current'
    for (const { offer } of order.trips) offer.status = 'started'
  }
  if (isDelivered(order)) endDelivery(books, context, order)
}

/** Cancels a driver. Either the price of the truck is refunded, or the order waits for another driver. */
export function cancelDriver(
  books: Books,
  context: Context,
  order: Order,
  trip: Trip,
  { isRefunded }: { isRefunded: boolean },
) {
  if (isRefunded && order.trucksCount === 1) return cancelOrder(books, context, order)
  order.trips = order.trips.filter((one) => one !== trip)
  if (!isRefunded) return searchAgain(context, order)
  refundTrucks(books, order, 1)
  searchAgain(context, order)
  if (isDelivered(order)) endDelivery(books, context, order)
}

/** Removes trucks without a driver from an order and from its bill, and refunds their price. */
function refundTrucks(books: Books, order: Order, count: number) {
  const driven = order.trips.map(({ offer }) => offer.totalDriverAmount ?? 0)
  const open = riyals(order.totalPrice, ...driven.map((amount) => -amount))
  const amount = round((open * count) / (order.trucksCount - order.trips.length), 2)
  order.userPrice = round(order.userPrice * (1 - count / order.trucksCount), 2)
  order.trucksCount -= count
  Object.assign(order, withVat(riyals(order.totalPrice, -amount), order.vat))
  order.price = order.totalPrice
  const refunded = refund(books, { orderID: order.orderID, amount })
  // The invoice lists cancelled trucks together with their refund. Without a payment it has only the other trucks.
  if (refunded === 0) return
  order.cancelledTrucksCount = (order.cancelledTrucksCount ?? 0) + count
  order.totalRepaymentAmount = riyals(order.totalRepaymentAmount ?? 0, refunded)
}

const withVat = (totalPrice: number, vat: number) => ({
  totalPrice,
  calculatedVatAmount: round((totalPrice * vat) / (100 + vat), 2),
})

/** The receipt of a cancelled order, with the names of the truck in the customer's language. */
export function receiptOf(order: Order, language: Language): CancelledTruckOrder | CancelledExpressOrder {
  const { vat, cancellationCharges = 0, refundedAmount = 0 } = order
  // The receipt of a trip lists only what its package does not get back.
  const { totalPrice, calculatedVatAmount } = order.tripID ? withVat(cancellationCharges, vat) : order
  const receipt = { vat, calculatedVatAmount, cancellationCharges, refundedAmount }
  if (order.invoiceDetails) {
    const { eachSizeParams, basePrice, commissionOnPackets, insuranceAmount, discountOnPackets } = order.invoiceDetails
    return { qty: eachSizeParams, basePrice, commissionOnPackets, insuranceAmount, discountOnPackets, ...receipt }
  }
  const suffix = { en: '', ara: 'Ar', urd: 'Urdu' } as const
  const names = truckNamesOf(order)
  return {
    truckSize: names[`truckSize${suffix[language]}`] ?? names.truckSize,
    truckType: names[`truckType${suffix[language]}`] ?? names.truckType,
    maximumLoad: truckTypeOf(order)?.maximumLoad ?? '',
    qty: order.trucksCount,
    totalPrice: riyals(totalPrice, -calculatedVatAmount),
    ...receipt,
  }
}
