import { useOpenRoute, useParams } from '#/core/navigation'
import type { DriverOffer } from '#/core/records'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { HelpLink, InvoiceLink, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { type OrderBundle, progressOf } from '#/orders/details/bundle'
import { ContactNumbers } from '#/orders/details/ContactNumbers'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { DriverButtons } from '#/orders/details/DriverButtons'
import { DriverCard } from '#/orders/details/DriverCard'
import { DriverDocuments } from '#/orders/details/DriverDocuments'
import { OrderTracking } from '#/orders/details/OrderTracking'
import { useBundle } from '#/orders/details/useBundle'
import { useDriverMap } from '#/orders/details/useDriverMap'
import { isRightToLeft } from '#/platform/direction'
import { IconButton } from '#/ui/IconButton'
import { colors } from '#/ui/theme'

/** An order that is under way: its drivers, what they were told, and where they are. */
export default function CurrentOrderDetailsScreen() {
  const { orderID } = useParams('CurrentOrderDetailsScreen')
  const bundle = useBundle(orderID, () =>
    orderDetailsApi.specificCurrentOrderOfSpecificUser({ userID: customerID(), orderID }),
  )
  return (
    <DetailsPage from={bundle} order={bundle.data?.order}>
      {({ order, offers, progress }) => (
        <>
          {order && (
            <>
              <RouteBlock order={order} />
              {!order.tripID && <InvoiceLink order={order} />}
              <DriverDocuments order={order} onSent={bundle.reload} most={3} />
              <TruckCard order={order} isPaid={!!order.tripID} />
              <WorkersCard order={order} />
            </>
          )}
          {offers.map((offer) => (
            <Driver key={offer.tripCode} offer={offer} order={order} offers={offers} progress={progress} />
          ))}
          <HelpLink />
          {order && order.status !== 'completed' && <ContactNumbers order={order} />}
        </>
      )}
    </DetailsPage>
  )
}

type DriverProps = OrderBundle & { offer: DriverOffer }

function Driver({ offer, order, offers, progress }: DriverProps) {
  const openRoute = useOpenRoute()
  const { driverID, orderID, tripCode, status, totalDriverAmount } = offer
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

  const amount = [t('SR'), totalDriverAmount || '']
  return (
    <DriverCard
      offer={offer}
      hasCall
      end={
        !isOver && (
          <IconButton icon="support-agent" label={t('Need_help')} color={colors.PRIMARY_GREEN} onPress={openHelp} />
        )
      }
      onTrack={openMap}
    >
      <OrderTracking
        pickUp={own?.pickupPoints ?? null}
        delivery={own?.deliveryPoints ?? null}
        targetLocation={order?.targetLocation}
        orderStatus={status}
        tripStatus={status}
        trip={{ driverID, orderID, tripCode }}
      />
      <DriverButtons
        progress={own}
        title={t('Live_Updates')}
        amount={order?.tripID ? undefined : (isRightToLeft() ? amount.reverse() : amount).join(' ')}
      />
    </DriverCard>
  )
}
