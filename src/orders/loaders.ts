import { groupByDay, newestFirst } from '#/core/days'
import { load, loadCount } from '#/core/load'
import { signedInUser } from '#/core/session'
import {
  cancelledOrdersAction,
  completedOrdersAction,
  currentOrdersAction,
  currentOrdersCountAction,
  dispatch,
  requestedOrdersAction,
} from '#/core/store'
import { ordersApi } from '#/orders/api'
import { askFor } from '#/orders/lists'

/** The order lists of the store. Screens show why a list was refused; live events load them without a word. */

type OnError = (error: string | undefined) => void

export const getCurrentOrderCount = (userID: string) =>
  loadCount(ordersApi.userCurrentOrdersCount({ userID }), (count) => dispatch(currentOrdersCountAction(count)))

/** How many orders are still to be paid at delivery. */
export const getActiveOrdersCount = (userID: string, take: (count: number) => void) =>
  loadCount(ordersApi.getUserPADOrders({ userID }), take)

export async function getRequestedOrders(onError?: OnError) {
  const userID = signedInUser()
  if (!userID) return
  const isNews = askFor('requested')
  await load(
    ordersApi.userRequestedOrders({ userID }),
    (orders) => isNews() && dispatch(requestedOrdersAction(groupByDay(orders, (order) => order.date))),
    onError,
  )
}

export async function getCurrentOrders(onError?: OnError) {
  const userID = signedInUser()
  if (!userID) return
  const isNews = askFor('current')
  await load(
    ordersApi.currentOrdersOfSpecificUser({ userID }),
    (orders) => isNews() && dispatch(currentOrdersAction(newestFirst(orders, (order) => order.date))),
    onError,
  )
}

export async function getCompletedOrders(onError?: OnError) {
  const userID = signedInUser()
  if (!userID) return
  const isNews = askFor('completed')
  await load(
    ordersApi.completedOrdersOfSpecificUser({ userID, page: 1 }),
    (orders) => isNews() && dispatch(completedOrdersAction(groupByDay(orders, (order) => order.completedDate ?? ''))),
    onError,
  )
}

export async function getCancelledOrders(onError?: OnError) {
  const userID = signedInUser()
  if (!userID) return
  const isNews = askFor('cancelled')
  await load(
    ordersApi.allUserCancelledOrders({ userID, page: 1 }),
    (orders) =>
      isNews() && dispatch(cancelledOrdersAction(groupByDay(orders, (order) => order.cancel?.cancelledDate ?? ''))),
    onError,
  )
}
