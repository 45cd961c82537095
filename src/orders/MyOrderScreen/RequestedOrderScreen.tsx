import { useState } from 'react'
import type { PartialOrder } from '#/core/records'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { ActualCustomer } from '#/orders/ActualCustomer'
import { OpenOrders } from '#/orders/MyOrderScreen/OpenOrders'
import { RequestedOrderCard } from '#/orders/MyOrderScreen/RequestedOrderCard'
import { Sheet } from '#/ui/Sheet'

/** Orders that wait for drivers, and orders that a partner has prepared and the customer must complete. */
export default function RequestedOrderScreen() {
  const sections = useStore((state) => state.orders.requestedOrders)
  const [prepared, setPrepared] = useState<PartialOrder | null>(null)
  return (
    <>
      <OpenOrders
        list="requested"
        sections={sections}
        renderCard={(order, waiting) => <RequestedOrderCard {...waiting} order={order} onShowCustomer={setPrepared} />}
        empty={{ heading: t('You_havent_placed_any_order'), text: t('Book_a_truck_and_your_order_appears_here') }}
      />
      <Sheet open={prepared !== null} onClose={() => setPrepared(null)} title={t('Actual_Customer_details')}>
        {prepared && <ActualCustomer order={prepared} />}
      </Sheet>
    </>
  )
}
