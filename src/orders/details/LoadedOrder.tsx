import type { ReactNode } from 'react'
import type { Loading } from '#/core/screen'
import { hasNothing, type OrderBundle } from '#/orders/details/bundle'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { Loaded } from '#/ui/Loaded'

type LoadedOrderProps = {
  from: Loading<OrderBundle>
  orderID: string
  children: (bundle: OrderBundle) => ReactNode
}

/** Draws an order once it is loaded, or says that it is gone. */
export const LoadedOrder = ({ from, orderID, children }: LoadedOrderProps) => (
  <Loaded from={from}>{(bundle) => (hasNothing(bundle) ? <OrderIsGone orderID={orderID} /> : children(bundle))}</Loaded>
)
