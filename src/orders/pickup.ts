import { startOf } from '#/booking/timeSlots'
import type { OrderRecord, PickupTime } from '#/core/records'

/** When an order without all its drivers expires, and until when a new pick-up time can be sent. */

const minute = 60 * 1000

/** An order that lacks drivers expires four minutes before its pick-up. Without a readable time it never expires. */
export const isExpired = ({ pickupTime }: Pick<OrderRecord, 'pickupTime'>, now: Date) =>
  /\d/.test(pickupTime?.startTime) && startOf(pickupTime).getTime() - 4 * minute < now.getTime()

/** Whether a chosen slot can still be sent. It can until the hour in which it begins is over. */
export const dateTimeValidation = (pickup: PickupTime, now: Date) =>
  startOf(pickup).setMinutes(0) >= new Date(now).setMinutes(0, 0, 0)
