import { startOf, type TruckTimes } from '#/booking/timeSlots'
import { truckTypeOf } from '#/booking/trucks'
import type { OrderRecord, PickupTime, TruckSize } from '#/core/records'

/** When an order without all its drivers expires, and the rules for a new pick-up time. */

const minute = 60 * 1000

/** An order that lacks drivers expires four minutes before its pick-up. Without a readable time it never expires. */
export const isExpired = ({ pickupTime }: Pick<OrderRecord, 'pickupTime'>, now: Date) =>
  /\d/.test(pickupTime.startTime) && startOf(pickupTime).getTime() - 4 * minute < now.getTime()

/** Whether a chosen slot can still be sent. It can until the hour in which it begins is over. */
export const dateTimeValidation = (pickup: PickupTime, now: Date) =>
  startOf(pickup).setMinutes(0) >= new Date(now).setMinutes(0, 0, 0)

/** The rules for the pick-up times of an order's truck. Without a truck in the catalogue there are none. */
export function truckTimes(trucks: TruckSize[] | null, order: OrderRecord): Required<TruckTimes> {
  const type = truckTypeOf(trucks, order)
  return { delay: type?.delay ?? 0, timeGap: type?.timeGap ?? 0, workingHours: type?.workingHours ?? false }
}
