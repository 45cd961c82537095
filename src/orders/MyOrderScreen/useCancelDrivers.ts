import { useState } from 'react'
import { useHandlers } from '#/core/screen'
import { useBusy } from '#/core/useBusy'
import { cancelDrivers, type ShortOrder } from '#/orders/cancelDrivers'

/** Ignores presses for this long after the list has moved, so that a tap cannot hit the wrong order. */
const stillMs = 1000

/**
 * Cancels the missing drivers of an order. A cancelled order leaves the list, and the order below it moves into its
 * place. So only one order can be cancelled at a time, with a short pause in between.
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
