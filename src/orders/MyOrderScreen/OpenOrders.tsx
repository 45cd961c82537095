import { type ReactElement, useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import nothing from '#/assets/images/Order/delivery.png'
import type { TruckTimes } from '#/booking/timeSlots'
import { truckTypeOf } from '#/booking/trucks'
import type { OrderRecord, OrderSection, RequestedOrder } from '#/core/records'
import { useHandlers } from '#/core/screen'
import { useStore } from '#/core/store'
import { useExpired } from '#/orders/MyOrderScreen/useExpired'
import { useOpenList } from '#/orders/MyOrderScreen/useOpenList'
import { OrderTimeUpdate } from '#/orders/OrderTimeUpdate'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'

/** What the card of an order needs to offer a new pick-up time, or the cancellation of missing drivers. */
export type Waiting = {
  isExpired: boolean
  onChangeTime: (order: OrderRecord) => void
}

type OpenOrdersProps<Order> = {
  list: 'requested' | 'current'
  sections: OrderSection<Order>[] | null
  /** Returns a `memo` component, whose card is not drawn again as long as the list stays the same. */
  renderCard: (order: Order, waiting: Waiting) => ReactElement
  /** Shown when the list is empty. */
  empty: { heading: string; text: string }
  style?: StyleProp<ViewStyle>
}

/** A list of open orders. If drivers are missing shortly before a pick-up, the customer can change it or cancel. */
export function OpenOrders<Order extends RequestedOrder>({
  list,
  sections,
  renderCard,
  empty,
  style,
}: OpenOrdersProps<Order>) {
  const trucks = useStore((state) => state.trucks)
  const loading = useOpenList(list, sections)
  const isExpired = useExpired(sections)
  /**
   * The order whose pick-up time is being changed, and the rules for its truck as they were when the sheet opened. The
   * sheet has made its times by these rules, and somebody else can move the order meanwhile.
   */
  const [changed, setChanged] = useState<{ order: OrderRecord; truck: TruckTimes }>()

  /** For an expired order the first slot is the next one in the loading hours, however long its truck usually needs. */
  const timesOf = (order: OrderRecord): TruckTimes => {
    // A truck that is no longer offered has no rules of its own.
    const { delay = 0, timeGap = 0 } = truckTypeOf(trucks, order) ?? {}
    if (list === 'current') return { timeGap }
    const hasExpired = isExpired(order)
    return { timeGap, delay: hasExpired ? 0 : delay, workingHours: hasExpired }
  }
  const { onChangeTime } = useHandlers({
    onChangeTime: (order: OrderRecord) => setChanged({ order, truck: timesOf(order) }),
  })

  return (
    <>
      <DayList<Order>
        {...loading}
        sections={sections}
        keyOf={({ orderID }) => orderID}
        renderRow={(order) => renderCard(order, { isExpired: isExpired(order), onChangeTime })}
        empty={<PageState picture={nothing} {...empty} />}
        style={style}
      />
      <OrderTimeUpdate
        open={!!changed}
        close={() => setChanged(undefined)}
        orderID={changed?.order.orderID ?? ''}
        from={list}
        truck={changed?.truck ?? {}}
      />
    </>
  )
}
