import { useRoute } from '@react-navigation/native'
import { useParams } from '#/core/navigation'
import type { DriverOffer } from '#/core/records'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { ExpressOrderStatus } from '#/express/details/ExpressOrderStatus'
import { OrderBoxes } from '#/express/details/OrderBoxes'
import { ScheduleCard } from '#/express/details/ScheduleCard'
import { orderDetailsApi } from '#/orders/api'
import { HelpLink, InvoiceLink, RouteBlock } from '#/orders/details/blocks'
import { type OrderBundle, progressOf } from '#/orders/details/bundle'
import { DriverButtons } from '#/orders/details/DriverButtons'
import { DriverCard } from '#/orders/details/DriverCard'
import { useBundle } from '#/orders/details/useBundle'
import { useDriverMap } from '#/orders/details/useDriverMap'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Loaded } from '#/ui/Loaded'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** What the three pages of a shipment with drivers ask, and how they differ. */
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
  /** Of a colleague too: a company reads its statements here, and needs no help with them. */
  ExpressOrderSummaryScreen: {
    ask: orderDetailsApi.detailsOfSpecificCompletedOrderOfACompany,
    isCompleted: true,
    isSummary: true,
  },
}
type PageName = keyof typeof pages

/** A shipment on its way, or at its end. */
export default function ExpressOrderDetails() {
  const { orderID } = useParams<PageName>(
    'CurrentExpressOrderDetails',
    'CompletedExpressOrderDetails',
    'ExpressOrderSummaryScreen',
  )
  const { ask, isCompleted, isSummary } = pages[useRoute().name as PageName]
  const bundle = useBundle(orderID, () => ask({ userID: customerID(), orderID }))
  const number = <Text variant="label">{`# ${orderID}`}</Text>
  return (
    <Screen header={<HeaderBackBtn title={t('order_details')} look="borderless" end={number} />} style={{ gap: 8 }}>
      <Loaded from={bundle}>
        {({ order, offers, progress }) => (
          <>
            {order && (
              <>
                <RouteBlock order={order} />
                <InvoiceLink order={order} canSave={isCompleted} />
                <ScheduleCard {...order} />
                <OrderBoxes boxes={order.size} />
              </>
            )}
            {(order || isSummary) &&
              offers.map((offer) => (
                <Driver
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
      </Loaded>
    </Screen>
  )
}

type DriverProps = Omit<OrderBundle, 'offers'> & { offer: DriverOffer; isLive: boolean }

function Driver({ offer, order, progress, isLive }: DriverProps) {
  const own = progressOf(offer, progress)
  const openMap = useDriverMap({ order, progress, offer, isLive })
  return (
    <DriverCard offer={offer} onTrack={openMap}>
      <ExpressOrderStatus pickUp={own?.pickupPoints} orderStatus={offer.status} />
      <DriverButtons progress={own} text={t('Details')} title={t('Live_Updates')} />
    </DriverCard>
  )
}
