import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { useSharedOrder } from '#/orders/details/useSharedOrder'
import { Loaded } from '#/ui/Loaded'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'

/** What follows on the placement of a shipment. */
export default function NewlyPlacedExpressOrder() {
  const { orderID } = useParams('NewlyPlacedExpressOrder')
  const { bundle, isGone } = useSharedOrder(orderID)
  return (
    <Screen style={{ gap: 8 }}>
      <Loaded from={bundle} failed={isGone && <PageState text={t('Something_went_wrong')} />}>
        {({ order }) => order && <PlacedShipment order={order} isNew />}
      </Loaded>
    </Screen>
  )
}
