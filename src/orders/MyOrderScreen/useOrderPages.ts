import { useRef } from 'react'
import { useOnFocus } from '#/core/navigation'
import type { OrderRecord } from '#/core/records'
import { signedInUser } from '#/core/session'
import { listRequests } from '#/orders/lists'
import { getNewest, pastOrders } from '#/orders/loaders'
import { usePages } from '#/ui/list/usePages'

/** A list of past orders, loaded page by page. Each visit loads the newest orders again. A guest gets an empty list. */
export function useOrderPages(list: keyof typeof pastOrders) {
  const { call, store, ...known } = pastOrders[list]
  /** Whether the list takes the first page: another request may have brought a newer one. */
  const isNewest = useRef(false)
  const pages = usePages<OrderRecord>({
    ...known,
    ask(page) {
      const userID = signedInUser()
      if (!userID) return undefined
      const request = () => call({ userID, page })
      if (page > 1) return request()
      isNewest.current = false
      return listRequests[list].load(request, () => {
        isNewest.current = true
      })
    },
    take(sections, isFirst) {
      if (!isFirst || isNewest.current) store(sections)
    },
  })
  useOnFocus(() => {
    if (!signedInUser()) return void store([])
    if (known.held()?.length) return void getNewest(list)
    // An empty list may have its first order by now, so it is unknown until the answer comes.
    store(null)
    void pages.onRefresh()
  })
  return pages
}
