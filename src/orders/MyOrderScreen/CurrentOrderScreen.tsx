import { useMemo, useState } from 'react'
import nothing from '#/assets/images/Order/delivery.png'
import { showError } from '#/core/DropDownHolder'
import type { OrderRecord } from '#/core/records'
import { currentOrdersAction, dispatch, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { isOrder } from '#/orders/lists'
import { getCompletedOrders, getCurrentOrders } from '#/orders/loaders'
import { CurrentOrderCard } from '#/orders/MyOrderScreen/CurrentOrderCard'
import { useCancelDrivers } from '#/orders/MyOrderScreen/useCancelDrivers'
import { useExpired } from '#/orders/MyOrderScreen/useExpired'
import { useStoredList } from '#/orders/MyOrderScreen/useStoredList'
import { OrderNameSheet } from '#/orders/OrderNameSheet'
import { OrderTimeUpdate } from '#/orders/OrderTimeUpdate'
import { truckTimes } from '#/orders/pickup'
import { OrderPayment } from '#/payments/OrderPayment'
import { DayList } from '#/ui/list/DayList'
import { PageState } from '#/ui/PageState'

/** Orders on their way, and those that are delivered and still to be paid. */
export default function CurrentOrderScreen() {
  const orders = useStore((state) => state.orders.currentOrders)
  const trucks = useStore((state) => state.trucks)
  const list = useStoredList(orders, {
    load: () => getCurrentOrders(showError),
    empty: () => dispatch(currentOrdersAction([])),
  })
  const sections = useMemo(() => orders && [{ title: '', data: orders }], [orders])
  const isExpired = useExpired(useMemo(() => orders ?? [], [orders]))
  const cancelling = useCancelDrivers()
  /** Whose pick-up time is being changed. */
  const [changed, setChanged] = useState<OrderRecord | null>(null)
  const [named, setNamed] = useState<string | null>(null)
  const [paid, setPaid] = useState<OrderRecord | null>(null)
  /** As the list has it by now: once nothing is due any more, there is nothing to pay. */
  const due = paid && orders?.find((order) => isOrder(paid.orderID)(order) && order.finalPaymentMode)

  /** A delivered order leaves for the completed ones as it is paid. */
  const currentOrdersHandler = () => Promise.all([getCurrentOrders(), getCompletedOrders()])

  return (
    <>
      <DayList
        {...list}
        sections={sections}
        keyOf={({ orderID }) => orderID}
        renderRow={(order) => (
          <CurrentOrderCard
            {...cancelling}
            order={order}
            isExpired={isExpired(order)}
            onChangeTime={setChanged}
            onName={setNamed}
            onPay={setPaid}
          />
        )}
        empty={
          <PageState
            picture={nothing}
            heading={t('You_dont_have_any_current_orders')}
            text={t('Orders_appear_here_once_a_driver_has_accepted')}
          />
        }
        style={{ paddingTop: 16 }}
      />
      <OrderTimeUpdate
        open={changed !== null}
        close={() => setChanged(null)}
        orderID={changed?.orderID ?? ''}
        from="current"
        truck={{ timeGap: changed ? truckTimes(trucks, changed).timeGap : 0 }}
      />
      <OrderNameSheet orderID={named} close={() => setNamed(null)} />
      <OrderPayment
        orderDetails={due ?? null}
        close={() => setPaid(null)}
        currentOrdersHandler={currentOrdersHandler}
      />
    </>
  )
}
