import { useState } from 'react'
import { View } from 'react-native'
import type { OrderRecord } from '#/core/records'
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
import { Rows } from '#/ui/list/Rows'

type PlacedShipmentProps = {
  order: OrderRecord
  drivers: Omit<OrderBundle, 'order'> | undefined
  /** Whether it was placed a moment ago. The pick-up time is then left out, as the customer has just chosen it. */
  isNew?: boolean
}

/** A placed shipment, with its driver once one is found. */
export function PlacedShipment({ order: loaded, drivers, isNew = false }: PlacedShipmentProps) {
  const profile = useProfile()
  const [order, setOrder] = useState(loaded)
  return (
    <Rows>
      <View style={{ gap: 8 }}>
        {!drivers?.offers.length && (
          <PlacedCard text={t('Order_Placed_Successfully_Request_has_been_sent_to_Drivers')} />
        )}
        <ShipmentPDFDownloader order={order} profile={profile} />
        {!isNew && <ScheduleCard {...order} />}
        <RouteBlock order={order} />
        {isNew && <InvoiceLink order={order} />}
        <OrderBoxes boxes={order.size} />
        {!isNew && <InvoiceLink order={order} />}
      </View>
      {drivers?.offers.map((offer) => (
        <ShipmentDriver
          key={offer.tripCode}
          offer={offer}
          order={order}
          progress={drivers.progress}
          isLive={offer.status !== 'completed'}
        />
      ))}
      {loaded.status !== 'completed' && (
        <ConsigneeCard order={order} rules={isNew ? newConsigneeRules : consigneeRules} onChange={setOrder} />
      )}
      <HelpLink />
    </Rows>
  )
}
