import dayjs from 'dayjs'
import { expressDateArray } from '#/booking/timeSlots'
import { dateText } from '#/core/days'
import type { BoxCount, BoxSize, PickupTime, ShipmentInfo } from '#/core/records'
import {
  type ExpressTiming,
  NUM_OF_DAYS_TO_DELIVERY,
  NUM_OF_DAYS_TO_SHOW_PLACING_ORDER,
  packetTypes,
} from '#/express/tables'

/** The rules for what the customer chooses: the boxes, the day of the pick-up and its time window. */

/** The chosen boxes, small ones first. */
export const selectedPackets = (count: Record<BoxSize, number>): BoxCount[] =>
  packetTypes.map(({ value: size }) => ({ size, quantity: count[size] })).filter(({ quantity }) => quantity > 0)

/** Stores an answer. A new day clears the time window, which may not be available on that day. */
export function withAnswer<Field extends keyof ShipmentInfo>(
  info: ShipmentInfo | null,
  field: Field,
  answer: ShipmentInfo[Field],
): ShipmentInfo {
  const { selectedTime, ...others } = info ?? {}
  return { ...others, ...(selectedTime && field !== 'selectedDate' && { selectedTime }), [field]: answer }
}

/** Until half past three a shipment can still be picked up on the same evening. */
const canGoToday = (now: Date) => now.getHours() * 60 + now.getMinutes() < 15 * 60 + 30

export const offeredDays = (now: Date) =>
  expressDateArray(
    dayjs(now)
      .add(canGoToday(now) ? 0 : 1, 'day')
      .toDate(),
    NUM_OF_DAYS_TO_SHOW_PLACING_ORDER,
  )

/** How many days away the selected day is: 0 for today, below 0 for a past day. */
const daysAhead = (selectedDate: string, now: Date) =>
  dayjs(selectedDate.split('/').reverse().join('-')).diff(dayjs(now).startOf('day'), 'day')

/** Whether a time window cannot be chosen: on the selected day, or else on the first one that is offered. */
export const isWindowOff = ({ value }: ExpressTiming, selectedDate: string | null | undefined, now: Date) =>
  !isSlotOpen(selectedDate ?? String(offeredDays(now)[0]?.value), value, now)

/** Whether the chosen window is still available. It may have passed since the customer chose it. */
export function isSlotOpen(selectedDate: string, selectedTime: string, now: Date) {
  const ahead = daysAhead(selectedDate, now)
  return ahead > 0 || (ahead === 0 && canGoToday(now) && selectedTime === eveningWindow)
}
const eveningWindow: ExpressTiming['value'] = '3:45 PM - 11:00 PM'

type Day = Pick<PickupTime, 'day' | 'month' | 'year'>

/** The day of a pick-up, or the day that many days later, as "05-03-2024". A missing day writes nothing. */
export const expressOrderDate = (pickup: Day | undefined, later = 0) =>
  pickup ? dateText(new Date(pickup.year, pickup.month - 1, pickup.day + later), 'DD-MM-YYYY') : ''

/** The latest day of the delivery. */
export const deliveryDate = (pickup: Day | undefined) => expressOrderDate(pickup, NUM_OF_DAYS_TO_DELIVERY)
