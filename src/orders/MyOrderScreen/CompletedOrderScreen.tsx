import { useState } from 'react'
import nothing from '#/assets/images/Order/delivery.png'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { CompletedOrderCard } from '#/orders/MyOrderScreen/CompletedOrderCard'
import { useOrderPages } from '#/orders/MyOrderScreen/useOrderPages'
import { OrderNameSheet } from '#/orders/OrderNameSheet'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'

export default function CompletedOrderScreen() {
  const sections = useStore((state) => state.orders.completedOrders)
  const pages = useOrderPages('completed')
  const [named, setNamed] = useState<string | null>(null)
  return (
    <>
      <DayList
        {...pages}
        sections={sections}
        keyOf={({ orderID }) => orderID}
        renderRow={(order) => <CompletedOrderCard order={order} onName={setNamed} />}
        empty={
          <PageState
            picture={nothing}
            heading={t('You_dont_have_any_completed_orders')}
            text={t('Orders_appear_here_after_their_delivery')}
          />
        }
      />
      <OrderNameSheet orderID={named} close={() => setNamed(null)} />
    </>
  )
}
