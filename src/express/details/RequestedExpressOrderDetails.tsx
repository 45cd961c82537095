import { useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { useSharedShipment } from '#/express/details/useSharedShipment'
import { orderDetailsApi } from '#/orders/api'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { isOver } from '#/orders/record'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'

/** A shipment among the requested orders. */
export default function RequestedExpressOrderDetails() {
  const { orderID } = useParams('RequestedExpressOrderDetails')
  const getOrderDetails = () => orderDetailsApi.requestedOrderOfSpecificUser({ userID: customerID(), orderID })
  const orders = useLoad(getOrderDetails, { of: orderID, onReturn: true })
  const [order] = orders.data ?? []
  const { bundle } = useSharedShipment(orderID)
  const hasEnded = order && isOver(order)
  return (
    <Screen header={<HeaderBackBtn title={`${t('order')} # ${orderID}`} look="borderless" />} style={{ gap: 8 }}>
      <Loaded
        from={{ ...orders, data: hasEnded ? undefined : order }}
        failed={hasEnded && <OrderIsGone orderID={orderID} />}
      >
        {(order) => <PlacedShipment order={order} drivers={bundle.data} />}
      </Loaded>
    </Screen>
  )
}
