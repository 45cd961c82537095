import { round } from '#/core/money'
import type { tripsApi } from '#/trips/api'
import { checkActive } from '../auth/handlers'
import type { Books } from '../books'
import { type Handlers, Refused } from '../handlers'
import { orderDetailsHandlers } from '../orders/details'
import { ownOrder } from '../orders/handlers'
import { isDelivered, type Order, orders, recordOf, sentOrder, truckNamesOf } from '../orders/orderBook'
import { packageAgreement } from '../plans/agreement'
import { cityNames } from '../plans/planPrices'
import { vat } from '../vat'
import { checkPickup, countersOf, packageOf, tripsOf } from './packages'

/** The calls for a single package: its details, and the trips that are booked on it. */

function ownPackage(books: Books, { userID, tripID }: { userID: string | null; tripID: string }) {
  const bought = packageOf(books, tripID)
  if (bought?.userID !== userID) throw new Refused('This package is not among yours.')
  return bought
}

/** The status of an order on the page of its package, which also shows whether a requested order has a driver. */
function statusOf(order: Order) {
  if (isDelivered(order)) return 'completed'
  if (order.list !== 'requested') return order.list
  return order.trips.length > 0 ? 'accepted' : 'placed'
}

async function agreementOf(books: Books, tripID: string, language: 'en' | 'ara') {
  const bought = packageOf(books, tripID)
  if (!bought) throw new Refused('This package is not among yours.')
  return { url: await packageAgreement(books, bought, language) }
}

export const tripsHandlers: Handlers<typeof tripsApi> = {
  getMonthlyTripDetails(names, books) {
    const bought = ownPackage(books, names)
    const { tripID, trips, size, type, city, tripStartDate, tripEndDate } = bought
    const { usedTrips, scheduledTrips, balance } = countersOf(books, bought)
    return {
      tripID,
      usedOrders: usedTrips,
      availableOrders: balance,
      totalOrders: trips,
      currentOrders: scheduledTrips,
      tripStartDate,
      tripEndDate,
      truckSize: size.name,
      truckSizeArabic: size.namear,
      truckSizeeUrdu: size.nameurdu,
      truckType: type.name,
      truckTypeArabic: type.namear,
      truckTypeUrdu: type.nameurdu,
      ...cityNames(city),
      listOfOrders: tripsOf(books, tripID)
        .map((order) => ({ ...recordOf(order, names.userID), status: statusOf(order) }))
        .sort((one, other) => other.date.localeCompare(one.date)),
    }
  },
  getMonthlyTripOrderStatus(names, books) {
    const order = ownOrder(books, names)
    return { status: isDelivered(order) ? 'completed' : order.list }
  },
  placeMonthlyTripOrder(body, books) {
    checkActive(body.userID, books)
    const bought = ownPackage(books, body)
    const { tripID, userID, size, type, trips, totalPrice, range, paymentMode } = bought
    checkPickup(bought, body.pickupDate)
    if (body.truckSize !== size.name || body.truckType !== type.name)
      throw new Refused('Your package is for another truck.')
    if (body.trucksCount > countersOf(books, bought).balance)
      throw new Refused('Your package has not so many trips left.')
    // The app itself checks the distance for the smallest truck only.
    if (body.distance > range) throw new Refused(`Your package covers trips of up to ${range} km.`)
    // The app takes the last eight characters of the answer as the id.
    const orderID = books.nextID('100')
    const price = round((totalPrice / trips) * body.trucksCount, 2)
    orders(books).push({
      ...sentOrder(books, body),
      orderID,
      invoiceID: books.nextID('INV'),
      tripID,
      userID,
      typeOfLoad: body.loadType,
      loadQuanitity: bought.loadQuanitity,
      price,
      userPrice: round((price * 100) / (100 + vat), 2),
      totalPrice: price,
      vat,
      calculatedVatAmount: round((price * vat) / (100 + vat), 2),
      paymentMode,
      isPaid: true,
    })
    return `Your trip is booked. Its order number is ${orderID}`
  },
  getTripOrderDetails({ tripID, ...names }, books) {
    const order = ownOrder(books, names)
    if (order.tripID !== tripID || order.list === 'completed' || order.list === 'cancelled')
      throw new Refused('This order is not among yours.')
    const { truckSizeAr, truckSizeUrdu, truckTypeAr, truckTypeUrdu } = truckNamesOf(order)
    return {
      ...recordOf(order, names.userID),
      tripID,
      truckSizeArabic: truckSizeAr,
      truckSizeeUrdu: truckSizeUrdu,
      truckTypeArabic: truckTypeAr,
      truckTypeUrdu,
    }
  },
  addMobileNumberInMonthlyTripsOrders: (body, books, context) =>
    orderDetailsHandlers.addMobileNumbersInOrders(body, books, context),
  monthlyTripInvoiceEnglish: ({ tripID }, books) => agreementOf(books, tripID, 'en'),
  monthlyTripInvoiceArabic: ({ tripID }, books) => agreementOf(books, tripID, 'ara'),
}
