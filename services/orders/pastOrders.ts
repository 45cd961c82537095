import { serviceTime } from '#/core/days'
import type { LocationEntry } from '#/core/records'
import { truckSizes } from '../booking/catalogue'
import { priceOf } from '../booking/prices'
import type { Books } from '../books'
import { distanceMatrix } from '../map/directions'
import { places } from '../map/places'
import { payPastOrder } from '../payments/pastPayments'
import { newTrip } from './drivers'
import { type Order, type OrderList, orders } from './orderBook'

type Told = {
  userID: string
  list: Exclude<OrderList, 'current'>
  daysAgo: number
  truck: string
  load: string
  /** Places as the map names them in English. */
  from: string
  to: string
  paymentMode: string[]
}

// biome-ignore format: one order a line
const history: Told[] = [
  { userID: 'USR1001', list: 'completed', daysAgo: 139, truck: 'Pickup', load: 'furniture', from: 'Al Malaz', to: 'As Sahafah', paymentMode: ['4242'] },
  { userID: 'USR1001', list: 'completed', daysAgo: 94, truck: 'Dyna', load: 'electronics', from: 'Qurtubah', to: 'Al Olaya', paymentMode: ['stcpay'] },
  { userID: 'USR1001', list: 'completed', daysAgo: 61, truck: 'Pickup', load: 'furniture', from: 'Al Olaya', to: 'Hittin', paymentMode: ['applepay', 'wallet'] },
  { userID: 'USR1001', list: 'completed', daysAgo: 26, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Al Malqa', paymentMode: ['4242'] },
  { userID: 'USR1001', list: 'cancelled', daysAgo: 9, truck: 'Pickup', load: 'electronics', from: 'Al Malaz', to: 'Hittin', paymentMode: ['wallet'] },
  { userID: 'USR1001', list: 'completed', daysAgo: 4, truck: 'Pickup', load: 'furniture', from: 'As Sahafah', to: 'Qurtubah', paymentMode: ['1881', 'wallet'] },
  { userID: 'USR1002', list: 'completed', daysAgo: 101, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Al Malaz', paymentMode: ['4444'] },
  { userID: 'USR1002', list: 'completed', daysAgo: 68, truck: 'Pickup', load: 'furniture', from: 'Al Olaya', to: 'Qurtubah', paymentMode: ['4444'] },
  { userID: 'USR1002', list: 'completed', daysAgo: 64, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Hittin', paymentMode: ['stcpay'] },
  { userID: 'USR1002', list: 'completed', daysAgo: 33, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Ar Rawdah', paymentMode: ['4444'] },
  { userID: 'USR1002', list: 'completed', daysAgo: 6, truck: 'Dyna Jumbo', load: 'furniture', from: 'Al Olaya', to: 'Al Yasmin', paymentMode: ['stcpay'] },
  { userID: 'USR1003', list: 'completed', daysAgo: 124, truck: 'Trailer', load: 'steel', from: 'As Sulay', to: 'Al Malaz', paymentMode: ['credit'] },
  { userID: 'USR1003', list: 'completed', daysAgo: 97, truck: 'Lorry', load: 'food', from: 'As Sulay', to: 'Hittin', paymentMode: ['credit'] },
  { userID: 'USR1003', list: 'cancelled', daysAgo: 71, truck: 'Lorry', load: 'food', from: 'As Sulay', to: 'Al Olaya', paymentMode: ['credit'] },
  { userID: 'USR1003', list: 'completed', daysAgo: 66, truck: 'Trailer', load: 'paper and cardboard', from: 'As Sulay', to: 'Al Yasmin', paymentMode: ['0005'] },
  { userID: 'USR1003', list: 'completed', daysAgo: 40, truck: 'Lorry', load: 'paper and cardboard', from: 'As Sulay', to: 'Al Aziziyah', paymentMode: ['credit'] },
  { userID: 'USR1003', list: 'completed', daysAgo: 12, truck: 'Lorry', load: 'food', from: 'As Sulay', to: 'Al Malqa', paymentMode: ['credit'] },
  { userID: 'USR1003', list: 'completed', daysAgo: 2, truck: 'Dyna', load: 'electronics', from: 'As Sulay', to: 'Al Olaya', paymentMode: ['wallet'] },
]

/** What the seeded customers did before this instance began. */
export function seedOrders(books: Books) {
  for (const one of history) addOrder(books, one)
}

/** An order for a test to begin with: by default one that waits for its driver. */
export function addOrder(books: Books, { userID, ...more }: Partial<Told> & { userID: string }): Order {
  const usual = { truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Al Malqa', paymentMode: ['wallet'] }
  const order = tellOrder(books, { list: 'requested', daysAgo: 0, ...usual, ...more, userID })
  orders(books).push(order)
  payPastOrder(books, order)
  return order
}

function placeNamed(name: string): LocationEntry {
  const place = places.find((one) => one.names.en === name)
  if (!place) throw new Error(`The map has no ${name}.`)
  return { city: place.city.names.en, address: `${name}, ${place.city.names.en}`, lat: place.lat, long: place.lng }
}

function tellOrder(books: Books, { userID, list, daysAgo, truck, load, from, to, paymentMode }: Told): Order {
  const [start, end] = [placeNamed(from), placeNamed(to)]
  const [leg] = distanceMatrix({
    origins: `${start.lat},${start.long}`,
    destinations: `${end.lat},${end.long}`,
  }).rows[0].elements
  const distance = leg?.status === 'OK' ? Math.round(leg.distance.value / 1000) : 0
  const pickup = new Date(books.now().getTime() - daysAgo * 24 * 60 * 60 * 1000)
  pickup.setHours(10, 30, 0, 0)
  const later = (hours: number) => new Date(pickup.getTime() + hours * 60 * 60 * 1000).toISOString()
  const type = truckSizes().find(({ name }) => name === truck)?.truckDetails[0]
  const bill = priceOf({ truckSize: truck, trucksCount: 1, distance })

  const order: Order = {
    ...bill,
    price: bill.totalPrice,
    orderID: books.nextID(''),
    invoiceID: books.nextID('INV'),
    userID,
    list,
    date: later(-2),
    pickupLocation: [start],
    targetLocation: [end],
    pickupTime: {
      day: pickup.getDate(),
      month: pickup.getMonth() + 1,
      year: pickup.getFullYear(),
      startTime: serviceTime(pickup),
      endTime: serviceTime(later(0.5)),
    },
    truckSize: truck,
    truckType: type?.name ?? '',
    logo: type?.imagePaths.logo ?? '',
    typeOfLoad: load,
    valueOfGoods: '0',
    distance,
    paymentMode,
    isPaid: !paymentMode.includes('PayAfterDelivery'),
    trips: [],
  }
  if (list === 'requested') return order
  if (list === 'cancelled') return { ...order, cancel: { cancelledDate: later(-1) } }
  const trip = newTrip(order, later(-1), Number(order.orderID))
  trip.offer.status = 'completed'
  trip.pickup = { status: 'approved', currentDate: later(0.5) }
  trip.deliveries = [{ status: 'approved', currentDate: later(2) }]
  return { ...order, trips: [trip], completedDate: later(2) }
}
