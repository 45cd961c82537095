import { useEffect, useEffectEvent } from 'react'
import { io, type Socket } from 'socket.io-client'
import { config } from '#/core/config'
import { listeners } from '#/core/listeners'
import { readMissed } from '#/core/load'
import { type NotificationRecord, same } from '#/core/records'
import { leaveToOtherPhone, onSessionEnd, signedInUser, signOut } from '#/core/session'
import { dispatch, driverTripAcceptedAction, getState, socketAction } from '#/core/store'
import { changeNotices } from '#/notifications/notices'
import { dropCurrentOrder, dropListAnswers, isOrder } from '#/orders/lists'
import {
  getCancelledOrders,
  getCompletedOrders,
  getCurrentOrderCount,
  getCurrentOrders,
  getRequestedOrders,
  readOpenOrders,
} from '#/orders/loaders'
import { renewBalance } from '#/payments/loaders'
import { storage } from '#/platform/storage'

/**
 * The live connection of the signed-in customer. It opens with the session and closes with it. The handlers in this
 * file keep the store up to date. Screens subscribe too, and load again what is not in the store.
 */

export const socketEvents = {
  TRIP_ACCEPTED: 'TRIP_ACCEPTED',
  TRIP_COMPLETED: 'TRIP_COMPLETED',
  ORDER_PLACED_CASH_MODE: 'ORDER_PLACED_CASH_MODE',
  DRIVER_TRIP_STARTED: 'DRIVER_TRIP_STARTED',
  DRIVER_CANCELLED_ORDER: 'DRIVER_CANCELLED_ORDER',
  USER_SUSPENDED_NOTIFICATION: 'USER-SUSPENDED-NOTIFICATION',
  ALL_DRIVERS_CANCELLED_ORDER: 'ALL-DRIVERS-CANCELLED-ORDER',
  USER_NOTIFICATION_BEFORE_PICKUP_TIME: 'USER-NOTIFICATION-BEFORE-PICKUP-TIME',
  DEVICE_LOGOUT: 'DEVICE_LOGOUT',
  ALL_USERS_FROM_ADMIN: 'ALL-USERS-FROM-ADMIN',
  CONVERTED_INDIVIDUAL_TO_COMPANY: 'CONVERTED_INDIVIDUAL_TO_COMPANY',
  CONTRACT_ASSIGNED: 'CONTRACT_ASSIGNED',
  CONTRACT_CANCELLED: 'CONTRACT_CANCELLED',
  CONTRACT_CLOSED: 'CONTRACT_CLOSED',
  CONTRACT_DRIVER_CANCELLED: 'CONTRACT_DRIVER_CANCELLED',
} as const

/** The values of `type` in a notification record. */
export const notificationTypes = {
  TRIP_ACCEPTED: 'TRIP-ACCEPTED',
  ORDER_PLACED_CASH_MODE: 'ORDER-PLACED-CASH-MODE',
  TRIP_COMPLETED: 'TRIP-ENDED',
  USER_CANCELLED_ORDER: 'USER-CANCELLED-ORDER',
  USER_SUSPENDED_NOTIFICATION: 'USER-SUSPENDED-NOTIFICATION',
  USER_ALERT_NOTIFICATION: 'USER-ALERT-NOTIFICATION',
  USER_NOTIFICATION_BEFORE_PICKUP_TIME: 'USER-NOTIFICATION-BEFORE-PICKUP-TIME',
  ALL_USERS: 'ALL-USERS',
} as const

type Payload = NotificationRecord & { orderID: string; isPaymentDone?: boolean; token?: string }

let connection: Socket | undefined

onSessionEnd(() => {
  connection?.disconnect()
  connection = undefined
})

/** Opens the live connection, unless there is one: it reconnects by itself. Returns whether there was none. */
export function openLiveEvents(userID: string) {
  if (connection) return false
  connection = io(config.BASE_API_NOTI, {
    query: { userID },
    transports: ['websocket', 'polling'],
    // Without this, networks that block web sockets would get no events at all.
    tryAllTransports: true,
  })
  connection.io.on('reconnect', readMissed)
  connection.on('connect', () => dispatch(socketAction(true)))
  connection.on('disconnect', () => dispatch(socketAction(false)))
  connection.onAny((event: string, payload: Payload) => {
    dropListAnswers()
    // The screens come first, since a handler can sign the customer out.
    screenHandlers.tell(event, payload)
    handlers[event]?.(payload)
  })
  return true
}

/** The fields by which screens find out whether an event is about them. Ids arrive as numbers or as texts. */
type LivePayload = { userID?: string; orderID?: string; contractID?: string; driverID?: string }

const screenHandlers = listeners<[event: string, payload: LivePayload]>()

/** Calls the handler for each live event while the screen is mounted, before the store is changed. */
export function useLiveEvents(handler: (event: string, payload: LivePayload) => void) {
  const onEvent = useEffectEvent(handler)
  useEffect(() => screenHandlers.add((event, payload) => onEvent(event, payload)), [])
}

