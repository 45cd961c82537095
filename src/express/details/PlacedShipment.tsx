import { View } from 'react-native'
import type { Loading } from '#/core/screen'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { ShipmentPDFDownloader } from '#/documents/ShipmentPDFDownloader'
import { consigneeRules, newConsigneeRules } from '#/express/consignee'
import { ConsigneeCard } from '#/express/details/ConsigneeCard'
import { OrderBoxes } from '#/express/details/OrderBoxes'
import { ScheduleCard } from '#/express/details/ScheduleCard'
import { ShipmentDriver } from '#/express/details/ShipmentDriver'
import { HelpLink, InvoiceLink, PlacedCard, RouteBlock } from '#/orders/details/blocks'
import type { OrderBundle } from '#/orders/details/bundle'
import { LoadedOrder } from '#/orders/details/LoadedOrder'

type PlacedShipmentProps = {
  orderID: string
  from: Loading<OrderBundle>
  /** Whether it was placed a moment ago. The pick-up time is then left out, as the customer has just chosen it. */
  isNew?: boolean
}

/** A placed shipment, with its driver once one is found. */
export function PlacedShipment({ orderID, from, isNew = false }: PlacedShipmentProps) {
  const profile = useProfile()
  return (
    <LoadedOrder from={from} orderID={orderID} isNew={isNew}>
      {({ order, offers, progress }) =>
        order && (
          <>
            <View style={{ gap: 8 }}>
              {offers.length === 0 && (
                <PlacedCard text={t('Order_Placed_Successfully_Request_has_been_sent_to_Drivers')} />
              )}
              <ShipmentPDFDownloader order={order} profile={profile} />
              {!isNew && <ScheduleCard {...order} />}
              <RouteBlock order={order} />
              {isNew && <InvoiceLink order={order} />}
              <OrderBoxes boxes={order.size} />
              {!isNew && <InvoiceLink order={order} />}
            </View>
            {offers.map((offer) => (
              <ShipmentDriver
                key={offer.tripCode}
                offer={offer}
                order={order}
                progress={progress}
                isLive={offer.status !== 'completed'}
              />
            ))}
            {order.status !== 'completed' && (
              <ConsigneeCard order={order} rules={isNew ? newConsigneeRules : consigneeRules} />
            )}
            <HelpLink />
          </>
        )
      }
    </LoadedOrder>
  )
}
