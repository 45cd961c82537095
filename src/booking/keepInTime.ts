import { displayTime, pickupInTime, startOf, type TruckTimes, unnoticedMinutes } from '#/booking/timeSlots'
import { DropDownHolder } from '#/core/DropDownHolder'
import type { PickupTime } from '#/core/records'
import { t } from '#/core/translations'

/**
 * Changes a pick-up time. If the new time is much later, the customer is told and has to agree to it before paying. In
 * that case this returns false.
 */
export function movePickup(from: PickupTime, to: PickupTime, change: (pickup: PickupTime) => void): boolean {
  if (from !== to) change(to)
  const later = startOf(to).getTime() - startOf(from).getTime()
  if (later <= unnoticedMinutes * 60_000) return true
  DropDownHolder.alert('warn', t('Earliest_pickup_time_now'), displayTime(to))
  return false
}

/** Moves a pick-up time to the earliest possible one if it has passed meanwhile. Returns the same as `movePickup`. */
export const keepInTime = (pickup: PickupTime, truck: TruckTimes, change: (pickup: PickupTime) => void) =>
  movePickup(pickup, pickupInTime(pickup, truck, new Date()), change)
