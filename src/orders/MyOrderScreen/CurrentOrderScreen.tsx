import { useMemo, useState } from 'react'
import type { OrderRecord } from '#/core/records'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { isOrder } from '#/orders/lists'
import { getCompletedOrders, getCurrentOrders } from '#/orders/loaders'
import { CurrentOrderCard } from '#/orders/MyOrderScreen/CurrentOrderCard'
import { OpenOrders } from '#/orders/MyOrderScreen/OpenOrders'
import { OrderPayment } from '#/orders/MyOrderScreen/OrderPayment'
import { OrderNameSheet } from '#/orders/OrderNameSheet'

/** The current orders: those under way, and delivered ones that are not paid yet. */
export default function CurrentOrderScreen() {
  const orders = useStore((state) => state.orders.currentOrders)
  const sections = useMemo(() => orders && [{ title: '', data: orders }], [orders])
  const [named, setNamed] = useState<string | null>(null)
  const [paid, setPaid] = useState<OrderRecord | null>(null)
  /** The order to be paid, as the list has it now. Undefined once there is nothing left to pay. */
  const due =
    paid && orders?.find((order) => isOrder(paid.orderID)(order) && order.finalPaymentMode === 'PayAfterDelivery')
  // The sheet must not open by itself when the order is to be paid again, as after a change of its driver.
  if (paid && orders && !due) setPaid(null)

  /** Paying a delivered order moves it from the current orders to the completed ones. */
  const reloadOrders = () => Promise.all([getCurrentOrders(), getCompletedOrders()])

  return (
    <>
      <OpenOrders
        list="current"
        sections={sections}
        renderCard={(order, waiting) => (
          <CurrentOrderCard {...waiting} order={order} onName={setNamed} onPay={setPaid} />
        )}
        empty={{
          heading: t('You_dont_have_any_current_orders'),
          text: t('Orders_appear_here_once_their_driver_sets_out'),
        }}
        style={{ paddingTop: 16 }}
      />
      <OrderNameSheet orderID={named} close={() => setNamed(null)} />
      <OrderPayment orderDetails={due ?? null} close={() => setPaid(null)} reloadOrders={reloadOrders} />
    </>
  )
}
