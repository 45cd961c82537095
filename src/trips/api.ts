import { get, post } from '#/core/client'
import type { OrderRecord } from '#/core/records'
import type { orderDetailsApi } from '#/orders/api'
import type { tripOrderBody } from '#/trips/booking/trip'

/** A package with its orders. An order is "placed", "accepted", "current", "cancelled" or "completed". */
export type MonthlyTripPackageDetails = {
  tripID: string
  usedOrders: number
  availableOrders: number
  totalOrders: number
  currentOrders: number
  tripStartDate: string
  tripEndDate: string
  truckSize: string
  truckSizeArabic?: string
  truckSizeeUrdu?: string
  truckType: string
  truckTypeArabic?: string
  truckTypeUrdu?: string
  city: string
  cityArabic?: string
  cityUrdu?: string
  listOfOrders?: OrderRecord[]
}

/** A new order of a package. The names of its truck have the fields of a package, not those of an order. */
type TripOrderRecord = OrderRecord & {
  tripID: string
  truckSizeArabic?: string
  truckSizeeUrdu?: string
  truckTypeArabic?: string
  truckTypeUrdu?: string
}

type Numbers = Parameters<typeof orderDetailsApi.addMobileNumbersInOrders>[0]

const path = '/api/v1/order/monthlyTrips'

export const tripsApi = {
  getMonthlyTripDetails: get<{ userID: string; tripID: string }, MonthlyTripPackageDetails>(
    'BASE_API_ORDERS',
    `${path}/getMonthlyTripDetails`,
  ),
  /** Returns the list that holds the order now, such as "requested" or "current". The path does have two slashes. */
  getMonthlyTripOrderStatus: get<{ userID: string; orderID: string }, { status: string }>(
    'BASE_API_ORDERS',
    '/api//v1/order/monthlyTrips/getMonthlyTripOrderStatus',
  ),
  /** The answer is a text that ends with the id of the new order. */
  placeMonthlyTripOrder: post<ReturnType<typeof tripOrderBody>, string>(
    'BASE_API_ORDERS',
    `${path}/placeMonthlyTripOrder`,
  ),
  getTripOrderDetails: get<{ userID: string; orderID: string; tripID: string }, TripOrderRecord>(
    'BASE_API_ORDERS',
    `${path}/getTripOrderDetails`,
  ),
  addMobileNumberInMonthlyTripsOrders: post<Numbers & { tripID: string }, unknown, { orderCancelled: true }>(
    'BASE_API_ORDERS',
    `${path}/addMobileNumberInMonthlyTripsOrders`,
  ),
  /** The agreement as a PDF. */
  monthlyTripInvoiceEnglish: get<{ tripID: string }, { url: string }>(
    'BASE_API_ORDERS',
    `${path}/monthlyTripInvoiceEnglish`,
  ),
  monthlyTripInvoiceArabic: get<{ tripID: string }, { url: string }>(
    'BASE_API_ORDERS',
    `${path}/monthlyTripInvoiceArabic`,
  ),
}
