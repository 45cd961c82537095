import { useParams } from '#/core/navigation'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { useOwnOrder } from '#/orders/details/useOwnOrder'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'

/** Opens right after a shipment was placed. */
export default function NewlyPlacedExpressOrder() {
  const { orderID } = useParams('NewlyPlacedExpressOrder')
  return (
    <Screen style={{ gap: 8 }}>
      <Loaded from={useOwnOrder(orderID)}>
        {({ order, ...drivers }) =>
          !order || order.cancel ? (
            <OrderIsGone orderID={orderID} />
          ) : (
            <PlacedShipment order={order} drivers={drivers} isNew />
          )
        }
      </Loaded>
    </Screen>
  )
}
