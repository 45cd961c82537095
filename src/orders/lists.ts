import { listeners } from '#/core/listeners'
import { inOrder } from '#/core/load'
import { type OrderRecord, type OrderSection, same } from '#/core/records'
import { completedOrdersAction, currentOrdersAction, dispatch, getState, requestedOrdersAction } from '#/core/store'

/** Changes single orders in the lists of the store. A list that was never loaded stays that way. */

export type Listed = { orderID: string }

const questions = { requested: inOrder(), current: inOrder(), completed: inOrder(), cancelled: inOrder() }
export type OrderList = keyof typeof questions

export const askFor = (list: OrderList) => questions[list]()

/** Drops answers to earlier requests. Their loader then asks again. */
export const outdate = (list: OrderList) => void askFor(list)()

export const isOrder = (orderID: unknown) => (order: Listed) => same(order.orderID, orderID)

/** Removes an order, and its day if no other order is left there. */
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

/** Tells the new name of an order to lists that are not in the store. */
export const orderNames = listeners<[orderID: string, orderName: string]>()

/** Sets the customer's name for an order in all lists. */
export function nameOrder(orderID: string, orderName: string) {
  const named = (order: OrderRecord) => (isOrder(orderID)(order) ? { ...order, orderName } : order)
  const { currentOrders, completedOrders } = getState().orders
  if (currentOrders) dispatch(currentOrdersAction(currentOrders.map(named)))
  if (completedOrders)
    dispatch(completedOrdersAction(completedOrders.map(({ title, data }) => ({ title, data: data.map(named) }))))
  orderNames.tell(orderID, orderName)
}
