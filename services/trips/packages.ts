import dayjs from 'dayjs'
import { startOf } from '#/booking/timeSlots'
import type { LoadType, LocalizedName, MonthlyTripPackage, PickupTime, TruckSize, TruckType } from '#/core/records'
import { type Books, table } from '../books'
import { Refused } from '../handlers'
import { isDelivered, type Order, orders } from '../orders/orderBook'
import { cityNames, type PlanBill, planCity, planQuote, planTruck, rateOf } from '../plans/planPrices'

/** The packages of trips that customers have bought. Their used trips are counted from the orders booked on them. */

export type TripPackage = PlanBill & {
  tripID: string
  userID: string
  date: string
  city: LocalizedName
  size: TruckSize
  type: TruckType
  load: LoadType
  loadQuanitity: string
  /** How many trips were bought. */
  trips: number
  range: number
  tripStartDate: string
  tripEndDate: string
}

export const packages = table((books): TripPackage[] => [
  seeded(books, { tripID: '20261204', truckType: 'Regular', trips: 12, startedDaysAgo: 18 }),
  seeded(books, { tripID: '20261101', truckType: 'Regular', trips: 6, startedDaysAgo: 51 }),
])

/** Makes a package of the sample company that was bought in the past. */
function seeded(books: Books, { startedDaysAgo, truckType, ...bought }: Seed): TripPackage {
  const { size, type, load } = planTruck(books, { truckSize: 'Dyna', truckType, loadType: 'furniture' })
  const start = dayjs(books.now()).subtract(startedDaysAgo, 'days').startOf('day')
  const net = rateOf(size.name).trip * bought.trips
  const { totalPrice, vatAmount, range } = planQuote(net, { range: 60, pieces: { count: 0, price: 0 } })
  return {
    ...bought,
    userID: 'USR1003',
    date: start.subtract(1, 'day').toISOString(),
    city: planCity('Riyadh'),
    size,
    type,
    load,
    loadQuanitity: '0',
    range,
    tripStartDate: start.toISOString(),
    tripEndDate: start.add(30, 'days').toISOString(),
    totalPrice,
    vatAmount,
    paymentMode: ['4242'],
  }
}
type Seed = { tripID: string; truckType: string; trips: number; startedDaysAgo: number }

export const packagesOf = (books: Books, userID: string) =>
  packages(books)
    .filter((one) => one.userID === userID)
    .sort((one, other) => other.date.localeCompare(one.date))

/** Refuses a pick-up before the first or after the last day of a package. */
export function checkPickup({ tripStartDate, tripEndDate }: TripPackage, pickup: PickupTime) {
  const start = startOf(pickup)
  if (start < new Date(tripStartDate) || start > dayjs(tripEndDate).endOf('day').toDate())
    throw new Refused('Your package does not cover this day.')
}

export const packageOf = (books: Books, tripID: string) => packages(books).find((one) => one.tripID === tripID)

/** The orders that were booked on a package. */
export const tripsOf = (books: Books, tripID: string) => orders(books).filter((order) => order.tripID === tripID)

const trucksIn = (list: Order[]) => list.reduce((sum, { trucksCount }) => sum + trucksCount, 0)

/**
 * The used, scheduled and remaining trips of a package. A cancelled trip counts as used only if its driver had set out.
 * When the package ends, no trips remain.
 */
export function countersOf(books: Books, { tripID, trips, tripEndDate }: TripPackage) {
  const all = tripsOf(books, tripID)
  const booked = all.filter(({ list }) => list !== 'cancelled')
  const charged = all.filter(({ list, cancellationCharges }) => list === 'cancelled' && cancellationCharges)
  const delivered = trucksIn(booked.filter(isDelivered))
  const usedTrips = delivered + charged.flatMap((order) => order.trips).length
  const scheduledTrips = trucksIn(booked) - delivered
  const hasEnded = dayjs(tripEndDate).isBefore(books.now(), 'day')
  return { usedTrips, scheduledTrips, balance: hasEnded ? 0 : trips - usedTrips - scheduledTrips }
}

/** A package as the app receives it. */
export function packageRecord(books: Books, bought: TripPackage): MonthlyTripPackage {
  const { city, size, type, load, trips, totalPrice, vatAmount, paymentMode, ...record } = bought
  return {
    ...record,
    ...countersOf(books, bought),
    ...cityNames(city),
    selectedTruckSize: size,
    selectedTruckType: type,
    selectedLoad: load,
  }
}
