import { View } from 'react-native'
import { useOpenRoute, useParams } from '#/core/navigation'
import { same } from '#/core/records'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { HelpLink, InvoiceLink, PlacedCard, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { lacksDrivers } from '#/orders/details/bundle'
import { ContactNumbers } from '#/orders/details/ContactNumbers'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { DriverDocuments } from '#/orders/details/DriverDocuments'
import { SharedDriver } from '#/orders/details/SharedDriver'
import { askOpen, useOrder } from '#/orders/details/useOrder'
import { trackFirebase } from '#/platform/analytics'
import { FullButton } from '#/ui/FullButton'
import { Rows } from '#/ui/list/Rows'
import { Notice } from '#/ui/Notice'

/** The order that was just placed, with the forms for what its drivers need to know. */
export default function NewlyPlacedOrder() {
  const { orderID, numberPopUp } = useParams('NewlyPlacedOrder')
  const openRoute = useOpenRoute()
  const placed = useOrder(orderID, askOpen)

  const { order } = placed.data ?? {}
  const isDelivered = order?.status === 'completed'
  /** If a partner has prepared the order, the partner knows whom the drivers should call. */
  const isPopUp = numberPopUp === true && same(order?.userID, signedInUser())

  const requestNewOrder = () => {
    trackFirebase('RequestNewOrder', { id: 'RequestNewOrder' })
    openRoute('HomeScreen')
  }

  return (
    <DetailsPage
      from={placed}
      orderID={orderID}
      footer={order && <FullButton text={t('Request_New_Order')} onPress={requestNewOrder} />}
    >
      {({ order, offers, progress }) =>
        order && (
          <Rows>
            {!isDelivered && (
              <View style={{ gap: 12 }}>
                {lacksDrivers(order, offers) && <PlacedCard text={t('Driver_data_before_or_during_loading_time')} />}
                <Notice text={t('TOVRAK_is_not_responsible')} />
                <DriverDocuments order={order} onSent={placed.catchUp} />
              </View>
            )}
            <View style={{ gap: 12 }}>
              <RouteBlock order={order} />
              <TruckCard order={order} />
              <WorkersCard order={order} />
              <InvoiceLink order={order} />
            </View>
            {offers.map((offer) => (
              <SharedDriver key={offer.tripCode} isRated offer={offer} order={order} progress={progress} />
            ))}
            <HelpLink />
            {!isDelivered && <ContactNumbers order={order} isPopUp={isPopUp} />}
          </Rows>
        )
      }
    </DetailsPage>
  )
}
