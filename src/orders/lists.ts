import { inOrder } from '#/core/load'
import { type OrderRecord, type OrderSection, same } from '#/core/records'
import { completedOrdersAction, currentOrdersAction, dispatch, getState, requestedOrdersAction } from '#/core/store'

/** Changes to single orders in the lists that the store holds; a list that was never loaded stays so. */

type Listed = { orderID: string }

const questions = { requested: inOrder(), current: inOrder(), completed: inOrder(), cancelled: inOrder() }
export type OrderList = keyof typeof questions

export const askFor = (list: OrderList) => questions[list]()

/** What was asked before is no news any more, and is asked again. */
export const outdate = (list: OrderList) => void askFor(list)()

export const isOrder = (orderID: unknown) => (order: Listed) => same(order.orderID, orderID)

/** Takes an order out of its day, and the day out of the list when it was the only one. */
const withoutOrder = <Order extends Listed>(sections: OrderSection<Order>[], orderID: string) =>
  sections
    .map(({ title, data }) => ({ title, data: data.filter((order) => !isOrder(orderID)(order)) }))
    .filter(({ data }) => data.length > 0)

export function dropRequestedOrder(orderID: string) {
  outdate('requested')
  const { requestedOrders } = getState().orders
  if (!requestedOrders) return
  dispatch(requestedOrdersAction(withoutOrder(requestedOrders, orderID)))
}

export function dropCurrentOrder(orderID: string) {
  outdate('current')
  const { currentOrders } = getState().orders
  if (!currentOrders?.some(isOrder(orderID))) return
  dispatch(currentOrdersAction(currentOrders.filter((order) => !isOrder(orderID)(order))))
}

/** The customer's own name for an order, wherever it stands. */
export function nameOrder(orderID: string, orderName: string) {
  const named = (order: OrderRecord) => (isOrder(orderID)(order) ? { ...order, orderName } : order)
  const { currentOrders, completedOrders } = getState().orders
  if (currentOrders) dispatch(currentOrdersAction(currentOrders.map(named)))
  if (completedOrders)
    dispatch(completedOrdersAction(completedOrders.map(({ title, data }) => ({ title, data: data.map(named) }))))
}
