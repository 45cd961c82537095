import { useOpenRoute } from '#/core/navigation'
import type { DriverOffer } from '#/core/records'
import { signedInUser } from '#/core/session'
import { type OrderBundle, progressOf } from '#/orders/details/bundle'

type DriverMap = Omit<OrderBundle, 'offers'> & {
  offer: DriverOffer
  /** Whether the map also shows the driver's current position. */
  isLive: boolean
}

/** Returns a handler that opens the map with a driver's route, or undefined if the order is not known. */
export function useDriverMap({ order, progress, offer, isLive }: DriverMap) {
  const openRoute = useOpenRoute()
  const pickupLoc = order?.pickupLocation?.[0]
  if (!order || !pickupLoc) return undefined
  const { orderID, targetLocation: targetLoc } = order
  const route = { pickupLoc, targetLoc }
  if (!isLive) return () => openRoute('TrackInMap', route)
  const { driverID } = offer
  const deliveryInformation = progress.length > 0 && progressOf(offer, progress)
  const userID = signedInUser() ?? undefined
  return () => openRoute('CurrentOrderTrackInMap', { ...route, userID, orderID, driverID, deliveryInformation })
}
