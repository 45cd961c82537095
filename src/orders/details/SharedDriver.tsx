import type { DriverOffer } from '#/core/records'
import { t } from '#/core/translations'
import { type OrderBundle, progressOf } from '#/orders/details/bundle'
import { DriverButtons } from '#/orders/details/DriverButtons'
import { DriverCard } from '#/orders/details/DriverCard'
import { OrderTracking } from '#/orders/details/OrderTracking'
import { useDriverMap } from '#/orders/details/useDriverMap'

type SharedDriverProps = Omit<OrderBundle, 'offers'> & { offer: DriverOffer }

/** A driver as everyone sees him who knows of the order: followed live, and not to be rated. */
export function SharedDriver({ offer, order, progress }: SharedDriverProps) {
  const own = progressOf(offer, progress)
  const openMap = useDriverMap({ order, progress, offer, isLive: true })
  // Nothing due counts as paid; an order that does not say what is due does not.
  const isPaid = order?.cash !== undefined && order.cash !== null && Number(order.cash) === 0
  return (
    <DriverCard offer={offer} hasCall onTrack={openMap}>
      <OrderTracking
        pickUp={own?.pickupPoints ?? null}
        delivery={own?.deliveryPoints ?? null}
        targetLocation={order?.targetLocation}
        orderStatus={order?.status ?? ''}
        tripStatus={offer.status}
      />
      <DriverButtons
        progress={own}
        title="Live Updates"
        amount={[...(isPaid ? [t('Paid'), t('SR')] : [t('Pay_cash_SR')]), offer.totalDriverAmount ?? ''].join(' ')}
      />
    </DriverCard>
  )
}
