import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { labelled, planText } from '#/core/language'
import { useOpenRoute, useParams } from '#/core/navigation'
import { useHandlers, useLoad } from '#/core/screen'
import { language, t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { useLiveEvents } from '#/notifications/liveEvents'
import { AgreementRow } from '#/plans/AgreementRow'
import { dialog } from '#/platform/dialog'
import { tripsApi } from '#/trips/api'
import { PackageOrderCard } from '#/trips/PackageOrderCard'
import { TripSummary } from '#/trips/TripSummary'
import { Card } from '#/ui/Card'
import { Loaded } from '#/ui/Loaded'
import { Waiting } from '#/ui/PageState'
import { Picture } from '#/ui/Picture'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** A package of trips with its agreement and its orders. */
export default function TripDetailsScreen() {
  const { tripID, tripDetails } = useParams('TripDetailsScreen')
  const { userID, selectedTruckType } = tripDetails
  const navigation = useNavigation()
  const openRoute = useOpenRoute()
  const [isOpening, run] = useBusy()
  const details = useLoad(() => tripsApi.getMonthlyTripDetails({ userID, tripID }), {
    of: tripID,
    onReturn: true,
  })
  const askAgreement = language() === 'en' ? tripsApi.monthlyTripInvoiceEnglish : tripsApi.monthlyTripInvoiceArabic

  // After a live event, an order or the number of available trips may have changed.
  useLiveEvents(() => void details.catchUp())

  const { openOrder } = useHandlers({
    /**
     * Asks for the current status of an order, and opens the page for it. The list may be out of date. A cancelled
     * order has no page: the list is loaded again and marks it.
     */
    openOrder: (orderID: string) =>
      run(async () => {
        const { success, error } = await tripsApi.getMonthlyTripOrderStatus({ userID, orderID })
        if (!navigation.isFocused()) return
        if (success?.status === 'requested') openRoute('RequestedOrderDetailsScreen', { orderID, tripDetails })
        else if (success?.status === 'current') openRoute('CurrentOrderDetailsScreen', { orderID })
        else if (success?.status === 'completed') openRoute('CompleteOrderDetailsScreen', { orderID })
        else if (success) void details.reload()
        else dialog(error || t('Something_went_wrong'))
      }),
  })

  return (
    <>
      <Screen title={t('Trip_Details')} style={{ gap: 12 }}>
        <Loaded from={details}>
          {(trips) => (
            <>
              <TripSummary trips={trips} />
              <Card style={styles.truck}>
                <Picture source={selectedTruckType?.imagePaths?.logo} width={56} height={28} turns />
                <Text color={colors.HEADING}>{planText(trips, 'truckSize')}</Text>
              </Card>
              <Card>
                <Text color={colors.HEADING}>{labelled(t('City'), planText(trips, 'city'))}</Text>
              </Card>
              <AgreementRow id={tripID} ask={() => askAgreement({ tripID })} />
              {trips.listOfOrders?.map((order) => (
                <PackageOrderCard
                  key={order.orderID}
                  order={order}
                  truckSize={planText(trips, 'truckSize')}
                  truckType={planText(trips, 'truckType')}
                  onPress={openOrder}
                />
              ))}
            </>
          )}
        </Loaded>
      </Screen>
      {/* Covers the page instead of replacing it, so that the page keeps its scroll position. */}
      {isOpening && (
        <View style={styles.opening}>
          <Waiting />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  opening: { position: 'absolute', top: 120, bottom: 0, start: 0, end: 0, backgroundColor: colors.DEFAULT_BG_COLOR },
  truck: { flexDirection: 'row', alignItems: 'center', gap: 12 },
})
