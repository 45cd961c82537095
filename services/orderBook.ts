import type { PickupTime } from '#/booking/partialOrder'
import type { LocationEntry } from '#/core/records'
import { type Books, table } from './books'
import { truckSizes } from './catalogue'
import type { Context } from './handlers'
import { notify } from './notices'
import { pastOrders } from './pastOrders'

/**
 * The one table of orders. Placing, accepting, starting, delivering and cancelling move an order through its lists;
 * every list, count and page of the app reads from here.
 */

export type OrderList = 'requested' | 'current' | 'completed' | 'cancelled'

type Step = {
  status: string
  currentDate: string
  imagePaths?: Record<string, string | null>
  personName?: string
  personMobileNumber?: string
}

/** One truck of an order: who drives it, and how far he is. */
export type Trip = {
  offer: {
    driverID: string
    driverName: string
    plateNumber: string
    profilePic?: string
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
  position: { lat: number; long: number }
}

type Money = { price: number; totalPrice: number; vat: number; calculatedVatAmount: number }

export type Order = Money & {
  orderID: string
  invoiceID: string
  userID: string
  /** The customer who completed what a partner had prepared. */
  customerID?: string
  list: OrderList
  type?: 'packet'
  tripID?: string
  orderName?: string
  date: string
  completedDate?: string
  cancel?: { cancelledDate: string; reason?: string }
  pickupLocation: LocationEntry[]
  targetLocation: LocationEntry[]
  location?: { latitude: number; longitude: number }[]
  refPickupLoc?: string[]
  pickupTime: PickupTime
  truckSize: string
  truckType: string
  logo: string
  trucksCount: number
  typeOfLoad: string
  exactLoadType?: string
  loadQuanitity?: string
  valueOfGoods: string
  labourPriceOptionID?: string
  labourPrice?: number
  insuranceAmount?: number
  discount?: number
  distance: number
  paymentMode: string[]
  isPaid: boolean
  actualCustomerMobileNumber?: string
  actualCustomerName?: string
  actualCustomerEmail?: string
  /** The customer's note to the drivers, and his papers for them. */
  invoiceNumber?: string
  imagePaths?: Record<string, string>
  trips: Trip[]
}

export const orders = table(pastOrders)

export const orderOf = (books: Books, orderID: string) => orders(books).find((order) => order.orderID === orderID)

/** The orders that a customer sees: his own, and those that a partner placed for him. */
export const ordersOf = (books: Books, userID: string, list?: OrderList) =>
  orders(books).filter(
    (order) => (order.userID === userID || order.customerID === userID) && (list === undefined || order.list === list),
  )

/** What a customer still owes for orders that are paid at delivery. */
export const unpaidOrdersOf = (books: Books, userID: string) =>
  ordersOf(books, userID).filter(({ isPaid, list }) => !isPaid && list !== 'cancelled')

const isDelivered = ({ trips }: Order) => trips.length > 0 && trips.every(({ offer }) => offer.status === 'completed')

/** An order as every list and page of the app gets it. */
export function recordOf(order: Order) {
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

/** The three parts of an order's page. */
export const bundleOf = (order: Order) => [
  { orderDetails: [recordOf(order)] },
  { offerDetails: order.trips.map(({ offer }) => offer) },
  {
    deliveryInformation: order.trips.map(({ offer: { driverID, tripCode }, pickup, deliveries }) => ({
      driverID,
      tripCode,
      pickupPoints: pickup ? [{ pickupPoint: pickup }] : [],
      deliveryPoints: deliveries.map((step, index) => ({ [`deliveryPoint${index + 1}`]: step })),
    })),
  },
]

const drivers = [
  { driverID: 'DRV201', driverName: 'Abdullah Al Dossari', plateNumber: 'A B D 4821', mobileNumber: '966500000101' },
  { driverID: 'DRV202', driverName: 'Imran Khan', plateNumber: 'R S L 7305', mobileNumber: '966500000102' },
  { driverID: 'DRV203', driverName: 'Saad Al Mutairi', plateNumber: 'K N H 1194', mobileNumber: '966500000103' },
  { driverID: 'DRV204', driverName: 'Rashid Ahmed', plateNumber: 'T J V 6620', mobileNumber: '966500000104' },
  { driverID: 'DRV205', driverName: 'Yousef Al Zahrani', plateNumber: 'E D U 3058', mobileNumber: '966500000105' },
]

/** The next driver takes a truck of this order. */
export function newTrip(order: Order, date: string, number: number): Trip {
  const { mobileNumber, ...driver } = drivers[number % drivers.length] as (typeof drivers)[number]
  const { lat, long } = order.pickupLocation[0] as LocationEntry
  return {
    offer: {
      ...driver,
      mobileNumber,
      status: 'accepted',
      tripCode: `${order.orderID}-${order.trips.length + 1}`,
      orderID: order.orderID,
      date,
      totalDriverAmount: Math.round((order.price / order.trucksCount) * 0.85),
    },
    deliveries: [],
    position: { lat: lat - 0.02, long: long - 0.02 },
  }
}

/** What drivers do. Each step takes the earlier ones along, so "deliver" is enough to see an order through. */
export const driverSteps = ['accept', 'start', 'pick up', 'deliver', 'finish'] as const
export type DriverStep = (typeof driverSteps)[number]

/**
 * Lets the drivers of an order take a step. "accept" brings one more driver, the others move all trucks; "deliver"
 * serves the next drop point.
 */
export function drive(books: Books, context: Context, orderID: string, step: DriverStep) {
  const order = orderOf(books, orderID)
  if (!order) throw new Error(`There is no order ${orderID}.`)
  const now = books.now().toISOString()
  const { pickupLocation, targetLocation } = order
  const news = { orderID, pickupLocation, targetLocation }
  const people = [...new Set([order.userID, order.customerID ?? order.userID])]
  const after = (earlier: DriverStep) => drive(books, context, orderID, earlier)

  if (step === 'accept') {
    if (order.trips.length >= order.trucksCount) return
    const busy = orders(books).flatMap(({ trips }) => trips).length
    const trip = newTrip(order, now, busy)
    order.trips.push(trip)
    const message = `${trip.offer.driverName} accepted your order ${orderID}.`
    for (const userID of people)
      notify(books, context, 'TRIP_ACCEPTED', { ...news, userID, type: 'TRIP-ACCEPTED', message })
  }

  if (step === 'start') {
    while (order.trips.length < order.trucksCount) after('accept')
    if (order.list !== 'requested') return
    order.list = 'current'
    for (const { offer } of order.trips) offer.status = 'started'
    for (const userID of people) context.emit(userID, 'DRIVER_TRIP_STARTED', { orderID })
  }

  if (step === 'pick up') {
    after('start')
    for (const trip of order.trips) {
      trip.pickup ??= { status: order.type === 'packet' ? 'picked up' : 'approved', currentDate: now }
      trip.position = at(pickupLocation[0])
    }
  }

  if (step === 'deliver') {
    after('pick up')
    for (const trip of order.trips) {
      const stop = targetLocation[trip.deliveries.length]
      if (!stop) continue
      const person = { personName: stop.responsiblePersonName, personMobileNumber: stop.mobileNumber }
      trip.deliveries.push({ status: 'approved', currentDate: now, ...person })
      trip.position = at(stop)
    }
  }

  if (step === 'finish') {
    while (
      order.trips.length === 0 ||
      order.trips.some(({ deliveries }) => deliveries.length < targetLocation.length)
    ) {
      after('deliver')
    }
    if (isDelivered(order)) return
    for (const { offer } of order.trips) offer.status = 'completed'
    settle(books, order)
    const message = `Your order ${orderID} has arrived.`
    for (const userID of people) {
      const notice = { ...news, userID, type: 'TRIP-ENDED', message }
      notify(books, context, 'TRIP_COMPLETED', notice, { isPaymentDone: order.isPaid })
    }
  }
}

const at = (place: LocationEntry | undefined) => ({ lat: place?.lat ?? 0, long: place?.long ?? 0 })

/** A delivered order is completed once it is paid. */
export function settle(books: Books, order: Order) {
  if (!order.isPaid || !isDelivered(order)) return
  order.list = 'completed'
  order.completedDate = books.now().toISOString()
}

export function cancel(books: Books, order: Order, reason?: string) {
  order.list = 'cancelled'
  order.cancel = { cancelledDate: books.now().toISOString(), reason }
}

/** Under `npm start` the drivers move by themselves: every order takes its next step after a while. */
export function startDrivers(books: Books, context: Context, everyMs = 8000) {
  const timer = setInterval(() => {
    for (const order of orders(books)) {
      if (order.list !== 'requested' && order.list !== 'current') continue
      if (order.type === 'packet' || isDelivered(order)) continue
      drive(books, context, order.orderID, nextStep(order))
    }
  }, everyMs)
  return () => clearInterval(timer)
}

function nextStep(order: Order): DriverStep {
  if (order.trips.length < order.trucksCount) return 'accept'
  if (order.list === 'requested') return 'start'
  const isAhead = order.trips.some(({ deliveries }) => deliveries.length < order.targetLocation.length)
  if (!order.trips.every(({ pickup }) => pickup)) return 'pick up'
  return isAhead ? 'deliver' : 'finish'
}
