import { useLiveEvents } from '#/notifications/liveEvents'
import { useSharedOrder } from '#/orders/details/useSharedOrder'

/** A shipment with its drivers, who appear as they are assigned. */
export function useSharedShipment(orderID: string) {
  const shipment = useSharedOrder(orderID)
  // This piece of news names no shipment.
  useLiveEvents((event) => {
    if (event === 'PACKET_ASSIGNED_BY_ADMIN') void shipment.bundle.reload()
  })
  return shipment
}
