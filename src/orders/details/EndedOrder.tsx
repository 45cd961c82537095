import { customerID } from '#/core/session'
import { orderDetailsApi } from '#/orders/api'
import { CompletedOrder } from '#/orders/details/CompleteOrderDetailsScreen'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { useBundle } from '#/orders/details/useBundle'

/** An own order that is no longer open, with its drivers. One that was cancelled has nothing to show. */
export async function getEndedOrder(orderID: string) {
  const reply = await orderDetailsApi.specificCompletedOrderOfSpecificUser({ userID: customerID(), orderID })
  return reply.success ? reply : { success: [] }
}

/** In place of an open order's page once it is over: whoever has got his goods rates the drivers here. */
export const EndedOrder = ({ orderID }: { orderID: string }) => (
  <DetailsPage from={useBundle(orderID, () => getEndedOrder(orderID))} order={{ orderID }}>
    {(bundle) =>
      bundle.order?.status === 'completed' ? <CompletedOrder {...bundle} /> : <OrderIsGone orderID={orderID} />
    }
  </DetailsPage>
)
