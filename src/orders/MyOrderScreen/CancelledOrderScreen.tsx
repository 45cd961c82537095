import { memo } from 'react'
import nothing from '#/assets/images/Order/delivery.png'
import { useOpenRoute } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { useProfile, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { useOrderPages } from '#/orders/MyOrderScreen/useOrderPages'
import { OrderCard, RouteLines } from '#/orders/OrderCard'
import { pageOf } from '#/orders/record'
import { Icon } from '#/ui/Icon'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'
import { colors } from '#/ui/theme'

export default function CancelledOrderScreen() {
  const sections = useStore((state) => state.orders.cancelledOrders)
  const pages = useOrderPages('cancelled')
  return (
    <DayList
      {...pages}
      sections={sections}
      keyOf={({ orderID }) => orderID}
      renderRow={(order) => <CancelledOrderCard order={order} />}
      empty={
        <PageState
          picture={nothing}
          heading={t('We_are_glad_you_havent_cancelled_any_orders')}
          text={t('Cancelled_orders_appear_here')}
        />
      }
    />
  )
}

const CancelledOrderCard = memo(function CancelledOrderCard({ order }: { order: OrderRecord }) {
  const openRoute = useOpenRoute()
  const { userID } = useProfile()
  const { orderID } = order
  return (
    <OrderCard
      orderID={orderID}
      onPress={() => openRoute(pageOf('cancelled', order), { orderID, userID })}
      mark={<Icon name="cancel" size={20} color={colors.ERROR} />}
    >
      <RouteLines {...order} />
    </OrderCard>
  )
})
