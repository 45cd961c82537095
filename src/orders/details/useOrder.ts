import type { ApiReply } from '#/core/client'
import type { DetailsReply, OrderRecord } from '#/core/records'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { orderDetailsApi, ordersApi } from '#/orders/api'
import { hasNothing, type OrderBundle, readBundle } from '#/orders/details/bundle'
import { useOrderNews } from '#/orders/details/useOrderNews'

type Names = { userID: string; orderID: string }
type Ask = (names: Names) => Promise<ApiReply<DetailsReply<OrderRecord | OrderRecord[]>>>

/** Reads an order that is requested or current, which everybody can who knows its number. */
export const askOpen: Ask = ({ orderID }) => orderDetailsApi.shareOrderDetails({ orderID })

/** Adds the drivers to an order that comes without them. */
export async function withDrivers(
  { orderID }: Names,
  asked: Promise<ApiReply<OrderRecord | OrderRecord[]>>,
): ReturnType<Ask> {
  const [order, drivers] = await Promise.all([asked, orderDetailsApi.shareOrderDetails({ orderID })])
  return order.success ? { success: [{ orderDetails: order.success }, ...(drivers.success ?? [])] } : order
}

export const askRequested: Ask = (names) => withDrivers(names, orderDetailsApi.requestedOrderOfSpecificUser(names))

/**
 * Reads one of the customer's orders with its drivers: when its page opens, when the customer or the connection comes
 * back, and at each live event about the order.
 *
 * `ask` reads the order from the list in which the page expects it. The services refuse this once the order has moved on
 * to another list, where it is then looked for. A cancelled order gives an empty bundle.
 */
export function useOrder(orderID: string, ask: Ask) {
  const findOrder = async (): Promise<ApiReply<OrderBundle>> => {
    const names = { userID: customerID(), orderID }
    let refusal = ''
    for (const read of new Set([ask, askOpen, orderDetailsApi.specificCompletedOrderOfSpecificUser])) {
      const { success = [], error = '' } = await read(names)
      const found = readBundle(success)
      if (!hasNothing(found)) return { success: found }
      refusal ||= error
    }
    const cancelled = await ordersApi.detailsOfCancelledOrder(names)
    return cancelled.success ? { success: readBundle([]) } : { error: refusal }
  }
  const order = useLoad(findOrder, { of: orderID, onReturn: true })
  useOrderNews(orderID, order.catchUp)
  return order
}
