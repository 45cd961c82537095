import { useEffect, useEffectEvent } from 'react'
import { keepInTime, movePickup } from '#/booking/keepInTime'
import type { Booking } from '#/booking/placement/SubmitOrderScreen/useRoutePrice'
import { getTimeHandler } from '#/booking/timeSlots'
import { truckTypeOf } from '#/booking/trucks'
import type { PickupTime } from '#/core/records'
import { getState } from '#/core/store'

/** Keeps a booking's pick-up in time while its customer hesitates: nothing is paid for a time that he has not seen. */
export function usePickupInTime(booking: Booking) {
  const changeTime = (pickupObj: PickupTime) => booking.change({ pickupObj })

  /** A prepared order does not tell the rules of its truck. */
  const truck = () => {
    const { selectedTruckSize, selectedTruckType } = booking.now()
    const names = { truckSize: selectedTruckSize.eng, truckType: selectedTruckType.name }
    return truckTypeOf(getState().trucks, names) ?? selectedTruckType
  }

  const dateTimeValidation = () => keepInTime(booking.now().pickupObj, truck(), changeTime)
  const onOpen = useEffectEvent(dateTimeValidation)
  useEffect(() => void onOpen(), [])

  return {
    dateTimeValidation,
    earliest: () => getTimeHandler(new Date(), truck()),
    /** False where the customer has to agree first. */
    moveTo: (pickup: PickupTime) => movePickup(booking.now().pickupObj, pickup, changeTime),
  }
}
