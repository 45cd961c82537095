import { View } from 'react-native'
import { useOpenRoute, useParams } from '#/core/navigation'
import { useLoad } from '#/core/screen'
import { t } from '#/core/translations'
import { HelpLink, PlacedCard, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { lacksDrivers } from '#/orders/details/bundle'
import { ContactNumbers } from '#/orders/details/ContactNumbers'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { DriverDocuments } from '#/orders/details/DriverDocuments'
import { EndedOrder } from '#/orders/details/EndedOrder'
import { OwnDriver } from '#/orders/details/OwnDriver'
import { useOwnOrder } from '#/orders/details/useOwnOrder'
import { type TripOrderRecord, tripsApi } from '#/trips/api'
import { useDriverStart } from '#/trips/booking/useDriverStart'
import { FullButton } from '#/ui/FullButton'
import { Rows } from '#/ui/list/Rows'

/** The trip that was just placed, with the forms for what its drivers need to know. */
export default function NewlyPlacedTripOrder() {
  const { orderID, tripID, userID, numberPopUp, tripDetails } = useParams('NewlyPlacedTripOrder')
  const openRoute = useOpenRoute()
  const answer = useLoad<TripOrderRecord | 'gone'>(
    async () => {
      const reply = await tripsApi.getTripOrderDetails({ userID, orderID, tripID })
      // If the service refuses, the order is no longer open. A later answer may bring it back.
      return reply.success ? reply : { success: 'gone' }
    },
    { of: orderID, onReturn: true },
  )
  const isGone = answer.data === 'gone'
  const trip = { ...answer, data: answer.data === 'gone' ? undefined : answer.data }
  useDriverStart(orderID, trip.reload)
  const { order: latest, offers = [], progress = [] } = useOwnOrder(orderID).data ?? {}
  const isDelivered = latest?.status === 'completed'

  if (isGone || latest?.cancel) return <EndedOrder orderID={orderID} />
  return (
    <DetailsPage
      from={trip}
      order={{ orderID }}
      footer={
        trip.data && (
          <FullButton
            text={t('Request_New_Order')}
            disabled={!(tripDetails.balance > 0)}
            onPress={() => openRoute('TripsHomeScreen', { tripDetails })}
          />
        )
      }
    >
      {(record) => {
        const order = withTruckNames(record)
        return (
          <Rows>
            <View style={{ gap: 12 }}>
              {lacksDrivers(order, offers) && (
                <PlacedCard text={t('Order_Placed_Successfully_Request_has_been_sent_to_Drivers')} />
              )}
              {!isDelivered && <DriverDocuments order={order} onSent={trip.reload} isComment />}
              <RouteBlock order={order} />
              <TruckCard order={order} />
              <WorkersCard order={order} />
            </View>
            {offers.map((offer) => (
              <OwnDriver key={offer.tripCode} offer={offer} order={order} offers={offers} progress={progress} />
            ))}
            <HelpLink />
            {!isDelivered && (
              <ContactNumbers
                order={order}
                isPopUp={numberPopUp === true}
                save={(numbers) => tripsApi.addMobileNumberInMonthlyTripsOrders({ ...numbers, tripID: record.tripID })}
              />
            )}
          </Rows>
        )
      }}
    </DetailsPage>
  )
}

/** Adds the names of the truck under the fields that orders use. */
const withTruckNames = (record: TripOrderRecord) => ({
  ...record,
  truckSizeAr: record.truckSizeArabic,
  truckSizeUrdu: record.truckSizeeUrdu,
  truckTypeAr: record.truckTypeArabic,
})
