import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { PlacedShipment } from '#/express/details/PlacedShipment'
import { useSharedShipment } from '#/express/details/useSharedShipment'
import { Loaded } from '#/ui/Loaded'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'

/** What follows on the placement of a shipment. */
export default function NewlyPlacedExpressOrder() {
  const { orderID } = useParams('NewlyPlacedExpressOrder')
  const { bundle, isGone } = useSharedShipment(orderID)
  return (
    <Screen style={{ gap: 8 }}>
      <Loaded from={bundle} failed={isGone && <PageState text={t('Something_went_wrong')} />}>
        {({ order, ...drivers }) => order && <PlacedShipment order={order} drivers={drivers} isNew />}
      </Loaded>
    </Screen>
  )
}
