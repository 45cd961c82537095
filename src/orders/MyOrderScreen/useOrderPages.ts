import { useRef } from 'react'
import { groupByDay, withPage } from '#/core/days'
import { useOnFocus } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { signedInUser } from '#/core/session'
import { askFor } from '#/orders/lists'
import { pastOrders } from '#/orders/loaders'
import { usePages } from '#/ui/list/usePages'

/** A list of the store that comes page by page. A guest has an empty one. */
export function useOrderPages(list: keyof typeof pastOrders) {
  const { call, held, store, ...known } = pastOrders[list]
  const isNews = useRef<() => boolean>(() => true)
  const pages = usePages<OrderRecord>({
    held: () => held()?.reduce((count, { data }) => count + data.length, 0) ?? 0,
    ask(page) {
      const userID = signedInUser()
      if (page === 1) isNews.current = askFor(list)
      return userID ? call({ userID, page }) : undefined
    },
    take(orders, isFirst) {
      if (!isFirst) store(withPage(held() ?? [], orders, known))
      else if (isNews.current()) store(groupByDay(orders, known.dateOf))
    },
  })
  useOnFocus(() => {
    if (!signedInUser()) store([])
    else if (!held()?.length) pages.onEnd()
  })
  return pages
}
