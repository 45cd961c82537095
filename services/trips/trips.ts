import type { tripsApi } from '#/trips/api'
import type { Books } from '../books'
import { packageAgreement } from '../contracts/agreement'
import { type Handlers, Refused } from '../handlers'
import { ownOrder } from '../orders/handlers'
import { isDelivered, type Order, recordOf } from '../orders/orderBook'
import { countersOf, packageOf, tripsOf } from './packages'

/** One package with its orders, and the trips that are booked on it. */

function ownPackage(books: Books, { userID, tripID }: { userID?: string; tripID: string }) {
  const bought = packageOf(books, tripID)
  if (!bought || (userID && bought.userID !== userID)) throw new Refused('This package is not among yours.')
  return bought
}

/** A package tells more of an order that waits for its drivers than the lists do. */
function statusOf(order: Order) {
  if (isDelivered(order)) return 'completed'
  if (order.list !== 'requested') return order.list
  return order.trips.length > 0 ? 'accepted' : 'placed'
}

async function agreementOf(books: Books, tripID: string, language: 'en' | 'ara') {
  return { url: await packageAgreement(books, ownPackage(books, { tripID }), language) }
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
      city: city.eng,
      cityArabic: city.ar,
      cityUrdu: city.urdu,
      listOfOrders: tripsOf(books, tripID)
        .map((order) => ({ ...recordOf(order), status: statusOf(order) }))
        .sort((one, other) => other.date.localeCompare(one.date)),
    }
  },
  getMonthlyTripOrderStatus(names, books) {
    const order = ownOrder(books, names)
    return { status: isDelivered(order) ? 'completed' : order.list }
  },
  monthlyTripInvoiceEnglish: ({ tripID }, books) => agreementOf(books, tripID, 'en'),
  monthlyTripInvoiceArabic: ({ tripID }, books) => agreementOf(books, tripID, 'ara'),
}
