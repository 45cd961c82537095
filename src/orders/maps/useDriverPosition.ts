import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { ifAnswered } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import { requestsInOrder } from '#/core/load'
import { type DriverOffer, same } from '#/core/records'
import { orderDetailsApi } from '#/orders/api'
import { readBundle } from '#/orders/details/bundle'
import type { Position } from '#/platform/types'

const everyMs = 5000

type Followed = { userID?: string; orderID: string; driverID: DriverOffer['driverID'] }

/**
 * Loads the position of an order's driver at once, after ten seconds, and from then on every five, while the customer
 * looks at the screen. It stops when the driver has delivered: the next position would be that of another customer's
 * delivery.
 */
export function useDriverPosition({ userID, orderID, driverID }: Followed) {
  const [driverLoc, setDriverLoc] = useState<Position>()
  const [isSettled, setIsSettled] = useState(!userID)
  const isFocused = useIsFocused()

  useEffect(() => {
    if (!userID || !isFocused) return
    let isOpen = true
    const requests = requestsInOrder()
    let refusal: string | undefined

    /** Asks for the position only while the driver still has to deliver this order. */
    const askForPosition = async () => {
      const order = await ifAnswered(orderDetailsApi.shareOrderDetails({ orderID }))
      if (!order?.success || !isOpen) return undefined
      const isDriving = readBundle(order.success).offers.some(
        (offer) => same(offer.driverID, driverID) && offer.status !== 'completed',
      )
      if (isDriving) return ifAnswered(orderDetailsApi.getDriverCurrentLocationForUser({ userID, driverID }))
      stop()
      return undefined
    }

    const getDriverCurrentLocation = async () => {
      const isNewest = requests.begin()
      const reply = await askForPosition()
      // Answers that are late or missing neither delay the next ones nor remove the truck.
      if (!isOpen || !isNewest()) return
      setIsSettled(true)
      // A repeated refusal is shown once.
      if (reply && !reply.success && reply.error !== refusal) showError(reply.error)
      refusal = reply?.error
      const [longitude, latitude] = reply?.success?.coordinates ?? []
      if (latitude === undefined || longitude === undefined) return
      // Keeps the same record for a truck that stands still, so that its road is not loaded again.
      setDriverLoc((known) =>
        known?.latitude === latitude && known.longitude === longitude ? known : { latitude, longitude },
      )
    }

    let clock: ReturnType<typeof setInterval>
    const startClock = () => {
      clock = setInterval(getDriverCurrentLocation, everyMs)
    }
    const start = setTimeout(startClock, everyMs)
    const stop = () => {
      clearTimeout(start)
      clearInterval(clock)
    }
    void getDriverCurrentLocation()
    return () => {
      isOpen = false
      stop()
    }
  }, [userID, orderID, driverID, isFocused])

  /** `isSettled` is true once the first request has ended, with a position or without one. */
  return { driverLoc, isSettled }
}
