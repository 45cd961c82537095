import { rounded } from '#/core/money'
import type { DriverOffer } from '#/core/records'
import { t } from '#/core/translations'
import { type OrderBundle, progressOf } from '#/orders/details/bundle'
import { DriverButtons } from '#/orders/details/DriverButtons'
import { DriverCard } from '#/orders/details/DriverCard'
import { OrderTracking } from '#/orders/details/OrderTracking'
import { useDriverMap } from '#/orders/details/useDriverMap'

type SharedDriverProps = Omit<OrderBundle, 'offers'> & {
  offer: DriverOffer
  /** Shows the customer's rating after the delivery, or asks for one. */
  isRated?: boolean
}

/** A driver as shown to everybody who knows the order's number. The driver can be called and tracked. */
export function SharedDriver({ offer, order, progress, isRated = false }: SharedDriverProps) {
  const own = progressOf(offer, progress)
  const openMap = useDriverMap({ order, progress, offer, isLive: true })
  // Only an amount of 0 means that the order is paid. A missing amount does not.
  const isPaid = Number(order?.cash) === 0
  return (
    <DriverCard offer={offer} hasCall onTrack={openMap}>
      <OrderTracking
        pickUp={own?.pickupPoints ?? null}
        delivery={own?.deliveryPoints ?? null}
        targetLocation={order?.targetLocation}
        orderStatus={order?.status ?? ''}
        offer={offer}
        isRated={isRated}
      />
      <DriverButtons
        driverName={offer.driverName}
        progress={own}
        title="Live Updates"
        amount={`${isPaid ? `${t('Paid')} ${t('SR')}` : t('Pay_cash_SR')} ${rounded(offer.totalDriverAmount)}`}
      />
    </DriverCard>
  )
}
