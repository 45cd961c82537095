import { customerID } from '#/core/session'
import { orderDetailsApi } from '#/orders/api'
import { CompletedOrder } from '#/orders/details/CompleteOrderDetailsScreen'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { useBundle } from '#/orders/details/useBundle'

/** Reads one of the customer's orders that is no longer open. A cancelled order gives an empty list. */
export async function getEndedOrder(orderID: string) {
  const reply = await orderDetailsApi.specificCompletedOrderOfSpecificUser({ userID: customerID(), orderID })
  return reply.success ? reply : { success: [] }
}

/** Replaces the page of an open order once it has ended. After a delivery the customer can rate the drivers here. */
export const EndedOrder = ({ orderID }: { orderID: string }) => (
  <DetailsPage from={useBundle(orderID, () => getEndedOrder(orderID))} order={{ orderID }}>
    {(bundle) =>
      bundle.order?.status === 'completed' ? <CompletedOrder {...bundle} /> : <OrderIsGone orderID={orderID} />
    }
  </DetailsPage>
)
