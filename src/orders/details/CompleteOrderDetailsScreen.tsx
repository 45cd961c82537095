import { useOpenRoute, useParams } from '#/core/navigation'
import type { DriverOffer } from '#/core/records'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { HelpLink, InvoiceLink, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { type OrderBundle, progressOf } from '#/orders/details/bundle'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { DriverCard } from '#/orders/details/DriverCard'
import { OrderTracking } from '#/orders/details/OrderTracking'
import { useBundle } from '#/orders/details/useBundle'
import { useDriverMap } from '#/orders/details/useDriverMap'
import { FullButton } from '#/ui/FullButton'

/** A finished order: who drove it, what he left behind, and the way to rate him. */
export default function CompleteOrderDetailsScreen() {
  const { orderID } = useParams('CompleteOrderDetailsScreen')
  const userID = signedInUser() ?? ''
  const bundle = useBundle(orderID, () => orderDetailsApi.specificCompletedOrderOfSpecificUser({ userID, orderID }))
  return (
    <DetailsPage from={bundle} order={bundle.data?.order}>
      {({ order, offers, progress }) => (
        <>
          {order && (
            <>
              <RouteBlock order={order} />
              {!order.tripID && <InvoiceLink order={order} completedDate={order.completedDate ?? ''} />}
              <TruckCard order={order} isPaid={!!order.tripID} />
              <WorkersCard order={order} />
            </>
          )}
          {offers.map((offer) => (
            <Driver key={offer.tripCode} offer={offer} order={order} progress={progress} />
          ))}
          <HelpLink />
        </>
      )}
    </DetailsPage>
  )
}

type DriverProps = Omit<OrderBundle, 'offers'> & { offer: DriverOffer }

function Driver({ offer, order, progress }: DriverProps) {
  const openRoute = useOpenRoute()
  const { driverID, orderID, tripCode } = offer
  const own = progressOf(offer, progress)
  const [pickUp, delivery] = [own?.pickupPoints ?? null, own?.deliveryPoints ?? null]
  const openMap = useDriverMap({ order, progress, offer, isLive: false })
  return (
    <DriverCard offer={offer} onTrack={openMap}>
      <OrderTracking
        pickUp={pickUp}
        delivery={delivery}
        targetLocation={order?.targetLocation}
        orderStatus={order?.status ?? ''}
        tripStatus={offer.status}
        trip={{ userID: signedInUser() ?? '', driverID, orderID, tripCode }}
      />
      <FullButton
        outline
        text={t('Details')}
        onPress={() =>
          openRoute('OrderUpdateScreen', {
            name: t('Details'),
            pickUp,
            delivery,
            isCompleted: true,
            acceptedDate: offer.date,
            orderDetails: order,
          })
        }
      />
    </DriverCard>
  )
}
