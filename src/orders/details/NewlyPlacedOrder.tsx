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
import { EndedOrder } from '#/orders/details/EndedOrder'
import { SharedDriver } from '#/orders/details/SharedDriver'
import { useOrderNews } from '#/orders/details/useOrderNews'
import { useSharedOrder } from '#/orders/details/useSharedOrder'
import { trackFirebase } from '#/platform/analytics'
import { FullButton } from '#/ui/FullButton'
import { Rows } from '#/ui/list/Rows'
import { Notice } from '#/ui/Notice'

/** The order that was just placed, with the forms for what its drivers need to know. */
export default function NewlyPlacedOrder() {
  const { orderID, numberPopUp } = useParams('NewlyPlacedOrder')
  const openRoute = useOpenRoute()
  const { bundle, isGone } = useSharedOrder(orderID)
  useOrderNews(orderID, bundle.reload)

  const requestNewOrder = () => {
    trackFirebase('RequestNewOrder', { id: 'RequestNewOrder' })
    openRoute('HomeScreen')
  }

  if (isGone) return <EndedOrder orderID={orderID} />
  return (
    <DetailsPage
      from={bundle}
      order={{ orderID }}
      footer={bundle.data && <FullButton text={t('Request_New_Order')} onPress={requestNewOrder} />}
    >
      {({ order, offers, progress }) => (
        <Rows>
          {order && (
            <View style={{ gap: 12 }}>
              {lacksDrivers(order, offers) && <PlacedCard text={t('Driver_data_before_or_during_loading_time')} />}
              <Notice text={t('TOVRAK_is_not_responsible')} />
              <DriverDocuments order={order} onSent={bundle.reload} />
              <RouteBlock order={order} />
              <TruckCard order={order} />
              <WorkersCard order={order} />
              <InvoiceLink order={order} />
            </View>
          )}
          {offers.map((offer) => (
            <SharedDriver key={offer.tripCode} offer={offer} order={order} progress={progress} />
          ))}
          <HelpLink />
          {/* If a partner has prepared the order, the partner knows whom the drivers should call. */}
          {order && (
            <ContactNumbers order={order} isPopUp={numberPopUp === true && same(order.userID, signedInUser())} />
          )}
        </Rows>
      )}
    </DetailsPage>
  )
}
