import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { orderDetailsApi } from '#/orders/api'
import { useOrderNews } from '#/orders/details/useOrderNews'
import { useOwnOrder } from '#/orders/details/useOwnOrder'

/** An order that waits for its drivers, and the drivers who have accepted. They stay visible after the delivery. */
export function useRequestedOrder(orderID: string) {
  const getOrderDetails = () => orderDetailsApi.requestedOrderOfSpecificUser({ userID: customerID(), orderID })
  const { data, ...loading } = useLoad(getOrderDetails, { of: orderID, onReturn: true })
  useOrderNews(orderID, loading.reload)
  return { record: { ...loading, data: data?.[0] }, drivers: useOwnOrder(orderID).data }
}
