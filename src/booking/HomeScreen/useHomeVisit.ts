import { useEffect, useEffectEvent, useState } from 'react'
import type { usePartialOrder } from '#/booking/choices/usePartialOrder'
import { useOnFocus } from '#/core/navigation'
import { useOnReturn } from '#/core/screen'
import { currentTabAction, dispatch, getState } from '#/core/store'
import { useHomeStart } from '#/home/homeStart'
import { useLiveEvents } from '#/notifications/liveEvents'
import { getActiveOrdersCount, getCurrentOrderCount } from '#/orders/loaders'
import type { usePickupPoint } from '#/places/usePickupPoint'
import { askTracking } from '#/platform/tracking'

type Options = { point: ReturnType<typeof usePickupPoint>; partialOrder: ReturnType<typeof usePartialOrder> }

/** Starts up the booking form when it opens, and counts the orders that are still to be paid on delivery. */
export function useHomeVisit({ point, partialOrder }: Options) {
  const [activeOrdersCount, setActiveOrdersCount] = useState(0)
  const start = useHomeStart({ readsAnew: true })

  const onStart = useEffectEvent(async () => {
    void askTracking()
    void point.getUserLocation()
    const userID = (await start())?.userID
    if (!userID) return
    void getCurrentOrderCount()
    void partialOrder.getPartialOrders()
  })
  useEffect(() => void onStart(), [])

  const countActiveOrders = () => {
    const { userID, registeredAs } = getState().profile ?? {}
    if (userID && registeredAs !== 'partner') void getActiveOrdersCount(userID, setActiveOrdersCount)
  }
  useOnFocus(() => void dispatch(currentTabAction(0)))
  // An order may have been placed, paid or cancelled on another screen, or by somebody else.
  useOnReturn(countActiveOrders)
  useLiveEvents(countActiveOrders)

  return { activeOrdersCount }
}
