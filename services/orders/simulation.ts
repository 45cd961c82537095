import { startOf } from '#/booking/timeSlots'
import type { LocationEntry } from '#/core/records'
import type { Books } from '../books'
import type { Context } from '../handlers'
import { type DriverStep, drive, tellOfMissingDrivers } from './drivers'
import { type Order, orders, peopleOf } from './orderBook'
import { drivingTo } from './ways'

/**
 * Lets the drivers of all orders move by themselves, in minutes instead of hours, but only while a customer of the
 * order has the app open. `npm start` uses it. The last of several trucks gets its driver only after the others have
 * set out, and in every fifth order the first driver gives up and is replaced. An order whose pick-up time has passed
 * gets no driver: its customer has to change the time or cancel.
 */
export function startDrivers(books: Books, context: Context, isThere: (userID: string) => boolean) {
  const due = new Map<string, number>()
  const givenUp = new Set<string>()
  const warned = new Set<string>()
  const timer = setInterval(() => {
    const now = books.now().getTime()
    for (const order of orders(books)) {
      const { orderID } = order
      const isFollowed = peopleOf(order).some(isThere)
      const pickup = `${orderID} ${startOf(order.pickupTime).getTime()}`
      if (isFollowed && lacksDrivers(order, now) && !warned.has(pickup)) {
        warned.add(pickup)
        tellOfMissingDrivers(books, context, order)
      }
      const step = isFollowed && nextStep(order, now, givenUp)
      if (!step) {
        due.delete(orderID)
        continue
      }
      const time = due.get(orderID) ?? now + pauses.accept
      due.set(orderID, time)
      if (time > now) continue
      drive(books, context, orderID, step)
      if (step === 'give up') givenUp.add(orderID)
      due.set(orderID, now + pauses[step])
      sendOn(order, now, pauses[step])
    }
  }, 1000)
  return () => clearInterval(timer)
}

/** How long drivers wait or drive after each step, in milliseconds. */
const pauses: Record<DriverStep, number> = {
  accept: 5000,
  'give up': 5000,
  start: 15_000,
  'pick up': 30_000,
  deliver: 30_000,
  finish: 0,
}

function nextStep(order: Order, now: number, givenUp: Set<string>): DriverStep | undefined {
  const { list, trips, trucksCount, targetLocation, orderID } = order
  if (list !== 'requested' && list !== 'current') return undefined
  const isSought = trips.length < trucksCount && startOf(order.pickupTime).getTime() > now
  if (list === 'requested') {
    if (trips.length === 1 && Number(orderID) % 5 === 0 && !givenUp.has(orderID)) return 'give up'
    if (isSought && trips.length < Math.max(1, trucksCount - 1)) return 'accept'
    return trips.length > 0 ? 'start' : undefined
  }
  if (isSought) return 'accept'
  if (trips.some(({ pickup }) => !pickup)) return 'pick up'
  if (trips.some(({ deliveries }) => deliveries.length < targetLocation.length)) return 'deliver'
  return trips.some(({ offer }) => offer.status !== 'completed') ? 'finish' : undefined
}

/** Whether drivers are missing half an hour before the pick-up, although they have had five minutes to accept. */
function lacksDrivers({ type, list, date, trips, trucksCount, pickupTime }: Order, now: number) {
  const minutes = 60 * 1000
  const left = startOf(pickupTime).getTime() - now
  const isOpen = type !== 'packet' && (list === 'requested' || list === 'current')
  return isOpen && trips.length < trucksCount && left > 0 && left < 30 * minutes && now - Date.parse(date) > 5 * minutes
}

/** Lets every truck that has set out drive to its next point. */
function sendOn({ trips, pickupLocation, targetLocation }: Order, since: number, ms: number) {
  for (const trip of trips.filter(({ offer }) => offer.status === 'started')) {
    const stop = trip.pickup ? targetLocation[trip.deliveries.length] : (pickupLocation[0] as LocationEntry)
    if (stop) trip.way = drivingTo(stop, trip, since, ms)
  }
}
