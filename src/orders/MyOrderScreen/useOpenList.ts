import { showError } from '#/core/DropDownHolder'
import { useOnFocus } from '#/core/navigation'
import { useAfterInterruption, useRunning } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { currentOrdersAction, dispatch, requestedOrdersAction } from '#/core/store'
import { getCurrentOrders, getRequestedOrders } from '#/orders/loaders'

const lists = {
  requested: { load: getRequestedOrders, empty: () => dispatch(requestedOrdersAction([])) },
  current: { load: getCurrentOrders, empty: () => dispatch(currentOrdersAction([])) },
}

/** Loads a list of open orders at each visit. Known orders stay visible meanwhile. A guest gets an empty list. */
export function useOpenList(list: keyof typeof lists, held: { data: unknown[] }[] | null) {
  const { load, empty } = lists[list]
  const [isLoading, track] = useRunning()
  const onRefresh = () => track(load(showError))
  useOnFocus(() => {
    if (!signedInUser()) empty()
    else void (held?.some(({ data }) => data.length > 0) ? load() : onRefresh())
  })
  useAfterInterruption(() => {
    if (!held && !isLoading) void track(load())
  })
  return { isLoading, onRefresh: signedInUser() ? onRefresh : undefined }
}
