import { useRoute } from '@react-navigation/native'
import { View } from 'react-native'
import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { OrderBoxes } from '#/express/details/OrderBoxes'
import { ScheduleCard } from '#/express/details/ScheduleCard'
import { ShipmentDriver } from '#/express/details/ShipmentDriver'
import { orderDetailsApi } from '#/orders/api'
import { HelpLink, InvoiceLink, RouteBlock } from '#/orders/details/blocks'
import { LoadedOrder } from '#/orders/details/LoadedOrder'
import { useOrder } from '#/orders/details/useOrder'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** The three pages that this screen serves, and what each one requests. */
const pages = {
  CurrentExpressOrderDetails: orderDetailsApi.specificCurrentOrderOfSpecificUser,
  CompletedExpressOrderDetails: orderDetailsApi.specificCompletedOrderOfSpecificUser,
  /** Opened from a company's statement. A colleague may have placed the order, so the link to the help is left out. */
  ExpressOrderSummaryScreen: orderDetailsApi.detailsOfSpecificCompletedOrderOfACompany,
}
type PageName = keyof typeof pages

/** A shipment that has a driver, or has been delivered. */
export default function ExpressOrderDetails() {
  const { orderID } = useParams<PageName>(
    'CurrentExpressOrderDetails',
    'CompletedExpressOrderDetails',
    'ExpressOrderSummaryScreen',
  )
  const page = useRoute().name as PageName
  const isSummary = page === 'ExpressOrderSummaryScreen'
  const shipment = useOrder(orderID, pages[page])
  const isCompleted = page !== 'CurrentExpressOrderDetails' || shipment.data?.order?.status === 'completed'
  const number = <Text ltr variant="label">{`# ${orderID}`}</Text>
  return (
    <Screen header={<HeaderBackBtn title={t('order_details')} look="borderless" end={number} />} style={{ gap: 8 }}>
      <LoadedOrder from={shipment} orderID={orderID}>
        {({ order, offers, progress }) => (
          <>
            {order && (
              <View style={{ gap: 8 }}>
                <RouteBlock order={order} />
                <InvoiceLink order={order} canSave={isCompleted} />
                <ScheduleCard {...order} />
                <OrderBoxes boxes={order.size} />
              </View>
            )}
            {(order || isSummary) &&
              offers.map((offer) => (
                <ShipmentDriver
                  key={offer.tripCode}
                  offer={offer}
                  order={order}
                  progress={progress}
                  isLive={!isCompleted && offer.status !== 'completed'}
                />
              ))}
            {order && !isSummary && <HelpLink />}
          </>
        )}
      </LoadedOrder>
    </Screen>
  )
}
