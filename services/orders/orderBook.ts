import type { PlaceOrderBody } from '#/booking/placement/order'
import type { DriverOffer, OrderRecord, PointProgress, PriceDetails } from '#/core/records'
import type { Position } from '#/platform/types'
import { truckSizes } from '../booking/catalogue'
import { type Books, table } from '../books'

/**
 * The table of all orders. Placing, accepting, starting, delivering and cancelling move an order through its lists. All
 * lists, pages and counts of the app are read from here.
 */

export type OrderList = 'requested' | 'current' | 'completed' | 'cancelled'

/** One truck of an order, with its driver and its progress. */
export type Trip = {
  offer: DriverOffer & { status: 'accepted' | 'started' | 'completed'; driverLicenceNumber: string }
  pickup?: PointProgress
  /** One for each drop point that has been reached. */
  deliveries: PointProgress[]
  /** The road on which the truck drives at the moment, or the single point where it stands. */
  way: { points: Position[]; since: number; ms: number }
  /** Ratings of the driver. A partner and the customer can each give one. */
  ratings: { [userID: string]: { comment: string; rating: number } }
  /** The customer's answer to the question whether the delivery was fine. */
  verdict?: { isApproved: boolean; notes?: string }
}

/** Fields of an order's record that are not stored, but calculated whenever it is read. */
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
  | 'orderName'

export type Order = Omit<OrderRecord, Derived | 'invoiceID' | 'paymentMode'> & {
  invoiceID: string
  paymentMode: string[]
  list: OrderList
  /** The customer who has completed the order, if a partner has prepared it. */
  customerID?: string
  /** The names that users have given the order. */
  names: { [userID: string]: string }
  isPaid: boolean
  /** Price of the trucks and their workers, before insurance, discount and VAT. */
  userPrice: number
  vat: number
  calculatedVatAmount: number
  labourPrice?: number
  insuranceAmount?: number
  discount?: number
  distance: number
  /** The bill of an express shipment. */
  invoiceDetails?: PriceDetails
  /** Cancelled trucks that were refunded. `trucksCount` and the order's price no longer include them. */
  cancelledTrucksCount?: number
  totalRepaymentAmount?: number
  /** The charge for a cancelled order, and the refund. */
  cancellationCharges?: number
  refundedAmount?: number
  trips: Trip[]
}

export const orders = table((): Order[] => [])

type Sent =
  | 'pickupLocation'
  | 'targetLocation'
  | 'lat'
  | 'long'
  | 'listOfCities'
  | 'pickupDate'
  | 'truckSize'
  | 'truckType'
  | 'logo'
  | 'trucksCount'
  | 'valueOfGoods'
  | 'distance'

/** The fields of a new order that are taken from the request. The caller adds the price. */
export const sentOrder = (books: Books, sent: Pick<PlaceOrderBody, Sent>) => ({
  list: 'requested' as const,
  date: books.now().toISOString(),
  pickupLocation: sent.pickupLocation,
  targetLocation: sent.targetLocation,
  location: positionOf(sent),
  refPickupLoc: sent.listOfCities[0]?.regions,
  pickupTime: sent.pickupDate,
  truckSize: sent.truckSize,
  truckType: sent.truckType,
  logo: sent.logo,
  trucksCount: sent.trucksCount,
  valueOfGoods: sent.valueOfGoods,
  distance: sent.distance,
  names: {},
  trips: [],
})

/** The position of the customer's phone, if the app has sent it. */
export const positionOf = ({ lat, long }: { lat: unknown; long: unknown }) =>
  typeof lat === 'number' && typeof long === 'number' ? [{ latitude: lat, longitude: long }] : []

export const orderOf = (books: Books, orderID: string) => orders(books).find((order) => order.orderID === orderID)

/** The orders in a user's lists, or in one of them. They include those that a partner has placed for the user. */
export const ordersOf = (books: Books, userID: string, list?: OrderList) =>
  orders(books).filter((order) => peopleOf(order).includes(userID) && (list === undefined || order.list === list))

/** All users who have the order in their lists. */
export const peopleOf = ({ userID, customerID }: Order) => [...new Set([userID, customerID ?? userID])]

/** The orders that a user still has to pay. */
export const unpaidOrdersOf = (books: Books, userID: string) =>
  ordersOf(books, userID).filter(({ isPaid, list }) => !isPaid && list !== 'cancelled')

export const isDelivered = ({ trips, trucksCount }: Order) =>
  trips.length > 0 && trips.length >= trucksCount && trips.every(({ offer }) => offer.status === 'completed')

const truckSizeOf = ({ truckSize }: Order) => truckSizes().find(({ name }) => name === truckSize)

/** The catalogue's entry of an order's truck. */
export const truckTypeOf = (order: Order) =>
  truckSizeOf(order)?.truckDetails.find(({ name }) => name === order.truckType)

/** The names of an order's truck in all languages. */
export function truckNamesOf(order: Order) {
  const { truckSize, truckType } = order
  const [size, type] = [truckSizeOf(order), truckTypeOf(order)]
  return {
    truckSize,
    truckType,
    truckSizeAr: size?.namear,
    truckSizeUrdu: size?.nameurdu,
    truckTypeAr: type?.namear,
    truckTypeUrdu: type?.nameurdu,
  }
}

/** An order as the app receives it. `orderName` is the name that this user has given it. */
export function recordOf(order: Order, userID = order.userID): OrderRecord {
  const { list, trips, isPaid, customerID, names, invoiceDetails, ...record } = order
  return {
    ...record,
    ...truckNamesOf(order),
    orderName: names[userID],
    status: isDelivered(order) ? 'completed' : list,
    cash: isPaid ? 0 : order.totalPrice,
    finalPaymentMode: isPaid ? 'paid' : 'PayAfterDelivery',
    acceptedDriversCount: trips.length,
    acceptedDriver: trips.length,
    pendingDrivers: order.trucksCount - trips.length,
  }
}

/** Completes an order that is both delivered and paid. */
export function completeIfPaid(books: Books, order: Order) {
  if (!order.isPaid || !isDelivered(order)) return
  order.list = 'completed'
  order.completedDate = books.now().toISOString()
}
