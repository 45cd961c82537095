import { type ReactElement, useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import nothing from '#/assets/images/Order/delivery.png'
import type { TruckTimes } from '#/booking/timeSlots'
import { type OrderRecord, type OrderSection, type RequestedOrder, same } from '#/core/records'
import { useStore } from '#/core/store'
import { useCancelDrivers } from '#/orders/MyOrderScreen/useCancelDrivers'
import { useExpired } from '#/orders/MyOrderScreen/useExpired'
import { useOpenList } from '#/orders/MyOrderScreen/useOpenList'
import { OrderTimeUpdate } from '#/orders/OrderTimeUpdate'
import { truckTimes } from '#/orders/pickup'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'

/** What the card of an order needs as long as trucks may lack drivers. */
export type Waiting = {
  isExpired: boolean
  /** It is being cancelled. */
  isCancelling: boolean
  /** Another one of the list is: there is one at a time. */
  isLocked: boolean
  onCancel: (order: OrderRecord) => void
  onChangeTime: (order: OrderRecord) => void
}

type OpenOrdersProps<Order> = {
  list: 'requested' | 'current'
  sections: OrderSection<Order>[] | null
  /** The card is a `memo` component. */
  renderCard: (order: Order, waiting: Waiting) => ReactElement
  /** What stands there when nothing is in the list. */
  empty: { heading: string; text: string }
  style?: StyleProp<ViewStyle>
}

/** A list of orders that are not over. One that lacks drivers as its time comes gets another time, or is cancelled. */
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
  const { cancelled, onCancel } = useCancelDrivers()
  /** Whose pick-up time is being changed. */
  const [changed, setChanged] = useState<OrderRecord | null>(null)

  /** For a requested order that has expired the delay has run out; its truck still comes in the loading hours only. */
  const timesOf = (order: OrderRecord): TruckTimes => {
    const { delay, timeGap } = truckTimes(trucks, order)
    if (list === 'current') return { timeGap }
    const hasExpired = isExpired(order)
    return { timeGap, delay: hasExpired ? 0 : delay, workingHours: hasExpired }
  }

  return (
    <>
      <DayList<Order>
        {...loading}
        sections={sections}
        keyOf={({ orderID }) => orderID}
        renderRow={(order) => {
          const isCancelling = same(cancelled, order.orderID)
          return renderCard(order, {
            isExpired: isExpired(order),
            isCancelling,
            isLocked: cancelled !== undefined && !isCancelling,
            onCancel,
            onChangeTime: setChanged,
          })
        }}
        empty={<PageState picture={nothing} {...empty} />}
        style={style}
      />
      <OrderTimeUpdate
        open={changed !== null}
        close={() => setChanged(null)}
        orderID={changed?.orderID ?? ''}
        from={list}
        truck={changed ? timesOf(changed) : {}}
      />
    </>
  )
}
