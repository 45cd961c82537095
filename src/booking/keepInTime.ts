import { displayTime, pickupInTime, startOf, type TruckTimes, unnoticed } from '#/booking/timeSlots'
import { DropDownHolder } from '#/core/DropDownHolder'
import type { PickupTime } from '#/core/records'
import { t } from '#/core/translations'

/**
 * Moves a pick-up. False where it then comes so much later that the customer has to agree to it: he reads when, and
 * nothing is paid for a time that he has not seen.
 */
export function movePickup(from: PickupTime, to: PickupTime, change: (pickup: PickupTime) => void): boolean {
  if (from !== to) change(to)
  const later = startOf(to).getTime() - startOf(from).getTime()
  if (later <= unnoticed * 60_000) return true
  DropDownHolder.alert('warn', t('Earliest_pickup_time_now'), displayTime(to))
  return false
}

/** A pick-up that has passed while the customer hesitated gives way to the earliest one. */
export const keepInTime = (pickup: PickupTime, truck: TruckTimes, change: (pickup: PickupTime) => void) =>
  movePickup(pickup, pickupInTime(pickup, truck, new Date()), change)
