import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { askRequested, useOrder } from '#/orders/details/useOrder'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Screen } from '#/ui/Screen'

/** A shipment from the list of requested orders. */
export default function RequestedExpressOrderDetails() {
  const { orderID } = useParams('RequestedExpressOrderDetails')
  return (
    <Screen header={<HeaderBackBtn title={`${t('order')} # ${orderID}`} look="borderless" />} style={{ gap: 8 }}>
      <PlacedShipment orderID={orderID} from={useOrder(orderID, askRequested)} />
    </Screen>
  )
}
