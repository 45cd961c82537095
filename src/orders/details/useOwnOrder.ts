import { orderDetailsApi } from '#/orders/api'
import { getEndedOrder } from '#/orders/details/EndedOrder'
import { useBundle } from '#/orders/details/useBundle'
import { useOrderNews } from '#/orders/details/useOrderNews'

/** An own order as it goes on. Its drivers stay in sight once they have arrived; a cancelled one has nothing to show. */
export function useOwnOrder(orderID: string) {
  const bundle = useBundle(orderID, async () => {
    const open = await orderDetailsApi.shareOrderDetails({ orderID })
    return open.success?.length ? open : getEndedOrder(orderID)
  })
  useOrderNews(orderID, bundle.reload)
  return bundle
}
