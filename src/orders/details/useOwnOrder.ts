import { orderDetailsApi } from '#/orders/api'
import { getEndedOrder } from '#/orders/details/EndedOrder'
import { useBundle } from '#/orders/details/useBundle'
import { useOrderNews } from '#/orders/details/useOrderNews'

/** One of the customer's own orders with its drivers, also after the delivery. Empty for a cancelled order. */
export function useOwnOrder(orderID: string) {
  const bundle = useBundle(orderID, async () => {
    const open = await orderDetailsApi.shareOrderDetails({ orderID })
    return open.success?.length ? open : getEndedOrder(orderID)
  })
  useOrderNews(orderID, bundle.reload)
  return bundle
}
