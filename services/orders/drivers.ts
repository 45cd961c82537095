import type { LocationEntry } from '#/core/records'
import type { Position } from '#/platform/types'
import { decodePolyline } from '#/ui/map/polyline'
import type { Books } from '../books'
import type { Context } from '../handlers'
import { directions } from '../map/directions'
import { airDistance } from '../map/places'
import { notify } from '../notifications/notices'
import { isDelivered, type Order, orderOf, orders, settle, type Trip } from './orderBook'

/** The drivers: tests tell them what to do, and under `npm start` they see every order through by themselves. */

const drivers = [
  { driverID: 'DRV201', driverName: 'Abdullah Al Dossari', plateNumber: 'A B D 4821', mobileNumber: '966500000101' },
  { driverID: 'DRV202', driverName: 'Imran Khan', plateNumber: 'R S L 7305', mobileNumber: '966500000102' },
  { driverID: 'DRV203', driverName: 'Saad Al Mutairi', plateNumber: 'K N H 1194', mobileNumber: '966500000103' },
  { driverID: 'DRV204', driverName: 'Rashid Ahmed', plateNumber: 'T J V 6620', mobileNumber: '966500000104' },
  { driverID: 'DRV205', driverName: 'Yousef Al Zahrani', plateNumber: 'E D U 3058', mobileNumber: '966500000105' },
]

const positionOf = ({ lat, long }: LocationEntry): Position => ({ latitude: lat, longitude: long })
const standing = (point: Position): Trip['way'] => ({ points: [point], since: 0, ms: 0 })

/** A truck of an order finds its driver, who waits not far from the pick-up point. */
export function newTrip(order: Order, date: string, number: number): Trip {
  const { latitude, longitude } = positionOf(order.pickupLocation[0] as LocationEntry)
  return {
    offer: {
      ...(drivers[number % drivers.length] as (typeof drivers)[number]),
      status: 'accepted',
      tripCode: `${order.orderID}-${order.trips.length + 1}`,
      orderID: order.orderID,
      date,
      totalDriverAmount: Math.round((order.userPrice / order.trucksCount) * 0.85),
    },
    deliveries: [],
    way: standing({ latitude: latitude - 0.02, longitude: longitude - 0.02 }),
  }
}

export type DriverStep = 'accept' | 'start' | 'pick up' | 'deliver' | 'finish'

/**
 * Lets the drivers of an order take a step, and before it whatever is still missing. "accept" brings one more driver,
 * the others move all trucks; "deliver" serves the next drop point.
 */
export function drive(books: Books, context: Context, orderID: string, step: DriverStep) {
  const order = orderOf(books, orderID)
  if (!order) throw new Error(`There is no order ${orderID}.`)
  const { trips, pickupLocation, targetLocation } = order
  const now = books.now().toISOString()
  const people = [...new Set([order.userID, order.customerID ?? order.userID])]
  const news = { orderID, pickupLocation, targetLocation }
  const after = (earlier: DriverStep) => drive(books, context, orderID, earlier)
  const isOnTheWay = () => trips.some(({ deliveries }) => deliveries.length < targetLocation.length)

  if (step === 'accept' && trips.length < order.trucksCount) {
    const trip = newTrip(order, now, orders(books).flatMap((one) => one.trips).length)
    trips.push(trip)
    const message = `A driver accepted your order ${orderID}.`
    for (const userID of people) {
      notify(books, context, 'TRIP_ACCEPTED', { ...news, userID, type: 'TRIP-ACCEPTED', message })
    }
  }

  if (step === 'start' && order.list === 'requested') {
    while (trips.length < order.trucksCount) after('accept')
    order.list = 'current'
    for (const { offer } of trips) offer.status = 'started'
    for (const userID of people) context.emit(userID, 'DRIVER_TRIP_STARTED', { orderID })
  }

  if (step === 'pick up') {
    after('start')
    for (const trip of trips) {
      trip.pickup ??= { status: order.type === 'packet' ? 'picked up' : 'approved', currentDate: now }
      trip.way = standing(positionOf(pickupLocation[0] as LocationEntry))
    }
  }

  if (step === 'deliver' && (trips.length === 0 || isOnTheWay())) {
    if (!trips.every(({ pickup }) => pickup) || trips.length === 0) after('pick up')
    for (const trip of trips) {
      const stop = targetLocation[trip.deliveries.length]
      if (!stop) continue
      const person = { personName: stop.responsiblePersonName, personMobileNumber: stop.mobileNumber }
      trip.deliveries.push({ status: 'approved', currentDate: now, ...person })
      trip.way = standing(positionOf(stop))
    }
  }

  if (step === 'finish' && !isDelivered(order)) {
    while (trips.length === 0 || isOnTheWay()) after('deliver')
    for (const { offer } of trips) offer.status = 'completed'
    settle(books, order)
    const message = `Your order ${orderID} has arrived.`
    for (const userID of people) {
      const notice = { ...news, userID, type: 'TRIP-ENDED', message }
      notify(books, context, 'TRIP_COMPLETED', notice, { isPaymentDone: order.isPaid })
    }
  }
}

