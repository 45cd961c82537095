import { useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { orderDetailsApi } from '#/orders/api'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'

/** A shipment among the requested orders. */
export default function RequestedExpressOrderDetails() {
  const { orderID } = useParams('RequestedExpressOrderDetails')
  const getOrderDetails = () => orderDetailsApi.requestedOrderOfSpecificUser({ userID: customerID(), orderID })
  const orders = useLoad(getOrderDetails, { of: orderID, onReturn: true })
  return (
    <Screen header={<HeaderBackBtn title={`${t('order')} # ${orderID}`} look="borderless" />} style={{ gap: 8 }}>
      <Loaded from={{ ...orders, data: orders.data?.[0] }}>{(order) => <PlacedShipment order={order} />}</Loaded>
    </Screen>
  )
}
