import { useParams } from '#/core/navigation'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { askOpen, useOrder } from '#/orders/details/useOrder'
import { Screen } from '#/ui/Screen'

/** Opens right after a shipment was placed. */
export default function NewlyPlacedExpressOrder() {
  const { orderID } = useParams('NewlyPlacedExpressOrder')
  return (
    <Screen style={{ gap: 8 }}>
      <PlacedShipment isNew orderID={orderID} from={useOrder(orderID, askOpen)} />
    </Screen>
  )
}
