import type { PlaceOrderBody } from '#/booking/placement/order'
import type { DriverOffer, OrderRecord, PointProgress, PriceDetails } from '#/core/records'
import type { Position } from '#/platform/types'
import { truckSizes } from '../booking/catalogue'
import { type Books, table } from '../books'

/**
 * The one table of orders. Placing, accepting, starting, delivering and cancelling move an order through its lists;
 * every list, page and count of the app reads from here.
 */

export type OrderList = 'requested' | 'current' | 'completed' | 'cancelled'

/** One truck of an order: who drives it, and how far he is. */
export type Trip = {
  offer: DriverOffer & { status: 'accepted' | 'started' | 'completed'; driverLicenceNumber: string }
  pickup?: PointProgress
  /** One for each drop point that has been reached. */
  deliveries: PointProgress[]
  /** The road that he drives at the moment, or the one point where he stands. */
  way: { points: Position[]; since: number; ms: number }
  /** What each of those whose order it is thinks of the driver. */
  ratings: { [userID: string]: { comment: string; rating: number } }
  /** What the customer said of the delivery: that all is well, or what is not. */
  verdict?: { isApproved: boolean; notes?: string }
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
  | 'orderName'

export type Order = Omit<OrderRecord, Derived | 'invoiceID' | 'paymentMode'> & {
  invoiceID: string
  paymentMode: string[]
  list: OrderList
  /** The customer who completed what a partner had prepared. */
  customerID?: string
  /** What each of those whose order it is calls it. */
  names: { [userID: string]: string }
  isPaid: boolean
  /** The trucks with their workers, before insurance, discount and VAT: an invoice begins with it. */
  userPrice: number
  vat: number
  calculatedVatAmount: number
  labourPrice?: number
  insuranceAmount?: number
  discount?: number
  distance: number
  /** The bill of an express shipment. */
  invoiceDetails?: PriceDetails
  /** Trucks that the customer gave up. They are no longer in `trucksCount`, nor is their price in the order's. */
  cancelledTrucksCount?: number
  totalRepaymentAmount?: number
  /** What a cancelled order cost all the same, and what came back. */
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

/** An order as it was sent, on its way to the drivers. What it costs is another matter. */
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

/** Where the customer's phone was, if it knew. */
export const positionOf = ({ lat, long }: { lat: unknown; long: unknown }) =>
  typeof lat === 'number' && typeof long === 'number' ? [{ latitude: lat, longitude: long }] : []

export const orderOf = (books: Books, orderID: string) => orders(books).find((order) => order.orderID === orderID)

/** The orders that a customer sees: his own, and those that a partner placed for him. */
export const ordersOf = (books: Books, userID: string, list?: OrderList) =>
  orders(books).filter((order) => peopleOf(order).includes(userID) && (list === undefined || order.list === list))

/** Everyone who sees the order among his own. */
export const peopleOf = ({ userID, customerID }: Order) => [...new Set([userID, customerID ?? userID])]

/** What a customer still owes for orders that are paid at delivery. */
export const unpaidOrdersOf = (books: Books, userID: string) =>
  ordersOf(books, userID).filter(({ isPaid, list }) => !isPaid && list !== 'cancelled')

export const isDelivered = ({ trips, trucksCount }: Order) =>
  trips.length > 0 && trips.length >= trucksCount && trips.every(({ offer }) => offer.status === 'completed')

const truckSizeOf = ({ truckSize }: Order) => truckSizes().find(({ name }) => name === truckSize)

/** The catalogue's entry of an order's truck. */
export const truckTypeOf = (order: Order) =>
  truckSizeOf(order)?.truckDetails.find(({ name }) => name === order.truckType)

/** An order's truck in all languages. */
export function truckNamesOf(order: Order) {
  const { truckSize, truckType } = order
  const [size, type] = [truckSizeOf(order), truckTypeOf(order)]
  return {
    truckSize,
    truckType,
    truckSizeAr: size?.namear ?? truckSize,
    truckSizeUrdu: size?.nameurdu ?? truckSize,
    truckTypeAr: type?.namear ?? truckType,
    truckTypeUrdu: type?.nameurdu ?? truckType,
  }
}

/** An order as every list and page of the app gets it. Its name is that of the user who reads it. */
export function recordOf(order: Order, userID = order.userID): OrderRecord {
  const { list, trips, isPaid, customerID, names, invoiceDetails, ...record } = order
  return {
    ...record,
    ...truckNamesOf(order),
    orderName: names[userID],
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
