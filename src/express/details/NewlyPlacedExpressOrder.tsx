import { useParams } from '#/core/navigation'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { useSharedShipment } from '#/express/details/useSharedShipment'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'

/** What follows on the placement of a shipment. */
export default function NewlyPlacedExpressOrder() {
  const { orderID } = useParams('NewlyPlacedExpressOrder')
  const { bundle, isGone } = useSharedShipment(orderID)
  return (
    <Screen style={{ gap: 8 }}>
      <Loaded from={bundle} failed={isGone && <OrderIsGone orderID={orderID} />}>
        {({ order, ...drivers }) => order && <PlacedShipment order={order} drivers={drivers} isNew />}
      </Loaded>
    </Screen>
  )
}
