import { useRoute } from '@react-navigation/native'
import { View } from 'react-native'
import { useParams } from '#/core/navigation'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { OrderBoxes } from '#/express/details/OrderBoxes'
import { ScheduleCard } from '#/express/details/ScheduleCard'
import { ShipmentDriver } from '#/express/details/ShipmentDriver'
import { orderDetailsApi } from '#/orders/api'
import { HelpLink, InvoiceLink, RouteBlock } from '#/orders/details/blocks'
import { useBundle } from '#/orders/details/useBundle'
import { useOrderNews } from '#/orders/details/useOrderNews'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Loaded } from '#/ui/Loaded'
import { Rows } from '#/ui/list/Rows'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** The three pages that this screen serves: what each one requests, and what it shows. */
const pages = {
  CurrentExpressOrderDetails: {
    ask: orderDetailsApi.specificCurrentOrderOfSpecificUser,
    isCompleted: false,
    isSummary: false,
  },
  CompletedExpressOrderDetails: {
    ask: orderDetailsApi.specificCompletedOrderOfSpecificUser,
    isCompleted: true,
    isSummary: false,
  },
  /** Opened from a company's statement. A colleague may have placed the order, so the link to the help is left out. */
  ExpressOrderSummaryScreen: {
    ask: orderDetailsApi.detailsOfSpecificCompletedOrderOfACompany,
    isCompleted: true,
    isSummary: true,
  },
}
type PageName = keyof typeof pages

/** A shipment that has a driver, or has been delivered. */
export default function ExpressOrderDetails() {
  const { orderID } = useParams<PageName>(
    'CurrentExpressOrderDetails',
    'CompletedExpressOrderDetails',
    'ExpressOrderSummaryScreen',
  )
  const { ask, isCompleted, isSummary } = pages[useRoute().name as PageName]
  const bundle = useBundle(orderID, () => ask({ userID: customerID(), orderID }))
  useOrderNews(orderID, bundle.reload)
  const number = <Text ltr variant="label">{`# ${orderID}`}</Text>
  return (
    <Screen header={<HeaderBackBtn title={t('order_details')} look="borderless" end={number} />} style={{ gap: 8 }}>
      <Loaded from={bundle}>
        {({ order, offers, progress }) => (
          <Rows>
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
          </Rows>
        )}
      </Loaded>
    </Screen>
  )
}
