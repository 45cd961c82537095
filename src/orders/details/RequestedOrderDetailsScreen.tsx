import { View } from 'react-native'
import { useOpenRoute, useParams } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { ActualCustomer } from '#/orders/ActualCustomer'
import { HelpLink, InvoiceLink, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { ContactNumbers } from '#/orders/details/ContactNumbers'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { DriverNeeds } from '#/orders/details/DriverNeeds'
import { OwnDriver } from '#/orders/details/OwnDriver'
import { askRequested, useOrder } from '#/orders/details/useOrder'
import { Card } from '#/ui/Card'
import { FullButton } from '#/ui/FullButton'
import { Text } from '#/ui/Text'

/** An order that waits for its drivers. They are shown here once the first of them has set out. */
export default function RequestedOrderDetailsScreen() {
  const { orderID, tripDetails, numberPopUp } = useParams('RequestedOrderDetailsScreen')
  const openRoute = useOpenRoute()
  const isPartner = useProfile().registeredAs === 'partner'
  const requested = useOrder(orderID, askRequested)
  const { order } = requested.data ?? {}
  const isDelivered = order?.status === 'completed'
  const requestNewOrder = () => (tripDetails ? openRoute('TripsHomeScreen', { tripDetails }) : openRoute('HomeScreen'))

  return (
    <DetailsPage
      from={requested}
      orderID={orderID}
      // A trip that was opened from another page than its package has no such button.
      footer={
        order &&
        (tripDetails || !order.tripID) && <FullButton text={t('Request_New_Order')} onPress={requestNewOrder} />
      }
    >
      {({ order, offers, progress }) =>
        order && (
          <>
            {!isDelivered && <DriverNeeds order={order} offers={offers} reload={requested.catchUp} most={3} />}
            <View style={{ gap: 12 }}>
              <RouteBlock order={order} />
              <TruckCard order={order} />
              <WorkersCard order={order} />
              {!order.tripID && <InvoiceLink order={order} />}
            </View>
            {offers.map((offer) => (
              <OwnDriver key={offer.tripCode} offer={offer} order={order} offers={offers} progress={progress} />
            ))}
            <HelpLink />
            {!isDelivered && <ContactNumbers order={order} isPopUp={numberPopUp === true} />}
            {isPartner && (
              <Card style={{ gap: 8 }}>
                <Text variant="heading">{t('Actual_Customer_details')}</Text>
                <ActualCustomer order={order} />
              </Card>
            )}
          </>
        )
      }
    </DetailsPage>
  )
}
