/*
 * Chooses between a waiting picture and the driver's records, depending on whether a pick-up point
 * has been recorded. The route parameters bring all the data, so nothing is loaded here. The stops
 * are sorted once, and the same list feeds the cards and the timeline, while the map reads the
 * whole order instead.
 */
import truck from '#/assets/images/Order/delivery.png'
import { useParams } from '#/core/navigation'
import { t, tText } from '#/core/translations'
import { Divider } from '#/orders/OrderCard'
import { OrderRouteMap } from '#/orders/updates/OrderRouteMap'
import { PhotoGrid } from '#/orders/updates/PhotoGrid'
import { photosOf, stopsOf, timelineOf } from '#/orders/updates/progress'
import { StopCard } from '#/orders/updates/StopCard'
import { Timeline } from '#/orders/updates/Timeline'
import { Card } from '#/ui/Card'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** What one driver has recorded: photos, names and signatures. After the trip also its times and its route. */
export default function OrderUpdateScreen() {
  // isCompleted alone brings the timeline, but the route also needs orderDetails.
  const { name, pickUp, delivery, isCompleted, acceptedDate, orderDetails } = useParams('OrderUpdateScreen')
  // Only the first entry is read. A missing or empty list gives undefined, and then the waiting
  // picture replaces everything, including any stops.
  const pickup = pickUp?.[0]?.pickupPoint
  // Gives an empty list when there is no delivery yet. The order matters further down, because
  // timelineOf labels the last stop as completed.
  const stops = stopsOf(delivery)

  // The pick-up card depends on imagePaths being there, not on a photo in it, so an empty record
  // still shows the heading.
  return (
    <Screen title={tText(name)} style={{ gap: 12, paddingHorizontal: 12 }}>
      {pickup ? (
        <>
          {pickup.imagePaths && (
            <Card style={{ gap: 8, padding: 12 }}>
              <Text variant="heading">{t('Pickup')}</Text>
              <Divider />
              <PhotoGrid photos={photosOf(pickup)} />
            </Card>
          )}
          {stops.map((stop) => (
            <StopCard key={stop.number} stop={stop} />
          ))}
          {isCompleted && <Timeline lines={timelineOf(acceptedDate, pickup, stops)} />}
          {isCompleted && orderDetails && <OrderRouteMap order={orderDetails} />}
        </>
      ) : (
        <PageState picture={truck} text={t('Driver_is_on_his_way_to_pick_your_goods')} />
      )}
    </Screen>
  )
}
