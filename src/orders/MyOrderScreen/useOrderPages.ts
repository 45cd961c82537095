import { useRef } from 'react'
import { groupByDay, withPage } from '#/core/days'
import { useOnFocus } from '#/core/navigation'
import type { OrderRecord, OrderSection } from '#/core/records'
import { signedInUser } from '#/core/session'
import type { ordersApi } from '#/orders/api'
import { askFor } from '#/orders/lists'
import { usePages } from '#/ui/list/usePages'

type OrderPagesOptions = {
  list: 'completed' | 'cancelled'
  /** The list as the store holds it by now. */
  held: () => OrderSection[] | null
  call: typeof ordersApi.completedOrdersOfSpecificUser
  dateOf: (order: OrderRecord) => string
  store: (sections: OrderSection[]) => void
}

/** A list of the store that comes page by page. A guest has an empty one. */
export function useOrderPages({ list, held, call, dateOf, store }: OrderPagesOptions) {
  const isNews = useRef<() => boolean>(() => true)
  const pages = usePages<OrderRecord>({
    held: () => held()?.reduce((count, { data }) => count + data.length, 0) ?? 0,
    ask(page) {
      const userID = signedInUser()
      if (page === 1) isNews.current = askFor(list)
      return userID ? call({ userID, page }) : undefined
    },
    take: (orders, isFirst) =>
      (!isFirst || isNews.current()) &&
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
