import { useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { orderDetailsApi } from '#/orders/api'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { useOrderNews } from '#/orders/details/useOrderNews'
import { useOwnOrder } from '#/orders/details/useOwnOrder'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'

/** A shipment among the requested orders. */
export default function RequestedExpressOrderDetails() {
  const { orderID } = useParams('RequestedExpressOrderDetails')
  const getOrderDetails = () => orderDetailsApi.requestedOrderOfSpecificUser({ userID: customerID(), orderID })
  const orders = useLoad(getOrderDetails, { of: orderID, onReturn: true })
  const [order] = orders.data ?? []
  const drivers = useOwnOrder(orderID).data
  useOrderNews(orderID, orders.reload)
  return (
    <Screen header={<HeaderBackBtn title={`${t('order')} # ${orderID}`} look="borderless" />} style={{ gap: 8 }}>
      <Loaded
        from={{ ...orders, data: order?.cancel ? undefined : order }}
        failed={order?.cancel && <OrderIsGone orderID={orderID} />}
      >
        {(order) => <PlacedShipment order={order} drivers={drivers} />}
      </Loaded>
    </Screen>
  )
}
