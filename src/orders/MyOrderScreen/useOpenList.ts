import { showError } from '#/core/DropDownHolder'
import { useOnFocus } from '#/core/navigation'
import { useAfterInterruption, useRunning } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { currentOrdersAction, dispatch, requestedOrdersAction } from '#/core/store'
import { getCurrentOrders, getRequestedOrders } from '#/orders/loaders'

const lists = {
  requested: { load: getRequestedOrders, store: (list: [] | null) => dispatch(requestedOrdersAction(list)) },
  current: { load: getCurrentOrders, store: (list: [] | null) => dispatch(currentOrdersAction(list)) },
}

/** Loads a list of open orders at each visit. Known orders stay visible meanwhile. A guest gets an empty list. */
export function useOpenList(list: keyof typeof lists, held: { data: unknown[] }[] | null) {
  const { load, store } = lists[list]
  const [isLoading, track] = useRunning()
  const onRefresh = () => track(load(showError))
  useOnFocus(() => {
    if (!signedInUser()) return void store([])
    if (held?.some(({ data }) => data.length > 0)) return void load()
    // An empty list may have its first order by now, so it is unknown until the answer comes.
    store(null)
    void onRefresh()
  })
  useAfterInterruption(() => {
    if (!held && !isLoading) void track(load())
  })
  return { isLoading, onRefresh: signedInUser() ? onRefresh : undefined }
}
