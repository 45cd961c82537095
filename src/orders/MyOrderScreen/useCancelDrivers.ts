import { useState } from 'react'
import { useHandlers } from '#/core/screen'
import { useBusy } from '#/core/useBusy'
import { cancelDrivers, type ShortOrder } from '#/orders/cancelDrivers'

/** A cancelled order leaves the list, and the next one moves under the finger: it can be cancelled only after this pause. */
const pauseMs = 1000

/** Cancels the missing drivers of an order. Only one order can be cancelled at a time. */
export function useCancelDrivers() {
  const [isCancelling, run] = useBusy()
  const [orderID, setOrderID] = useState<string>()
  const { onCancel } = useHandlers({
    onCancel: (order: ShortOrder) =>
      run(async () => {
        setOrderID(order.orderID)
        await cancelDrivers(order)
        await new Promise((resolve) => setTimeout(resolve, pauseMs))
      }),
  })
  return { cancelled: isCancelling ? orderID : undefined, onCancel }
}
