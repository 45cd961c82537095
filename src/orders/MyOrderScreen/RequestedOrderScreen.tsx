import { useMemo, useState } from 'react'
import nothing from '#/assets/images/Order/delivery.png'
import { showError } from '#/core/DropDownHolder'
import type { OrderRecord, PartialOrder } from '#/core/records'
import { dispatch, requestedOrdersAction, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { getRequestedOrders } from '#/orders/loaders'
import { ActualCustomer } from '#/orders/MyOrderScreen/ActualCustomer'
import { RequestedOrderCard } from '#/orders/MyOrderScreen/RequestedOrderCard'
import { useCancelDrivers } from '#/orders/MyOrderScreen/useCancelDrivers'
import { useExpired } from '#/orders/MyOrderScreen/useExpired'
import { useStoredList } from '#/orders/MyOrderScreen/useStoredList'
import { OrderTimeUpdate } from '#/orders/OrderTimeUpdate'
import { truckTimes } from '#/orders/pickup'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'

/** Orders that wait for their drivers, or for the customer who completes them. */
export default function RequestedOrderScreen() {
  const sections = useStore((state) => state.orders.requestedOrders)
  const trucks = useStore((state) => state.trucks)
  const list = useStoredList(sections, {
    load: () => getRequestedOrders(showError),
    empty: () => dispatch(requestedOrdersAction([])),
  })
  const isExpired = useExpired(useMemo(() => sections?.flatMap(({ data }) => data) ?? [], [sections]))
  const cancelling = useCancelDrivers()
  /** Whose pick-up time is being changed. */
  const [changed, setChanged] = useState<OrderRecord | null>(null)
  const [prepared, setPrepared] = useState<PartialOrder | null>(null)

  /** For an order that has expired the delay has run out; its truck still comes in the loading hours only. */
  const timesOf = (order: OrderRecord) => {
    const { delay, timeGap } = truckTimes(trucks, order)
    const hasExpired = isExpired(order)
    return { timeGap, delay: hasExpired ? 0 : delay, workingHours: hasExpired }
  }

  return (
    <>
      <DayList
        {...list}
        sections={sections}
        keyOf={({ orderID }) => orderID}
        renderRow={(order) => (
          <RequestedOrderCard
            {...cancelling}
            order={order}
            isExpired={isExpired(order)}
            onChangeTime={setChanged}
            onShowCustomer={setPrepared}
          />
        )}
        empty={
          <PageState
            picture={nothing}
            heading={t('You_havent_placed_any_order')}
            text={t('Book_a_truck_and_your_order_appears_here')}
          />
        }
      />
      <OrderTimeUpdate
        open={changed !== null}
        close={() => setChanged(null)}
        orderID={changed?.orderID ?? ''}
        from="request"
        truck={changed ? timesOf(changed) : {}}
      />
      <ActualCustomer order={prepared} close={() => setPrepared(null)} />
    </>
  )
}
