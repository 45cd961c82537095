import { accountApi } from '#/account/api'
import { bookingApi } from '#/booking/api'
import type { ApiReply } from '#/core/client'
import { groupByDay, newestFirst } from '#/core/days'
import {
  balanceAction,
  cancelledOrdersAction,
  cardsAction,
  completedOrdersAction,
  currentOrdersAction,
  currentOrdersCountAction,
  dispatch,
  labourAction,
  orderBookingTimeAction,
  packetCitiesAction,
  packetsMaxQtyAction,
  requestedOrdersAction,
  trucksAction,
} from '#/core/store'
import { expressApi } from '#/express/api'
import { ordersApi } from '#/orders/api'
import { paymentsApi } from '#/payments/api'
import { storage } from '#/platform/storage'
import { showError } from '#/ui/DropDownHolder'

/**
 * What the home screens load into the store when they start, and what live events load again.
 * A loader never fails towards its caller: without an answer the store keeps what it had.
 */

/** Waits for a reply and hands on its payload; a refusal is shown only where `onError` is given. */
async function load<Payload>(
  call: Promise<ApiReply<Payload>>,
  take: (payload: Payload) => void,
  onError?: (error: string) => void,
) {
  try {
    const reply = await call
    if (reply.success) take(reply.success)
    else onError?.(reply.error ?? '')
  } catch (error) {
    console.info('not loaded:', error instanceof Error ? error.message : error)
  }
}

export const getTrucks = (userID: string | null) =>
  load(bookingApi.getAllFleetDetails(userID ? { userID } : {}), (trucks) => dispatch(trucksAction(trucks)), showError)

export const getHelpers = () => load(bookingApi.workerPrice(), (labour) => dispatch(labourAction(labour)), showError)

export const getPacketMaxQuantity = () =>
  load(expressApi.getPacketConfigData(), (limits) => dispatch(packetsMaxQtyAction(limits)))

export const getAllowedCities = () =>
  load(expressApi.getPacketAllowedCities(), (cities) =>
    dispatch(
      packetCitiesAction({
        pickUpCities: cities.filter((city) => city.type === 'pickup'),
        deliveryCities: cities.filter((city) => city.type === 'delivery'),
      }),
    ),
  )

export const orderBookingTimings = () =>
  load(bookingApi.getOrderBookingTimingsMessage(), (message) => dispatch(orderBookingTimeAction(message)))

export const getCardsList = (userID: string) =>
  load(paymentsApi.cardList({ userID }), (cards) => dispatch(cardsAction(cards)))

export const getWalletBalance = (userID: string) =>
  load(paymentsApi.balanceInWallet({ userID }), ({ amount }) => dispatch(balanceAction(amount)))

/** Counts may be 0, which elsewhere means "no answer". */
async function loadCount(call: Promise<ApiReply<number>>, take: (count: number) => void) {
  const reply = await call.catch(() => undefined)
  if (typeof reply?.success === 'number') take(reply.success)
}

export const getCurrentOrderCount = (userID: string) =>
  loadCount(ordersApi.userCurrentOrdersCount({ userID }), (count) => dispatch(currentOrdersCountAction(count)))

/** How many orders are still to be paid at delivery. */
export const getActiveOrdersCount = (userID: string, take: (count: number) => void) =>
  loadCount(ordersApi.getUserPADOrders({ userID }), take)

export async function getRequestedOrders() {
  const userID = await storage.get('userID')
  if (!userID) return
  await load(ordersApi.userRequestedOrders({ userID }), (orders) =>
    dispatch(requestedOrdersAction(groupByDay(orders, (order) => order.date))),
  )
}

export async function getCurrentOrders() {
  const userID = await storage.get('userID')
  if (!userID) return
  await load(ordersApi.currentOrdersOfSpecificUser({ userID }), (orders) =>
    dispatch(currentOrdersAction(newestFirst(orders, (order) => order.date))),
  )
}

export async function getCompletedOrders() {
  const userID = await storage.get('userID')
  if (!userID) return
  await load(ordersApi.completedOrdersOfSpecificUser({ userID, page: 1 }), (orders) =>
    dispatch(completedOrdersAction(groupByDay(orders, (order) => order.completedDate ?? ''))),
  )
}

export const getCancelledOrders = (userID: string) =>
  load(
    ordersApi.allUserCancelledOrders({ userID, page: 1 }),
    (orders) => dispatch(cancelledOrdersAction(groupByDay(orders, (order) => order.cancel?.cancelledDate ?? ''))),
    showError,
  )

export async function getSupportCenters(userID: string) {
  const reply = await accountApi.supportCenters({ userID }).catch(() => undefined)
  return reply?.success || null
}
