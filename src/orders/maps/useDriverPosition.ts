import { useEffect, useState } from 'react'
import { ifAnswered } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import { inOrder } from '#/core/load'
import type { DriverOffer } from '#/core/records'
import { orderDetailsApi } from '#/orders/api'
import type { Position } from '#/platform/types'

const everyMs = 5000

/** Where a driver is: asked at once, after ten seconds, and from then on every five. */
export function useDriverPosition(userID: string | undefined, driverID: DriverOffer['driverID'] | undefined) {
  const [driverLoc, setDriverLoc] = useState<Position>()
  const [isSettled, setIsSettled] = useState(!userID || !driverID)

  useEffect(() => {
    if (!userID || !driverID) return
    let isOpen = true
    const ask = inOrder()
    let refusal: string | undefined
    const getDriverCurrentLocation = async () => {
      const isNews = ask()
      const reply = await ifAnswered(orderDetailsApi.getDriverCurrentLocationForUser({ userID, driverID }))
      // An answer that is late, or never comes, neither holds up the next ones nor takes the truck back.
      if (!isOpen || !isNews()) return
      setIsSettled(true)
      // Who follows a driver until he has delivered is told once that he is no longer to be seen.
      if (reply && !reply.success && reply.error !== refusal) showError(reply.error)
      refusal = reply?.error
      const [longitude, latitude] = reply?.success?.coordinates ?? []
      if (latitude === undefined || longitude === undefined) return
      // A truck that stands still asks for no new road.
      setDriverLoc((known) =>
        known?.latitude === latitude && known.longitude === longitude ? known : { latitude, longitude },
      )
    }

    void getDriverCurrentLocation()
    let clock: ReturnType<typeof setInterval>
    const intervalLocHandler = () => {
      clock = setInterval(getDriverCurrentLocation, everyMs)
    }
    const start = setTimeout(intervalLocHandler, everyMs)
    return () => {
      isOpen = false
      clearTimeout(start)
      clearInterval(clock)
    }
  }, [userID, driverID])

  /** Settled once the first question has come to its end, whatever that was. */
  return { driverLoc, isSettled }
}
