import { riyals, round } from '#/core/money'
import type { LocationEntry } from '#/core/records'
import { type Books, table } from '../books'
import type { Context } from '../handlers'
import { notify } from '../notifications/notices'
import type { ServiceText } from '../texts'
import { deliveryRecord, pickupRecord } from './driverRecords'
import { completeIfPaid, isDelivered, type Order, orderOf, ordersOf, peopleOf, type Trip } from './orderBook'
import { standingAt } from './ways'

/** The simulated drivers, and the steps in which they carry out an order. */

const drivers = [
  {
    driverID: 'DRV201',
    driverName: 'Abdullah Al Dossari',
    driverLicenceNumber: '1071584026',
    plateNumber: 'A B D 4821',
    profilePic: '/media/drivers/abdullah.png',
  },
  { driverID: 'DRV202', driverName: 'Imran Khan', driverLicenceNumber: '2360917745', plateNumber: 'R S L 7305' },
  {
    driverID: 'DRV203',
    driverName: 'Saad Al Mutairi',
    driverLicenceNumber: '1094420318',
    plateNumber: 'K N H 1194',
    profilePic: '/media/drivers/saad.png',
  },
  { driverID: 'DRV204', driverName: 'Rashid Ahmed', driverLicenceNumber: '2418805563', plateNumber: 'T J V 6620' },
  { driverID: 'DRV205', driverName: 'Yousef Al Zahrani', driverLicenceNumber: '1062237901', plateNumber: 'E D U 3058' },
]

/** Gives one truck of an order its driver, who stands near the pick-up point. */
export function newTrip(order: Order, date: string, number: number): Trip {
  const { lat, long } = order.pickupLocation[0] as LocationEntry
  // Divides what is left of the price among the trucks without a driver, so that rounding does not change the total.
  const open = riyals(order.totalPrice, ...order.trips.map(({ offer }) => -(offer.totalDriverAmount ?? 0)))
  return {
    offer: {
      ...(drivers[number % drivers.length] as (typeof drivers)[number]),
      status: 'accepted',
      tripCode: `${order.orderID}-${number}`,
      orderID: order.orderID,
      date,
      totalDriverAmount: round(open / (order.trucksCount - order.trips.length), 2),
    },
    deliveries: [],
    ratings: {},
    way: standingAt({ lat: lat - 0.02, long: long - 0.02 }),
  }
}

/** How many drivers have accepted so far: the next driver is always a different one. */
const found = table(() => ({ count: 0 }))

/**
 * The number of the next driver. It skips those who already drive for the same customer, because the app asks for a
 * position by the driver alone, and two orders would show the same truck.
 */
function nextDriver(books: Books, { userID }: Order) {
  const busy = ordersOf(books, userID)
    .filter(({ list }) => list === 'requested' || list === 'current')
    .flatMap(({ trips }) => trips.map(({ offer }) => offer.driverID))
  const turn = found(books)
  do turn.count += 1
  while (busy.length < drivers.length && busy.includes(String(drivers[turn.count % drivers.length]?.driverID)))
  return turn.count
}

export type DriverStep = 'accept' | 'give up' | 'start' | 'pick up' | 'deliver' | 'finish'

/**
 * Lets the drivers of an order take a step, after any earlier steps that they have not taken yet. "accept" adds one
 * driver, "give up" removes the newest one, and all other steps apply to every truck that has a driver. "deliver" is
 * the delivery at the next drop point.
 */
export function drive(books: Books, context: Context, orderID: string, step: DriverStep) {
  const order = orderOf(books, orderID)
  if (!order) throw new Error(`There is no order ${orderID}.`)
  const { trips, targetLocation } = order
  const now = books.now().toISOString()
  const before = (earlier: DriverStep) => drive(books, context, orderID, earlier)
  const isOnTheWay = () => trips.some(({ deliveries }) => deliveries.length < targetLocation.length)

  if (step === 'accept' && trips.length < order.trucksCount) {
    const trip = newTrip(order, now, nextDriver(books, order))
    if (order.list === 'current') trip.offer.status = 'started'
    trips.push(trip)
    // Customers are not told who carries an express shipment until the driver sets out.
    if (order.type !== 'packet')
      tell(books, context, order, 'TRIP_ACCEPTED', 'TRIP-ACCEPTED', `A driver accepted your order ${orderID}.`)
  }

  if (step === 'give up' && trips.at(-1) && !trips.at(-1)?.pickup) {
    trips.pop()
    searchAgain(context, order)
  }

  if (step === 'start' && order.list === 'requested') {
    if (trips.length === 0) before('accept')
    order.list = 'current'
    for (const { offer } of trips) offer.status = 'started'
    if (order.type === 'packet') context.emit(order.userID, 'PACKET_ASSIGNED_BY_ADMIN', {})
    else for (const userID of peopleOf(order)) context.emit(userID, 'DRIVER_TRIP_STARTED', { orderID })
  }

  if (step === 'pick up') {
    before('start')
    for (const trip of trips.filter(({ pickup }) => !pickup)) {
      trip.pickup = pickupRecord(order, now)
      trip.way = standingAt(order.pickupLocation[0] as LocationEntry)
    }
  }

  if (step === 'deliver' && (trips.length === 0 || isOnTheWay())) {
    if (trips.length === 0 || trips.some(({ pickup }) => !pickup)) before('pick up')
    for (const trip of trips) {
      const stop = targetLocation[trip.deliveries.length]
      if (!stop) continue
      trip.deliveries.push(deliveryRecord(books, order, trip, now))
      trip.way = standingAt(stop)
    }
  }

  if (step === 'finish' && !isDelivered(order)) {
    while (trips.length === 0 || isOnTheWay()) before('deliver')
    for (const { offer } of trips) offer.status = 'completed'
    if (isDelivered(order)) endDelivery(books, context, order)
  }
}

/** Ends an order when all its trucks have delivered. Text messages ask the customer to confirm each delivery. */
export function endDelivery(books: Books, context: Context, order: Order) {
  completeIfPaid(books, order)
  const { userID, orderID } = order
  if (order.type === 'packet') return context.emit(userID, 'PACKET_TRIP_COMPLETED_BY_ADMIN', { orderID })
  const mobileNumber = books.user(userID)?.mobileNumber ?? ''
  for (const { offer } of order.trips) {
    const { driverID, tripCode } = offer
    const names = new URLSearchParams({ userID, orderID, driverID: String(driverID), tripCode })
    const question = 'Has your order been delivered well? Please tell us here:'
    context.sendText(mobileNumber, question, `/driverTrip.php?${names}`)
  }
  tell(books, context, order, 'TRIP_COMPLETED', 'TRIP-ENDED', `Your order ${order.orderID} has arrived.`, {
    isPaymentDone: order.isPaid,
  })
}

function tell(
  books: Books,
  context: Context,
  order: Order,
  event: string,
  type: string,
  message: ServiceText,
  more: object = {},
) {
  const { orderID, pickupLocation, targetLocation } = order
  for (const userID of peopleOf(order))
    notify(books, context, event, { orderID, pickupLocation, targetLocation, userID, type, message }, more)
}

/** Tells that an order has lost a driver. A current order that has lost its last one is a requested one again. */
export function searchAgain(context: Context, order: Order) {
  const isOver = order.list === 'current' && order.trips.length === 0
  if (isOver) order.list = 'requested'
  const event = isOver ? 'ALL-DRIVERS-CANCELLED-ORDER' : 'DRIVER_CANCELLED_ORDER'
  for (const userID of peopleOf(order)) context.emit(userID, event, { orderID: order.orderID })
}
