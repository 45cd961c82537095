import dayjs from 'dayjs'
import { pickupTimeOf } from '#/booking/timeSlots'
import { serviceTime } from '#/core/days'
import { riyals } from '#/core/money'
import type { BoxCount, LocationEntry } from '#/core/records'
import { workersOf } from '#/documents/amounts'
import { expressTimings } from '#/express/tables'
import { truckSizes, workerOffers } from '../booking/catalogue'
import { priceOf } from '../booking/prices'
import type { Books } from '../books'
import { priceOfBoxes } from '../express/prices'
import { distanceMatrix } from '../map/directions'
import { places } from '../map/places'
import { payPastOrder } from '../payments/pastPayments'
import { deliveryRecord, pickupRecord } from './driverRecords'
import { newTrip } from './drivers'
import { type Order, type OrderList, orders } from './orderBook'

/** A short description of an order, for sample data and tests. `makeOrder` fills in the rest. */
export type SampleOrder = {
  userID: string
  /** The customer who has completed the order, if a partner has prepared it. */
  customerID?: string
  list: OrderList
  /** The time of the pick-up: at 10:30 so many days ago, or in so many hours from now. */
  daysAgo?: number
  inHours?: number
  truck: string
  trucks?: number
  /** How many trucks of a requested or current order have a driver. */
  drivers?: number
  load: string
  /** English names of places on the local map. */
  from: string
  to: string | string[]
  paymentMode: string[]
  /** The boxes of an express shipment, which has no truck. */
  boxes?: BoxCount[]
  more?: Partial<Order>
}

/** Adds an order and its payment. By default the order has no driver yet. */
export function addOrder(books: Books, { userID, ...more }: Partial<SampleOrder> & { userID: string }): Order {
  const usual = { truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Al Malqa', paymentMode: ['wallet'] }
  const order = makeOrder(books, { list: 'requested', ...usual, ...more, userID })
  orders(books).push(order)
  // A trip was paid with its package.
  if (!order.tripID) payPastOrder(books, order)
  return order
}

function placeNamed(name: string): LocationEntry {
  const place = places.find((one) => one.names.en === name)
  if (!place) throw new Error(`The map has no ${name}.`)
  return { city: place.city.names.en, address: `${name}, ${place.city.names.en}`, lat: place.lat, long: place.lng }
}

const minute = 60 * 1000
const hour = 60 * minute

function pickupOf(now: Date, { daysAgo = 0, inHours }: SampleOrder) {
  if (inHours !== undefined) return new Date(Math.ceil((now.getTime() + inHours * hour) / (30 * minute)) * 30 * minute)
  const pickup = new Date(now.getTime() - daysAgo * 24 * hour)
  pickup.setHours(10, 30, 0, 0)
  return pickup
}

/** The recipient of express shipments. */
const consignee = { responsiblePersonName: 'Huda Al Amri', mobileNumber: '0555123456' }

export function makeOrder(books: Books, sample: SampleOrder): Order {
  const { userID, customerID, list, truck, trucks = 1, load, from, to, paymentMode, boxes, more } = sample
  const stops = [from, to].flat().map(placeNamed)
  const pickup = pickupOf(books.now(), sample)
  const after = (hours: number) => new Date(pickup.getTime() + hours * hour).toISOString()
  const placed = new Date(Math.min(pickup.getTime() - 2 * hour, books.now().getTime() - 10 * minute)).toISOString()
  const distance = roadOf(stops)
  const labourPrice = more?.labourPrice ?? workersOf({ ...more }, workerOffers())?.price
  const bill = boxes
    ? { ...priceOfBoxes({ boxes, kilometres: distance }), priceToken: '' }
    : priceOf({ truckSize: truck, trucksCount: trucks, distance, labourPrice })
  const [morning, evening] = expressTimings
  const window = pickup.getHours() < 15 ? morning : evening
  const slot = boxes ? window.value : `${serviceTime(pickup)} - ${serviceTime(after(0.5))}`
  const type = truckSizes().find(({ name }) => name === truck)?.truckDetails[0]

  const order: Order = {
    orderID: books.nextID(''),
    invoiceID: books.nextID('INV'),
    userID,
    customerID,
    list,
    date: placed,
    pickupLocation: stops.slice(0, 1),
    targetLocation: stops.slice(1).map((stop) => (boxes ? { ...stop, ...consignee } : stop)),
    pickupTime: pickupTimeOf(dayjs(pickup).format('D/M/YYYY'), slot),
    truckSize: boxes ? '' : truck,
    truckType: boxes ? '' : (type?.name ?? ''),
    logo: boxes ? '' : (type?.imagePaths.logo ?? ''),
    trucksCount: trucks,
    typeOfLoad: load,
    valueOfGoods: '0',
    ...(boxes && { type: 'packet', size: boxes, pickupTimeSlot: slot, description: load }),
    ...('priceToken' in bill && { invoiceDetails: bill }),
    labourPrice,
    discount: 'discount' in bill ? bill.discount : undefined,
    price: bill.totalPrice,
    userPrice: 'userPrice' in bill ? bill.userPrice : bill.basePrice + bill.commissionOnPackets,
    totalPrice: bill.totalPrice,
    vat: bill.vat,
    calculatedVatAmount: 'vatAmount' in bill ? bill.vatAmount : bill.calculatedVatAmount,
    distance,
    paymentMode,
    isPaid: !paymentMode.includes('PayAfterDelivery'),
    names: {},
    trips: [],
    ...more,
  }
  if (list === 'cancelled') {
    const { cancellationCharges = 0 } = order
    const refundedAmount = order.isPaid ? riyals(order.totalPrice, -cancellationCharges) : 0
    return { ...order, refundedAmount, cancel: { cancelledDate: after(-0.5) } }
  }
  const drivers = sample.drivers ?? (list === 'requested' ? 0 : trucks)
  for (let number = 1; number <= drivers; number += 1) {
    const trip = newTrip(order, after(-1), Number(order.orderID) + number)
    order.trips.push(trip)
    if (list !== 'requested') trip.offer.status = 'started'
    if (list !== 'completed') continue
    trip.offer.status = 'completed'
    trip.pickup = pickupRecord(order, after(0.5))
    for (const index of order.targetLocation.keys())
      trip.deliveries.push(deliveryRecord(books, order, trip, after(2 + index)))
  }
  return list === 'completed' ? { ...order, completedDate: after(1 + order.targetLocation.length) } : order
}

function roadOf(stops: LocationEntry[]) {
  const legs = stops.slice(1).map((stop, index) => {
    const from = stops[index] as LocationEntry
    const [leg] = distanceMatrix({
      origins: `${from.lat},${from.long}`,
      destinations: `${stop.lat},${stop.long}`,
    }).rows[0].elements
    return leg?.distance?.value ?? 0
  })
  return Math.round(legs.reduce((sum, leg) => sum + leg, 0) / 1000)
}
