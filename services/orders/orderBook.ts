import type { OrderRecord } from '#/core/records'
import type { Position } from '#/platform/types'
import { truckSizes } from '../booking/catalogue'
import { type Books, table } from '../books'

/**
 * The one table of orders. Placing, accepting, starting and delivering move an order through its lists; every
 * list and count of the app reads from here.
 */

export type OrderList = 'requested' | 'current' | 'completed' | 'cancelled'

type Step = {
  status: string
  currentDate: string
  personName?: string
  personMobileNumber?: string
}

/** One truck of an order: who drives it, and how far he is. */
export type Trip = {
  offer: {
    driverID: string
    driverName: string
    plateNumber: string
    mobileNumber: string
    status: 'accepted' | 'started' | 'completed'
    tripCode: string
    orderID: string
    date: string
    totalDriverAmount: number
  }
  pickup?: Step
  /** One for each drop point that has been reached. */
  deliveries: Step[]
  /** The road that he drives at the moment, or the one point where he stands. */
  way: { points: Position[]; since: number; ms: number }
}

/** Fields that an order's record gets from its drivers and its payment, whenever it is read. */
type Derived =
  | 'status'
  | 'cash'
  | 'finalPaymentMode'
  | 'acceptedDriversCount'
  | 'acceptedDriver'
  | 'pendingDrivers'
  | 'truckSizeAr'
  | 'truckSizeUrdu'
  | 'truckTypeAr'
  | 'truckTypeUrdu'

export type Order = Omit<OrderRecord, Derived | 'invoiceID' | 'paymentMode'> & {
  invoiceID: string
  paymentMode: string[]
  list: OrderList
  /** The customer who completed what a partner had prepared. */
  customerID?: string
  isPaid: boolean
  /** The trucks with their workers, before insurance, discount and VAT: an invoice begins with it. */
  userPrice: number
  vat: number
  calculatedVatAmount: number
  labourPrice?: number
  insuranceAmount?: number
  discount?: number
  distance: number
  trips: Trip[]
}

export const orders = table((): Order[] => [])

export const orderOf = (books: Books, orderID: string) => orders(books).find((order) => order.orderID === orderID)

/** The orders that a customer sees: his own, and those that a partner placed for him. */
export const ordersOf = (books: Books, userID: string, list?: OrderList) =>
  orders(books).filter(
    (order) => (order.userID === userID || order.customerID === userID) && (list === undefined || order.list === list),
  )

/** What a customer still owes for orders that are paid at delivery. */
export const unpaidOrdersOf = (books: Books, userID: string) =>
  ordersOf(books, userID).filter(({ isPaid, list }) => !isPaid && list !== 'cancelled')

export const isDelivered = ({ trips }: Order) =>
  trips.length > 0 && trips.every(({ offer }) => offer.status === 'completed')

/** An order as every list and page of the app gets it. */
export function recordOf(order: Order): OrderRecord {
  const { list, trips, isPaid, customerID, ...record } = order
  const size = truckSizes().find(({ name }) => name === order.truckSize)
  const type = size?.truckDetails.find(({ name }) => name === order.truckType)
  return {
    ...record,
    truckSizeAr: size?.namear ?? order.truckSize,
    truckSizeUrdu: size?.nameurdu ?? order.truckSize,
    truckTypeAr: type?.namear ?? order.truckType,
    truckTypeUrdu: type?.nameurdu ?? order.truckType,
    status: isDelivered(order) ? 'completed' : list,
    cash: isPaid ? 0 : order.totalPrice,
    finalPaymentMode: isPaid ? undefined : 'PayAfterDelivery',
    acceptedDriversCount: trips.length,
    acceptedDriver: trips.length,
    pendingDrivers: order.trucksCount - trips.length,
  }
}

/** A delivered order is completed once it is paid. */
export function settle(books: Books, order: Order) {
  if (!order.isPaid || !isDelivered(order)) return
  order.list = 'completed'
  order.completedDate = books.now().toISOString()
}
