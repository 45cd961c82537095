import { listeners } from '#/core/listeners'
import { requestsInOrder } from '#/core/load'
import { type OrderRecord, type OrderSection, same } from '#/core/records'
import { completedOrdersAction, currentOrdersAction, dispatch, getState, requestedOrdersAction } from '#/core/store'

/** Changes single orders in the lists of the store. A list that was never loaded stays that way. */

export type Listed = { orderID: string }

/** The requests for each order list, which `loaders.ts` sends. */
export const listRequests = {
  requested: requestsInOrder(),
  current: requestsInOrder(),
  completed: requestsInOrder(),
  cancelled: requestsInOrder(),
}
export type OrderList = keyof typeof listRequests

/** Drops the answers that are still to come for any list: an order has moved on, and they may not know of it yet. */
export function dropListAnswers() {
  for (const requests of Object.values(listRequests)) requests.dropAnswers()
}

export const isOrder = (orderID: unknown) => (order: Listed) => same(order.orderID, orderID)

/** Removes an order, and its day if no other order is left there. */
const withoutOrder = <Order extends Listed>(sections: OrderSection<Order>[], orderID: string) =>
  sections
    .map(({ title, data }) => ({ title, data: data.filter((order) => !isOrder(orderID)(order)) }))
    .filter(({ data }) => data.length > 0)

export function dropRequestedOrder(orderID: string) {
  listRequests.requested.dropAnswers()
  const { requestedOrders } = getState().orders
  if (!requestedOrders) return
  dispatch(requestedOrdersAction(withoutOrder(requestedOrders, orderID)))
}

export function dropCurrentOrder(orderID: string) {
  listRequests.current.dropAnswers()
  const { currentOrders } = getState().orders
  if (!currentOrders?.some(isOrder(orderID))) return
  dispatch(currentOrdersAction(currentOrders.filter((order) => !isOrder(orderID)(order))))
}

/** Tells the new name of an order to lists that are not in the store. */
export const orderNames = listeners<[orderID: string, orderName: string]>()

/** Sets the customer's name for an order in all lists. */
export function nameOrder(orderID: string, orderName: string) {
  const named = (order: OrderRecord) => (isOrder(orderID)(order) ? { ...order, orderName } : order)
  const { currentOrders, completedOrders } = getState().orders
  if (currentOrders) {
    listRequests.current.dropAnswers()
    dispatch(currentOrdersAction(currentOrders.map(named)))
  }
  if (completedOrders) {
    listRequests.completed.dropAnswers()
    dispatch(completedOrdersAction(completedOrders.map(({ title, data }) => ({ title, data: data.map(named) }))))
  }
  orderNames.tell(orderID, orderName)
}