/** Where a driver is at this moment; nothing for one who has no order. */
export function whereIs(books: Books, driverID: string): Position | undefined {
  const trip = orders(books)
    .flatMap(({ trips }) => trips)
    .findLast(({ offer }) => offer.driverID === driverID && offer.status !== 'completed')
  if (!trip) return undefined
  const { points, since, ms } = trip.way
  return pointAlong(points, ms === 0 ? 1 : Math.min(1, (books.now().getTime() - since) / ms))
}

const metres = (a: Position, b: Position) =>
  airDistance({ lat: a.latitude, lng: a.longitude }, { lat: b.latitude, lng: b.longitude })

function pointAlong(points: Position[], share: number): Position | undefined {
  const stretches = points.slice(1).map((point, index) => metres(points[index] as Position, point))
  let left = share * stretches.reduce((sum, length) => sum + length, 0)
  for (const [index, length] of stretches.entries()) {
    const [from, to] = [points[index] as Position, points[index + 1] as Position]
    if (left <= length) {
      const part = length === 0 ? 0 : left / length
      return {
        latitude: from.latitude + (to.latitude - from.latitude) * part,
        longitude: from.longitude + (to.longitude - from.longitude) * part,
      }
    }
    left -= length
  }
  return points.at(-1)
}

/** How long each step is followed by waiting or driving, in the quick time of the local services. */
const pauses: Record<DriverStep, number> = {
  accept: 5000,
  start: 15_000,
  'pick up': 30_000,
  deliver: 30_000,
  finish: 0,
}

export function startDrivers(books: Books, context: Context) {
  const due = new Map<string, number>()
  const timer = setInterval(() => {
    const now = books.now().getTime()
    for (const order of orders(books)) {
      const isUnderWay = (order.list === 'requested' || order.list === 'current') && !isDelivered(order)
      if (!isUnderWay || order.type === 'packet') continue
      if (!due.has(order.orderID)) due.set(order.orderID, now + pauses.accept)
      if ((due.get(order.orderID) ?? 0) > now) continue
      const step = nextStep(order)
      drive(books, context, order.orderID, step)
      due.set(order.orderID, now + pauses[step])
      const [trip] = order.trips
      const stop = trip?.pickup ? order.targetLocation[trip.deliveries.length] : order.pickupLocation[0]
      if (stop && step !== 'accept') for (const one of order.trips) headFor(stop, one, now, pauses[step])
    }
  }, 1000)
  return () => clearInterval(timer)
}

function nextStep({ trips, trucksCount, list, targetLocation }: Order): DriverStep {
  if (trips.length < trucksCount) return 'accept'
  if (list === 'requested') return 'start'
  if (!trips.every(({ pickup }) => pickup)) return 'pick up'
  return trips.some(({ deliveries }) => deliveries.length < targetLocation.length) ? 'deliver' : 'finish'
}

function headFor(stop: LocationEntry, trip: Trip, since: number, ms: number) {
  const { latitude, longitude } = trip.way.points.at(-1) as Position
  const { routes } = directions({ origin: `${latitude},${longitude}`, destination: `${stop.lat},${stop.long}` })
  const road = decodePolyline(routes[0]?.overview_polyline.points ?? '')
  trip.way = { points: road.length > 0 ? road : [positionOf(stop)], since, ms }
}
