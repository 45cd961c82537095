import { get } from '#/core/client'
import type { OrderRecord, RequestedOrder } from '#/core/records'

type User = { userID: string }

export const ordersApi = {
  userCurrentOrdersCount: get<User, number>('BASE_API_ORDERS', '/api/v1/order/userCurrentOrdersCount'),
  /** How many orders are still to be paid at delivery. */
  getUserPADOrders: get<User, number>('BASE_API_ORDERS', '/api/v1/order/getUserPADOrders'),
  userRequestedOrders: get<User, RequestedOrder[]>('BASE_API_ORDERS', '/api/v1/order/userRequestedOrders'),
  currentOrdersOfSpecificUser: get<User, OrderRecord[]>('BASE_API_ORDERS', '/api/v1/order/currentOrdersOfSpecificUser'),
  completedOrdersOfSpecificUser: get<User & { page: number }, OrderRecord[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/completedOrdersOfSpecificUser',
  ),
  allUserCancelledOrders: get<User & { page: number }, OrderRecord[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/allUserCancelledOrders',
  ),
}
