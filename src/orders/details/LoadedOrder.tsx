import type { ReactNode } from 'react'
import type { Loading } from '#/core/screen'
import { t } from '#/core/translations'
import { hasNothing, type OrderBundle } from '#/orders/details/bundle'
import { OrderIsGone } from '#/orders/details/OrderIsGone'
import { Loaded } from '#/ui/Loaded'
import { PageState } from '#/ui/PageState'

type LoadedOrderProps = {
  from: Loading<OrderBundle>
  orderID: string
  /** Whether the order was placed a moment ago. If it can't be loaded, the customer must not think that it is lost. */
  isNew?: boolean
  children: (bundle: OrderBundle) => ReactNode
}

/** Draws an order once it is loaded, or says that it is gone. */
export const LoadedOrder = ({ from, orderID, isNew, children }: LoadedOrderProps) => (
  <Loaded from={from} failed={isNew && <OnlyPlaced onRetry={() => void from.reload()} />}>
    {(bundle) => (hasNothing(bundle) ? <OrderIsGone orderID={orderID} /> : children(bundle))}
  </Loaded>
)

const OnlyPlaced = ({ onRetry }: { onRetry: () => void }) => (
  <PageState heading={t('Your_order_is_placed')} text={t('Only_its_details_could_not_be_loaded')} onRetry={onRetry} />
)