const handlers: Record<string, (payload: Payload) => void> = {
  [socketEvents.ORDER_PLACED_CASH_MODE]: (payload) =>
    insertNotice({ ...payload, type: notificationTypes.ORDER_PLACED_CASH_MODE }, sameOrder),

  [socketEvents.CONVERTED_INDIVIDUAL_TO_COMPANY]: () => void signOut(),

  [socketEvents.TRIP_COMPLETED]: (payload) => {
    insertNotice({ ...payload, type: notificationTypes.TRIP_COMPLETED }, sameOrder)
    // A delivered order stays among the current orders until it is paid.
    const isPaid = payload.isPaymentDone === true
    if (isPaid) dropCurrentOrder(payload.orderID)
    else if (getState().orders.currentOrders?.length) void getCurrentOrders()
    // A company's order may be completed although the event does not say that it is paid.
    if (isPaid || getState().profile?.registeredAs === 'company')
      reloadUnlessHeld(getState().orders.completedOrders, payload.orderID, getCompletedOrders)
  },

  [socketEvents.TRIP_ACCEPTED]: (payload) => {
    insertNotice({ ...payload, type: notificationTypes.TRIP_ACCEPTED }, sameOrder)
    // The card of the order shows how many drivers it has. An order that no list has was placed on another phone, perhaps
    // by the customer of a partner: it then replaces the one that the partner had prepared.
    const { requestedOrders, currentOrders } = getState().orders
    if (inList(currentOrders, payload.orderID)) void getCurrentOrders()
    else if (requestedOrders) void getRequestedOrders()
  },

  [socketEvents.DRIVER_TRIP_STARTED]: ({ orderID }) => {
    dispatch(driverTripAcceptedAction(orderID))
    const { requestedOrders, currentOrders } = getState().orders
    if (inSections(requestedOrders, orderID)) void getRequestedOrders()
    if (currentOrders && !inList(currentOrders, orderID)) {
      void getCurrentOrders()
      void getCurrentOrderCount()
    }
  },

  // The cards show how many drivers an order has.
  [socketEvents.DRIVER_CANCELLED_ORDER]: readOpenOrders,

  [socketEvents.USER_SUSPENDED_NOTIFICATION]: (payload) => {
    insertNotice({ ...payload, type: notificationTypes.USER_SUSPENDED_NOTIFICATION }, sameNotice)
    void getCurrentOrderCount()
  },

  [socketEvents.ALL_DRIVERS_CANCELLED_ORDER]: ({ orderID }) => {
    if (getState().orders.currentOrders) void getCurrentOrderCount()
    dropCurrentOrder(orderID)
    reloadUnlessHeld(getState().orders.requestedOrders, orderID, getRequestedOrders)
  },

  [socketEvents.USER_NOTIFICATION_BEFORE_PICKUP_TIME]: (payload) =>
    insertNotice(payload, (one, other) => same(one.notificationID, other.notificationID)),

  [socketEvents.DEVICE_LOGOUT]: ({ token }) => void followSignIn(token),

  [socketEvents.ALL_USERS_FROM_ADMIN]: (payload) =>
    insertNotice({ ...payload, type: notificationTypes.ALL_USERS }, () => false),

  USER_CANCELLED_ORDER: (payload) => {
    if (!same(payload.userID, signedInUser())) return
    // The event does not say which order leaves its list.
    readOpenOrders()
    void getCancelledOrders()
  },

  PACKET_ASSIGNED_BY_ADMIN: () => {
    void getCurrentOrderCount()
    if (!getState().orders.requestedOrders?.length) return
    void getCurrentOrders()
    void getRequestedOrders()
  },

  PACKET_TRIP_COMPLETED_BY_ADMIN: ({ orderID }) => {
    void getCurrentOrderCount()
    if (inList(getState().orders.currentOrders, orderID)) {
      void getCompletedOrders()
      dropCurrentOrder(orderID)
    }
  },

  PACKET_CANCELLED_BY_ADMIN: ({ orderID }) => {
    renewBalance()
    void getCancelledOrders()
    void getCurrentOrderCount()
    if (inList(getState().orders.currentOrders, orderID)) dropCurrentOrder(orderID)
    else void getRequestedOrders()
  },
}

/** Adds a notification to the top of the list, but not to an empty one: only the notification screen fills it. */
const insertNotice = (notice: Payload, isSame: (one: NotificationRecord, other: NotificationRecord) => boolean) =>
  changeNotices((notices) =>
    notices.length === 0 || notices.some((one) => isSame(one, notice)) ? notices : [notice, ...notices],
  )

const sameOrder = (one: NotificationRecord, other: NotificationRecord) =>
  same(one.orderID, other.orderID) && one.type === other.type
const sameNotice = (one: NotificationRecord, other: NotificationRecord) =>
  same(one.notificationID, other.notificationID) && one.type === other.type

type Listed = { orderID: string }

const inList = (orders: Listed[] | null, orderID: string) => orders?.some(isOrder(orderID)) ?? false
const inSections = (sections: { data: Listed[] }[] | null, orderID: string) =>
  sections?.some((section) => inList(section.data, orderID)) ?? false

/** Reloads a list that lacks this order. A list that was never loaded is left to its own screen. */
function reloadUnlessHeld(sections: { data: Listed[] }[] | null, orderID: string, reload: () => Promise<void>) {
  if (sections && !inSections(sections, orderID)) void reload()
}

/** Signs out, after a warning, unless this phone itself has signed in. */
async function followSignIn(token: string | undefined) {
  if (!token || token === (await storage.get('userToken'))) return
  await leaveToOtherPhone(getState().profile?.userName, { afterMs: 3000 })
}
