import { useState } from 'react'
import { useHandlers } from '#/core/screen'
import { useBusy } from '#/core/useBusy'
import { cancelDrivers, type ShortOrder } from '#/orders/cancelDrivers'

/** So long after a change a finger still means what stood there before. */
const stillMs = 1000

/**
 * An order that is cancelled leaves its list, and the next one moves under the finger. One is cancelled at a time, and
 * nothing else until the list has stood still for a moment.
 */
export function useCancelDrivers() {
  const [isCancelling, run] = useBusy()
  const [orderID, setOrderID] = useState<string>()
  const { onCancel } = useHandlers({
    onCancel: (order: ShortOrder) =>
      run(async () => {
        setOrderID(order.orderID)
        await cancelDrivers(order)
        await new Promise((resolve) => setTimeout(resolve, stillMs))
      }),
  })
  return { cancelled: isCancelling ? orderID : undefined, onCancel }
}
