import { orderDetailsApi } from '#/orders/api'
import { useBundle } from '#/orders/details/useBundle'

/** Reads an order by its number alone, which the service only allows while the order is open. */
export function useSharedOrder(orderID: string) {
  const bundle = useBundle(orderID, async () => {
    const reply = await orderDetailsApi.shareOrderDetails({ orderID })
    // A refusal means the same as an empty answer: the order is no longer open.
    return reply.success ? reply : { success: [] }
  })
  const isGone = bundle.data !== undefined && !bundle.data.order && bundle.data.offers.length === 0
  return { bundle, isGone }
}
