import { groupByDay, withPage } from '#/core/days'
import { useOnFocus } from '#/core/navigation'
import type { OrderRecord, OrderSection } from '#/core/records'
import { signedInUser } from '#/core/session'
import type { ordersApi } from '#/orders/api'
import { usePages } from '#/ui/list/usePages'

type OrderPagesOptions = {
  /** The list as the store holds it by now. */
  held: () => OrderSection[] | null
  call: typeof ordersApi.completedOrdersOfSpecificUser
  dateOf: (order: OrderRecord) => string
  store: (sections: OrderSection[]) => void
}

/** A list of the store that comes page by page. A guest has an empty one. */
export function useOrderPages({ held, call, dateOf, store }: OrderPagesOptions) {
  const pages = usePages<OrderRecord>({
    held: () => held()?.reduce((count, { data }) => count + data.length, 0) ?? 0,
    ask(page) {
      const userID = signedInUser()
      return userID ? call({ userID, page }) : undefined
    },
    take: (orders, isFirst) =>
      store(
        isFirst
          ? groupByDay(orders, dateOf)
          : withPage(held() ?? [], orders, { dateOf, idOf: ({ orderID }) => orderID }),
      ),
  })
  useOnFocus(() => {
    if (!signedInUser()) store([])
    else if (!held()?.length) pages.onEnd()
  })
  return pages
}
