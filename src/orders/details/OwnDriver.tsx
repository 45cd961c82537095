import { rounded } from '#/core/money'
import { useOpenRoute } from '#/core/navigation'
import type { DriverOffer } from '#/core/records'
import { t } from '#/core/translations'
import { type OrderBundle, progressOf } from '#/orders/details/bundle'
import { DriverButtons } from '#/orders/details/DriverButtons'
import { DriverCard } from '#/orders/details/DriverCard'
import { OrderTracking } from '#/orders/details/OrderTracking'
import { useDriverMap } from '#/orders/details/useDriverMap'
import { isRightToLeft } from '#/platform/direction'
import { IconButton } from '#/ui/IconButton'
import { nameFrom } from '#/ui/names'
import { colors } from '#/ui/theme'

type OwnDriverProps = OrderBundle & { offer: DriverOffer }

/** A driver of the customer's own order, with the buttons to call, to track, to get help and to rate. */
export function OwnDriver({ offer, order, offers, progress }: OwnDriverProps) {
  const openRoute = useOpenRoute()
  const { driverID, driverName, orderID, status, totalDriverAmount } = offer
  const isOver = status === 'completed'
  const own = progressOf(offer, progress)
  const openMap = useDriverMap({ order, progress, offer, isLive: !isOver })

  const openHelp = () =>
    openRoute('OrderHelp', {
      orderID: order?.orderID ?? orderID,
      order,
      subRoleType: 'driver',
      driverID,
      driverCount: offers.length,
    })

  const amount = [t('SR'), rounded(totalDriverAmount) || '']
  return (
    <DriverCard
      offer={offer}
      hasCall
      end={
        !isOver && (
          <IconButton
            icon="support-agent"
            label={nameFrom(t('Need_help'), driverName)}
            color={colors.PRIMARY_GREEN}
            onPress={openHelp}
          />
        )
      }
      onTrack={openMap}
    >
      <OrderTracking
        pickUp={own?.pickupPoints ?? null}
        delivery={own?.deliveryPoints ?? null}
        targetLocation={order?.targetLocation}
        orderStatus={status}
        offer={offer}
        isRated
      />
      <DriverButtons
        driverName={driverName}
        progress={own}
        title={t('Live_Updates')}
        amount={order?.tripID ? undefined : (isRightToLeft() ? amount.reverse() : amount).join(' ')}
      />
    </DriverCard>
  )
}
