import { useState } from 'react'
import type { OrderRecord } from '#/core/records'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { ShipmentPDFDownloader } from '#/documents/ShipmentPDFDownloader'
import { consigneeRules, newConsigneeRules } from '#/express/consignee'
import { ConsigneeCard } from '#/express/details/ConsigneeCard'
import { OrderBoxes } from '#/express/details/OrderBoxes'
import { ScheduleCard } from '#/express/details/ScheduleCard'
import { HelpLink, InvoiceLink, PlacedCard, RouteBlock } from '#/orders/details/blocks'

type PlacedShipmentProps = {
  order: OrderRecord
  /** It was placed a moment ago: its customer has just chosen the time. */
  isNew?: boolean
}

/** A shipment that waits for its driver. */
export function PlacedShipment({ order: loaded, isNew = false }: PlacedShipmentProps) {
  const profile = useProfile()
  const [order, setOrder] = useState(loaded)
  return (
    <>
      <PlacedCard text={t('Order_Placed_Successfully_Request_has_been_sent_to_Drivers')} />
      <ShipmentPDFDownloader order={order} profile={profile} />
      {!isNew && <ScheduleCard {...order} />}
      <RouteBlock order={order} />
      {isNew && <InvoiceLink order={order} />}
      <OrderBoxes boxes={order.size} />
      {!isNew && <InvoiceLink order={order} />}
      <ConsigneeCard order={order} rules={isNew ? newConsigneeRules : consigneeRules} onChange={setOrder} />
      <HelpLink />
    </>
  )
}
