import { orderDetailsApi } from '#/orders/api'
import { useBundle } from '#/orders/details/useBundle'

/** An order that is asked for by its number alone. The service gives it as long as it is open. */
export function useSharedOrder(orderID: string) {
  const bundle = useBundle(orderID, async () => {
    const reply = await orderDetailsApi.shareOrderDetails({ orderID })
    // A refusal says the same as an empty answer: there is no such order any more.
    return reply.success ? reply : { success: [] }
  })
  const isGone = bundle.data !== undefined && !bundle.data.order && bundle.data.offers.length === 0
  return { bundle, isGone }
}
