import type { PartialOrderRequest } from '#/booking/partialOrder'
import type { PastBooking } from '#/booking/repeat/order'
import type { TimeSlotDay } from '#/booking/timeSlots'
import { get, post, postEmpty } from '#/core/client'
import type { Labour, LocalizedName, PartialOrder, PickupTime, TruckSize } from '#/core/records'

export const bookingApi = {
  /** The truck catalogue. For a guest the id is left out. */
  getAllFleetDetails: get<{ userID?: string }, TruckSize[]>('BASE_API_URL', '/api/v2/user/fleets/getAllFleetDetails'),
  workerPrice: postEmpty<undefined, Labour>('BASE_API_ORDERS', '/api/v1/order/workerPrice'),
  getOrderBookingTimingsMessage: get<undefined, LocalizedName>(
    'BASE_API_ORDERS',
    '/api/v1/order/getOrderBookingTimingsMessage',
  ),
  /** The pick-up days and slots of a truck, earliest first. A trip has those of its package. */
  getTimeSlots: get<{ truckSize: string; truckType: string; tripID?: string }, TimeSlotDay[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/getTimeSlots',
  ),
  validateOrderPickupTime: post<{ userID: string | null; pickupDateTime: PickupTime }, unknown>(
    'BASE_API_ORDERS',
    '/api/v1/order/validateOrderPickupTime',
  ),
  /** Whether the insurance covers a load, given by its English name. Without a `message` there is nothing to tell. */
  getLoadInsuranceCoveredStatus: get<{ loadType: string }, unknown, { message: LocalizedName }>(
    'BASE_API_ORDERS',
    '/api/v1/order/getLoadInsuranceCoveredStatus',
  ),
  placePartialOrderByPartnerV2: post<PartialOrderRequest, unknown>(
    'BASE_API_ORDERS',
    '/api/v1/order/placePartialOrderByPartnerV2',
  ),
  /**
   * The order that a partner has prepared for this customer. If there are several, only their number comes. If there is
   * none, the record is empty, or `true` or a text comes instead.
   */
  getPartialOrderDetailsOfAUser: get<
    { userID: string },
    PartialOrder | number | true | string | Record<string, never>,
    { partnerName: string }
  >('BASE_API_ORDERS', '/api/v1/order/getPartialOrderDetailsOfAUser', { isCount: true }),
  /** For a customer without orders a text comes instead of the list. */
  userUniqueOrders: get<{ userID: string }, PastBooking[] | string>(
    'BASE_API_ORDERS',
    '/api/v1/order/userUniqueOrders',
  ),
}
