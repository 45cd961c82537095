import { orderDetailsApi } from '#/orders/api'
import { type Order, orders } from '../services/orders/orderBook'
import { addOrder } from '../services/orders/pastOrders'
import { drivingTo } from '../services/orders/ways'
import type { Services } from '../services/server'
import { openRoute } from './openRoute'
import { expect, type Phone, test } from './phone'

/** The maps of an order: with its driver, and with its route. */

test.use({ signedInAs: '0500000001' })

const directions = '/maps/api/directions/json'
const roads = ({ requests }: Services) => requests.filter(({ path }) => path === directions).map(({ input }) => input)
const marker = (phone: Phone, name: string) => phone.getByRole('img', { name, exact: true })

async function begin(phone: Phone, services: Services) {
  await expect(phone.tab('Home')).toBeVisible()
  orders(services.books).length = 0
  const order = addOrder(services.books, { userID: 'USR1001', inHours: 1, to: ['An Nada', 'Al Munisiyah'] })
  services.drive(order.orderID, 'start')
  return order
}

const follow = (phone: Phone, { orderID, trips, pickupLocation, targetLocation }: Order) =>
  openRoute(phone, 'CurrentOrderTrackInMap', {
    userID: 'USR1001',
    orderID,
    driverID: trips[0]?.offer.driverID ?? '',
    pickupLoc: pickupLocation[0] as Order['pickupLocation'][number],
    targetLoc: targetLocation,
    deliveryInformation: false,
  })

/** The distance in pixels between the truck and a point on the map. */
async function gap(phone: Phone, point: string) {
  const [truck, pin] = [await marker(phone, 'driver').boundingBox(), await marker(phone, point).boundingBox()]
  if (!truck || !pin) return Number.POSITIVE_INFINITY
  const dot = { x: pin.x + pin.width / 2, y: pin.y + pin.height - 4 }
  return Math.hypot(truck.x + truck.width / 2 - dot.x, truck.y + truck.height / 2 - dot.y)
}

test('the map follows the truck until the order has ended, also after a lost connection', async ({
  phone,
  services,
}) => {
  const order = await begin(phone, services)
  const [trip] = order.trips
  const [pickup] = order.pickupLocation
  if (!trip || !pickup) throw new Error('no trip')
  const asked = () => services.received(orderDetailsApi.getDriverCurrentLocationForUser).length

  // Without a connection the map shows only the points of the order. The truck appears with the first answer.
  const reconnect = services.fail(orderDetailsApi.getDriverCurrentLocationForUser, 'dropped')
  await follow(phone, order)
  for (const point of ['Pick-up', 'Stop 1', 'Stop 2']) await expect(marker(phone, point)).toBeVisible()
  await expect(marker(phone, 'driver')).toBeHidden()
  expect(roads(services)).toHaveLength(0)
  reconnect()
  await phone.pass({ minutes: 0.1 })
  await phone.pass({ minutes: 0.1 })
  await expect(marker(phone, 'driver')).toBeVisible()
  await expect.poll(() => roads(services).at(-1)?.destination).toBe(`${pickup.lat},${pickup.long}`)
  await expect.poll(() => gap(phone, 'Pick-up')).toBeGreaterThan(100)

  // While the truck stands still, no new route is requested. When it drives, the route and the view follow it, even if
  // one request gets no answer.
  const known = roads(services).length
  const before = asked()
  await phone.pass({ minutes: 0.1 })
  await expect.poll(asked).toBeGreaterThan(before)
  expect(roads(services)).toHaveLength(known)
  trip.way = drivingTo(pickup, trip, services.books.now().getTime(), 60_000)
  await phone.route(`**${orderDetailsApi.getDriverCurrentLocationForUser.path}*`, () => {}, { times: 1 })
  await phone.pass({ minutes: 0.4 })
  await phone.pass({ minutes: 0.1 })
  await expect.poll(() => roads(services).length).toBeGreaterThan(known)
  await expect(marker(phone, 'driver')).toBeInViewport()

  // While the customer looks at another tab, nothing is requested.
  await phone.tab('Wallet').click()
  await expect(marker(phone, 'Pick-up')).toBeHidden()
  const unseen = asked()
  await phone.pass({ minutes: 1 })
  expect(asked()).toBe(unseen)

  services.drive(order.orderID, 'pick up')
  await phone.tab('Home').click()
  await phone.pass({ minutes: 0.1 })
  await expect.poll(() => gap(phone, 'Pick-up')).toBeLessThan(3)

  await phone.button('Back').click()
  await expect(marker(phone, 'Pick-up')).toBeHidden()
  const read = asked()
  await phone.pass({ minutes: 1 })
  expect(asked()).toBe(read)

  await follow(phone, order)
  for (const _ of order.targetLocation) services.drive(order.orderID, 'deliver')
  await phone.pass({ minutes: 0.2 })
  await expect.poll(() => gap(phone, 'Stop 2')).toBeLessThan(3)

  // After the delivery the driver may drive for another customer. The app asks no more, and leaves the truck there.
  services.drive(order.orderID, 'finish')
  const next = addOrder(services.books, { userID: 'USR1002', list: 'current', from: 'Al Malaz' })
  Object.assign(next.trips[0]?.offer ?? {}, { driverID: trip.offer.driverID })
  const last = asked()
  for (let reads = 0; reads < 3; reads += 1) {
    await phone.pass({ minutes: 0.1 })
    await expect.poll(() => gap(phone, 'Stop 2')).toBeLessThan(3)
  }
  expect(asked()).toBe(last)
})

test('the route of an order passes all of its stops', async ({ phone, services }) => {
  const { pickupLocation, targetLocation } = await begin(phone, services)
  const [pickupLoc] = pickupLocation
  if (!pickupLoc) throw new Error('no pick-up point')
  await openRoute(phone, 'TrackInMap', { pickupLoc, targetLoc: targetLocation })
  for (const point of ['Pick-up', 'Stop 1', 'Stop 2']) await expect(marker(phone, point)).toBeInViewport()
  const [first, second] = targetLocation.map(({ lat, long }) => `${lat},${long}`)
  await expect.poll(() => roads(services).at(-1)).toMatchObject({ waypoints: first, destination: second })
})

test('a map that is left while it zooms causes no errors', async ({ phone, services }) => {
  const { pickupLocation, targetLocation } = await begin(phone, services)
  const [pickupLoc] = pickupLocation
  if (!pickupLoc) throw new Error('no pick-up point')
  await openRoute(phone, 'TrackInMap', { pickupLoc, targetLoc: targetLocation })
  await expect(marker(phone, 'Pick-up')).toBeInViewport()
  await phone.still(async () => {
    await phone.mouse.dblclick(200, 300)
    await phone.clock.runFor(50)
    await phone.back()
    await phone.clock.runFor(1000)
  })
  await expect(marker(phone, 'Pick-up')).toBeHidden()
})
