import type { DriverOffer } from '#/core/records'
import { t } from '#/core/translations'
import { ExpressOrderStatus } from '#/express/details/ExpressOrderStatus'
import { type OrderBundle, progressOf } from '#/orders/details/bundle'
import { DriverButtons } from '#/orders/details/DriverButtons'
import { DriverCard } from '#/orders/details/DriverCard'
import { useDriverMap } from '#/orders/details/useDriverMap'

type ShipmentDriverProps = Omit<OrderBundle, 'offers'> & { offer: DriverOffer; isLive: boolean }

/** A driver of a shipment, and how far the delivery is. */
export function ShipmentDriver({ offer, order, progress, isLive }: ShipmentDriverProps) {
  const own = progressOf(offer, progress)
  const openMap = useDriverMap({ order, progress, offer, isLive })
  return (
    <DriverCard offer={offer} onTrack={openMap}>
      <ExpressOrderStatus pickUp={own?.pickupPoints} orderStatus={offer.status} />
      <DriverButtons driverName={offer.driverName} progress={own} text={t('Details')} title={t('Live_Updates')} />
    </DriverCard>
  )
}
