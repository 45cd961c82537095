import { useEffect, useEffectEvent } from 'react'
import { keepInTime, movePickup } from '#/booking/keepInTime'
import type { Booking } from '#/booking/placement/SubmitOrderScreen/useRoutePrice'
import { earliestPickup } from '#/booking/timeSlots'
import { truckTypeOf } from '#/booking/trucks'
import type { PickupTime } from '#/core/records'
import { getState } from '#/core/store'

/** Moves the pick-up time of a booking once it has passed. The customer must see the new time before paying. */
export function usePickupInTime(booking: Booking) {
  const changeTime = (pickupObj: PickupTime) => booking.change({ pickupObj })

  /** Reads the truck's rules from the catalogue, since an order that a partner has prepared does not have them. */
  const truck = () => {
    const { selectedTruckSize, selectedTruckType } = booking.now()
    const names = { truckSize: selectedTruckSize.eng, truckType: selectedTruckType.name }
    return truckTypeOf(getState().trucks, names) ?? selectedTruckType
  }

  const keepPickupInTime = () => keepInTime(booking.now().pickupObj, truck(), changeTime)
  const onOpen = useEffectEvent(keepPickupInTime)
  useEffect(() => void onOpen(), [])

  return {
    keepPickupInTime,
    earliest: () => earliestPickup(new Date(), truck()),
    /** Returns false if the customer has to agree to the new time first. */
    moveTo: (pickup: PickupTime) => movePickup(booking.now().pickupObj, pickup, changeTime),
  }
}
