import { startOf } from '#/booking/timeSlots'
import type { LocationEntry } from '#/core/records'
import type { Books } from '../books'
import type { Context } from '../handlers'
import { type DriverStep, drive } from './drivers'
import { type Order, orders, peopleOf } from './orderBook'
import { drivingTo } from './ways'

/**
 * Lets the drivers of all orders move by themselves, in minutes instead of hours, but only while a customer of the
 * order has the app open. `npm start` uses it. An order whose pick-up time has passed gets no driver: its customer has
 * to change the time or cancel.
 */
export function startDrivers(books: Books, context: Context, isThere: (userID: string) => boolean) {
  const due = new Map<string, number>()
  const timer = setInterval(() => {
    const now = books.now().getTime()
    for (const order of orders(books)) {
      const { orderID } = order
      const step = peopleOf(order).some(isThere) && nextStep(order, now)
      if (!step) {
        due.delete(orderID)
        continue
      }
      const time = due.get(orderID) ?? now + pauses.accept
      due.set(orderID, time)
      if (time > now) continue
      drive(books, context, orderID, step)
      due.set(orderID, now + pauses[step])
      sendOn(order, now, pauses[step])
    }
  }, 1000)
  return () => clearInterval(timer)
}

type Step = Exclude<DriverStep, 'give up'>

/** How long drivers wait or drive after each step, in milliseconds. */
const pauses: Record<Step, number> = {
  accept: 5000,
  start: 15_000,
  'pick up': 30_000,
  deliver: 30_000,
  finish: 0,
}

function nextStep({ list, trips, trucksCount, targetLocation, pickupTime }: Order, now: number): Step | undefined {
  if (list !== 'requested' && list !== 'current') return undefined
  if (trips.length < trucksCount && startOf(pickupTime).getTime() > now) return 'accept'
  if (list === 'requested') return trips.length > 0 ? 'start' : undefined
  if (trips.some(({ pickup }) => !pickup)) return 'pick up'
  if (trips.some(({ deliveries }) => deliveries.length < targetLocation.length)) return 'deliver'
  return trips.some(({ offer }) => offer.status !== 'completed') ? 'finish' : undefined
}

/** Lets every truck that has set out drive to its next point. */
function sendOn({ trips, pickupLocation, targetLocation }: Order, since: number, ms: number) {
  for (const trip of trips.filter(({ offer }) => offer.status === 'started')) {
    const stop = trip.pickup ? targetLocation[trip.deliveries.length] : (pickupLocation[0] as LocationEntry)
    if (stop) trip.way = drivingTo(stop, trip, since, ms)
  }
}
