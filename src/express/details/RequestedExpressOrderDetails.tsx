import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { useRequestedOrder } from '#/orders/details/useRequestedOrder'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'

/** A shipment from the list of requested orders. */
export default function RequestedExpressOrderDetails() {
  const { orderID } = useParams('RequestedExpressOrderDetails')
  const { record, drivers } = useRequestedOrder(orderID)
  return (
    <Screen header={<HeaderBackBtn title={`${t('order')} # ${orderID}`} look="borderless" />} style={{ gap: 8 }}>
      <Loaded from={record}>
        {(order) =>
          order.cancel ? <OrderIsGone orderID={orderID} /> : <PlacedShipment order={order} drivers={drivers} />
        }
      </Loaded>
    </Screen>
  )
}
