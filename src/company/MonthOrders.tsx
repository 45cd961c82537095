import { memo } from 'react'
import nothing from '#/assets/images/Order/delivery.png'
import type { ApiReply } from '#/core/client'
import { showRefusal } from '#/core/DropDownHolder'
import { groupByDay } from '#/core/days'
import { amountText } from '#/core/money'
import { useOpenRoute } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { useLoad } from '#/core/screen'
import { t } from '#/core/translations'
import { LinkCard } from '#/payments/LinkCard'
import { Loaded } from '#/ui/Loaded'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'
import { Screen } from '#/ui/Screen'

type MonthOrdersProps = {
  ask: () => Promise<ApiReply<OrderRecord[]>>
  /** Completed orders are grouped by the day of their completion, and a press opens their summary. */
  isCompleted: boolean
}

/** A company's orders of one month, by day. */
export function MonthOrders({ ask, isCompleted }: MonthOrdersProps) {
  const orders = useLoad(ask, { onReturn: true, onError: showRefusal })
  const dayOf = ({ completedDate, date }: OrderRecord) => (isCompleted && completedDate) || date
  return (
    <Screen scrolls={false}>
      <Loaded from={orders}>
        {(list) => (
          <DayList
            sections={groupByDay(list, dayOf, ({ date }) => date)}
            keyOf={({ orderID }) => String(orderID)}
            renderRow={(order) => <OrderRow order={order} isCompleted={isCompleted} />}
            empty={
              <PageState
                picture={nothing}
                heading={t(isCompleted ? 'You_dont_have_any_completed_orders' : 'You_dont_have_any_current_orders')}
                text={t(
                  isCompleted
                    ? 'Orders_appear_here_after_their_delivery'
                    : 'Orders_appear_here_once_their_driver_sets_out',
                )}
              />
            }
          />
        )}
      </Loaded>
    </Screen>
  )
}

const OrderRow = memo(function OrderRow({ order, isCompleted }: { order: OrderRecord; isCompleted: boolean }) {
  const { orderID, price, type } = order
  const openRoute = useOpenRoute()
  const openSummary = () =>
    openRoute(type === 'packet' ? 'ExpressOrderSummaryScreen' : 'OrderSummaryScreen', { orderID })
  return (
    <LinkCard
      label={[t('order_No'), orderID].join(' ')}
      amount={amountText(price)}
      onPress={isCompleted ? openSummary : undefined}
    />
  )
})
