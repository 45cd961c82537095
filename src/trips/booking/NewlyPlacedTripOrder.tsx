import { View } from 'react-native'
import type { ApiReply } from '#/core/client'
import { useOpenRoute, useParams } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { t } from '#/core/translations'
import { HelpLink, PlacedCard, RouteBlock, TruckCard, WorkersCard } from '#/orders/details/blocks'
import { ContactNumbers } from '#/orders/details/ContactNumbers'
import { DetailsPage } from '#/orders/details/DetailsPage'
import { DriverDocuments } from '#/orders/details/DriverDocuments'
import { orderAlone, useOrder } from '#/orders/details/useOrder'
import { tripsApi } from '#/trips/api'
import { FullButton } from '#/ui/FullButton'

/** The trip that was just placed, with the forms for what its drivers need to know. */
export default function NewlyPlacedTripOrder() {
  const { orderID, tripID, userID, numberPopUp, tripDetails } = useParams('NewlyPlacedTripOrder')
  const openRoute = useOpenRoute()
  const trip = useOrder(orderID, () => orderAlone(getTripOrder({ userID, orderID, tripID })))
  return (
    <DetailsPage
      isNew
      from={trip}
      orderID={orderID}
      footer={
        trip.data?.order && (
          <FullButton text={t('Request_New_Order')} onPress={() => openRoute('TripsHomeScreen', { tripDetails })} />
        )
      }
    >
      {({ order }) =>
        order && (
          <>
            <View style={{ gap: 12 }}>
              <PlacedCard text={t('Order_Placed_Successfully_Request_has_been_sent_to_Drivers')} />
              <DriverDocuments order={order} reload={trip.catchUp} isComment />
              <RouteBlock order={order} />
              <TruckCard order={order} />
              <WorkersCard order={order} />
            </View>
            <HelpLink />
            <ContactNumbers
              order={order}
              isPopUp={numberPopUp === true}
              save={(numbers) => tripsApi.addMobileNumberInMonthlyTripsOrders({ ...numbers, tripID })}
            />
          </>
        )
      }
    </DetailsPage>
  )
}

/** Reads a trip, and puts the names of its truck under the fields that orders use. */
async function getTripOrder(names: Parameters<typeof tripsApi.getTripOrderDetails>[0]): Promise<ApiReply<OrderRecord>> {
  const reply = await tripsApi.getTripOrderDetails(names)
  if (!reply.success) return reply
  const { truckSizeArabic: truckSizeAr, truckSizeeUrdu: truckSizeUrdu, truckTypeArabic: truckTypeAr } = reply.success
  return { success: { ...reply.success, truckSizeAr, truckSizeUrdu, truckTypeAr } }
}
