import { View } from 'react-native'
import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { orderDetailsApi } from '#/orders/api'
import { HelpLink, InvoiceLink, PlacedCard, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { lacksDrivers } from '#/orders/details/bundle'
import { ContactNumbers } from '#/orders/details/ContactNumbers'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { DriverDocuments } from '#/orders/details/DriverDocuments'
import { OwnDriver } from '#/orders/details/OwnDriver'
import { useOrder } from '#/orders/details/useOrder'

/** An order that is under way, with its drivers and what the customer has sent them. */
export default function CurrentOrderDetailsScreen() {
  const { orderID } = useParams('CurrentOrderDetailsScreen')
  const current = useOrder(orderID, orderDetailsApi.specificCurrentOrderOfSpecificUser)
  return (
    <DetailsPage from={current} orderID={orderID}>
      {({ order, offers, progress }) => (
        <>
          {order && (
            <View style={{ gap: 12 }}>
              {order.status !== 'completed' && lacksDrivers(order, offers) && (
                <PlacedCard text={t('Driver_data_before_or_during_loading_time')} />
              )}
              <RouteBlock order={order} />
              {!order.tripID && <InvoiceLink order={order} />}
              {/* The services take notes until the order is delivered and paid. */}
              {(order.status !== 'completed' || order.finalPaymentMode === 'PayAfterDelivery') && (
                <DriverDocuments order={order} reload={current.catchUp} most={3} />
              )}
              <TruckCard order={order} />
              <WorkersCard order={order} />
            </View>
          )}
          {offers.map((offer) => (
            <OwnDriver key={offer.tripCode} offer={offer} order={order} offers={offers} progress={progress} />
          ))}
          <HelpLink />
          {order && order.status !== 'completed' && <ContactNumbers order={order} />}
        </>
      )}
    </DetailsPage>
  )
}
