import { useOpenRoute } from '#/core/navigation'
import type { DriverOffer } from '#/core/records'
import { t } from '#/core/translations'
import { type OrderBundle, progressOf } from '#/orders/details/bundle'
import { DriverCard } from '#/orders/details/DriverCard'
import { OrderTracking } from '#/orders/details/OrderTracking'
import { useDriverMap } from '#/orders/details/useDriverMap'
import { FullButton } from '#/ui/FullButton'

type FinishedDriverProps = Omit<OrderBundle, 'offers'> & {
  offer: DriverOffer
  /** Shows the customer's rating, or asks for one. */
  isRated?: boolean
}

/** A driver whose trip has ended, with the steps of the trip and what was recorded. */
export function FinishedDriver({ offer, order, progress, isRated = false }: FinishedDriverProps) {
  const openRoute = useOpenRoute()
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
        offer={offer}
        isRated={isRated}
      />
      <FullButton
        outline
        text={t('Details')}
        about={offer.driverName}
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
