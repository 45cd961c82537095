import { startOf, type TruckTimes } from '#/booking/timeSlots'
import { truckTypeOf } from '#/booking/trucks'
import type { OrderRecord, PickupTime, TruckSize } from '#/core/records'

/** When an order is too late for its drivers, and which times its truck may be sent at instead. */

const minute = 60 * 1000

/** Four minutes before its pick-up an order that lacks drivers has expired; one without a readable time never does. */
export const isExpired = ({ pickupTime }: Pick<OrderRecord, 'pickupTime'>, now: Date) =>
  /\d/.test(pickupTime.startTime) && startOf(pickupTime).getTime() - 4 * minute < now.getTime()

/** A chosen slot counts until its hour is over. */
export const dateTimeValidation = (pickup: PickupTime, now: Date) =>
  startOf(pickup).setMinutes(0) >= new Date(now).setMinutes(0, 0, 0)

/** The rules of an order's truck. One that is no longer in the catalogue has none. */
export function truckTimes(trucks: TruckSize[] | null, order: OrderRecord): Required<TruckTimes> {
  const type = truckTypeOf(trucks, order)
  return { delay: type?.delay ?? 0, timeGap: type?.timeGap ?? 0, workingHours: type?.workingHours ?? false }
}
