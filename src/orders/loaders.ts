import type { ApiReply } from '#/core/client'
import { groupByDay, newestFirst, withFirstPage } from '#/core/days'
import { afterInterruption, requestsInOrder } from '#/core/load'
import { keptIfSame, type OrderRecord, type OrderSection } from '#/core/records'
import { customerID, signedInUser } from '#/core/session'
import {
  cancelledOrdersAction,
  completedOrdersAction,
  currentOrdersAction,
  currentOrdersCountAction,
  dispatch,
  getState,
  requestedOrdersAction,
} from '#/core/store'
import { ordersApi } from '#/orders/api'
import { dropListAnswers, type Listed, listRequests, type OrderList } from '#/orders/lists'
import { renewBalance } from '#/payments/loaders'

/**
 * Load the order lists into the store. A screen passes `onError` to show why the service refused, but only if the
 * customer waits for the list.
 */

type OnError = (error: string | undefined) => void

const countRequests = requestsInOrder()
const unpaidCountRequests = requestsInOrder()

export const getCurrentOrderCount = () =>
  countRequests.load(
    () => ordersApi.userCurrentOrdersCount({ userID: customerID() }),
    (count) => dispatch(currentOrdersCountAction(count)),
  )

/** How many orders are still to be paid on delivery. */
export const getActiveOrdersCount = (userID: string, take: (count: number) => void) =>
  unpaidCountRequests.load(() => ordersApi.getUserPADOrders({ userID }), take)

/** Loads a list into the store. */
async function loadList<Order extends Listed>(
  list: OrderList,
  ask: (userID: string) => Promise<ApiReply<Order[]>>,
  store: (orders: Order[]) => void,
  onError?: OnError,
) {
  const userID = signedInUser()
  if (userID) await listRequests[list].load(() => ask(userID), store, onError)
}

export const getRequestedOrders = (onError?: OnError) =>
  loadList(
    'requested',
    (userID) => ordersApi.userRequestedOrders({ userID }),
    (orders) => {
      const sections = groupByDay(orders, ({ date }) => date)
      dispatch(requestedOrdersAction(keptIfSame(getState().orders.requestedOrders, sections)))
    },
    onError,
  )

export const getCurrentOrders = (onError?: OnError) =>
  loadList(
    'current',
    (userID) => ordersApi.currentOrdersOfSpecificUser({ userID }),
    (orders) => {
      const sorted = newestFirst(orders, ({ date }) => date)
      dispatch(currentOrdersAction(keptIfSame(getState().orders.currentOrders, sorted)))
    },
    onError,
  )

/**
 * Loads the open orders again after an order was placed, or may have been. A list that was never loaded is left to its
 * own screen.
 */
export function readOpenOrders() {
  dropListAnswers()
  const { requestedOrders, currentOrders } = getState().orders
  if (requestedOrders) void getRequestedOrders()
  if (currentOrders) void getCurrentOrders()
}

// While the phone heard of no changes, orders may have moved from any list to any other.
afterInterruption(() => {
  readOpenOrders()
  const { completedOrders, cancelledOrders } = getState().orders
  if (completedOrders) void getCompletedOrders()
  if (cancelledOrders) void getCancelledOrders()
})

/** The lists that are loaded page by page. */
export const pastOrders = {
  completed: {
    call: ordersApi.completedOrdersOfSpecificUser,
    held: () => getState().orders.completedOrders,
    store: (sections: OrderSection[] | null) =>
      dispatch(completedOrdersAction(keptIfSame(getState().orders.completedOrders, sections))),
    dateOf: ({ completedDate = '' }: OrderRecord) => completedDate,
    idOf: ({ orderID }: OrderRecord) => orderID,
  },
  cancelled: {
    call: ordersApi.allUserCancelledOrders,
    held: () => getState().orders.cancelledOrders,
    store: (sections: OrderSection[] | null) =>
      dispatch(cancelledOrdersAction(keptIfSame(getState().orders.cancelledOrders, sections))),
    dateOf: ({ cancel }: OrderRecord) => cancel?.cancelledDate ?? '',
    idOf: ({ orderID }: OrderRecord) => orderID,
  },
}

/** Loads the first page of a list again. The other pages, which the customer has scrolled to, stay. */
export const getNewest = (list: keyof typeof pastOrders) => {
  const { call, held, store, ...known } = pastOrders[list]
  return loadList(
    list,
    (userID) => call({ userID, page: 1 }),
    (orders) => store(withFirstPage(held() ?? [], orders, known)),
  )
}

export const getCompletedOrders = () => getNewest('completed')
export const getCancelledOrders = () => getNewest('cancelled')

/**
 * Loads everything again that a cancellation may have changed: the order lists, the number of current orders and the
 * wallet.
 */
export function readAfterCancelling() {
  void getCurrentOrderCount()
  void getCancelledOrders()
  void getRequestedOrders()
  void getCurrentOrders()
  renewBalance()
}
