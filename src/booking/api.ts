import type { PartialOrderRequest } from '#/booking/partialOrder'
import type { PastBooking } from '#/booking/repeat/order'
import type { TimeSlotDay } from '#/booking/timeSlots'
import { get, post, postEmpty } from '#/core/client'
import type { Labour, LocalizedName, PartialOrder, PickupTime, TruckSize } from '#/core/records'

export const bookingApi = {
  /** The truck catalogue; a guest asks without an id. */
  getAllFleetDetails: get<{ userID?: string }, TruckSize[]>('BASE_API_URL', '/api/v2/user/fleets/getAllFleetDetails'),
  workerPrice: postEmpty<undefined, Labour>('BASE_API_ORDERS', '/api/v1/order/workerPrice'),
  getOrderBookingTimingsMessage: get<undefined, LocalizedName>(
    'BASE_API_ORDERS',
    '/api/v1/order/getOrderBookingTimingsMessage',
  ),
  /** The pick-up days and slots of a truck, named in English; the first one is the earliest. A package has its own days. */
  getTimeSlots: get<{ truckSize: string; truckType: string; tripID?: string }, TimeSlotDay[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/getTimeSlots',
  ),
  validateOrderPickupTime: post<{ userID: string | null; pickupDateTime: PickupTime }, unknown>(
    'BASE_API_ORDERS',
    '/api/v1/order/validateOrderPickupTime',
  ),
  /** Asks by the load's English name; a message comes only where there is something to say. */
  getLoadInsuranceCoveredStatus: get<{ loadType: string }, unknown, { message: LocalizedName }>(
    'BASE_API_ORDERS',
    '/api/v1/order/getLoadInsuranceCoveredStatus',
  ),
  placePartialOrderByPartnerV2: post<PartialOrderRequest, unknown>(
    'BASE_API_ORDERS',
    '/api/v1/order/placePartialOrderByPartnerV2',
  ),
  /** The order that a partner prepared for this customer; a number where several wait; empty for none. */
  getPartialOrderDetailsOfAUser: get<
    { userID: string },
    PartialOrder | number | Record<string, never>,
    { partnerName: string }
  >('BASE_API_ORDERS', '/api/v1/order/getPartialOrderDetailsOfAUser'),
  /** A customer without orders gets a text. */
  userUniqueOrders: get<{ userID: string }, PastBooking[] | string>(
    'BASE_API_ORDERS',
    '/api/v1/order/userUniqueOrders',
  ),
}
