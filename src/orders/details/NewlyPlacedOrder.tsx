import { View } from 'react-native'
import { useOpenRoute, useParams } from '#/core/navigation'
import { same } from '#/core/records'
import { signedInUser } from '#/core/session'
import { t } from '#/core/translations'
import { HelpLink, InvoiceLink, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { ContactNumbers } from '#/orders/details/ContactNumbers'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { DriverNeeds } from '#/orders/details/DriverNeeds'
import { SharedDriver } from '#/orders/details/SharedDriver'
import { askOpen, useOrder } from '#/orders/details/useOrder'
import { trackFirebase } from '#/platform/analytics'
import { FullButton } from '#/ui/FullButton'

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
      isNew
      from={placed}
      orderID={orderID}
      footer={order && <FullButton text={t('Request_New_Order')} onPress={requestNewOrder} />}
    >
      {({ order, offers, progress }) =>
        order && (
          <>
            {!isDelivered && <DriverNeeds order={order} offers={offers} reload={placed.catchUp} />}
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
          </>
        )
      }
    </DetailsPage>
  )
}
