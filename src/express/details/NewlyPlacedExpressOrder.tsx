import { useParams } from '#/core/navigation'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { useOwnOrder } from '#/orders/details/useOwnOrder'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'

/** What follows on the placement of a shipment. */
export default function NewlyPlacedExpressOrder() {
  const { orderID } = useParams('NewlyPlacedExpressOrder')
  const { data, ...loading } = useOwnOrder(orderID)
  const isGone = data && (!data.order || data.order.cancel)
  return (
    <Screen style={{ gap: 8 }}>
      <Loaded
        from={{ ...loading, data: isGone ? undefined : data }}
        failed={isGone && <OrderIsGone orderID={orderID} />}
      >
        {({ order, ...drivers }) => order && <PlacedShipment order={order} drivers={drivers} isNew />}
      </Loaded>
    </Screen>
  )
}
