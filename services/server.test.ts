import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { sessionApi } from '#/core/api'
import { Books } from './books'
import { startDrivers, whereIs } from './orders/drivers'
import { addOrder } from './orders/pastOrders'
import { type Services, startServices } from './server'

let services: Services
beforeEach(async () => {
  services = await startServices({ now: () => new Date('2026-12-22T09:41:00+03:00') })
})
afterEach(() => services.close())

const ask = async (path: string, body?: object) => {
  const response = await fetch(services.url + path, {
    method: body ? 'POST' : 'GET',
    headers: body && { 'content-type': 'application/json' },
    body: body && JSON.stringify(body),
  })
  return response.text()
}
const userDetails = '/api/v1/user/userDetails?userID=USR1001'
const count = async (list: string, userID = 'USR1001') =>
  JSON.parse(await ask(`/api/v1/order/${list}?userID=${userID}&page=1`)).success.length

describe('faults', () => {
  test('a call is refused, broken or dropped as often as asked, then answers again', async () => {
    services.fail(sessionApi.userDetails, { error: 'Closed for prayer' }, 1)
    expect(await ask(userDetails)).toBe('{"error":"Closed for prayer"}')
    services.fail(sessionApi.userDetails, 'broken', 1)
    expect(await ask(userDetails)).toContain('<h1>')
    const mend = services.fail(sessionApi.userDetails, 'dropped')
    await expect(ask(userDetails)).rejects.toThrow()
    mend()
    expect(await ask(userDetails)).toContain('Faisal')
    expect(services.received(sessionApi.userDetails)).toHaveLength(4)
  })

  test('a late answer waits for the test', async () => {
    let release = () => {}
    services.fail('/maps/api/geocode/json', { late: new Promise<void>((resolve) => (release = resolve)) })
    let isThere = false
    const answer = ask('/maps/api/geocode/json?latlng=24.7,46.7').then((text) => {
      isThere = true
      return text
    })
    await ask(userDetails)
    expect(isThere).toBe(false)
    release()
    expect(JSON.parse(await answer).status).toBe('OK')
  })
})

test('an order moves through the lists as its drivers move', async () => {
  const { orderID } = addOrder(services.books, { userID: 'USR1001', paymentMode: ['PayAfterDelivery'] })
  const completed = await count('completedOrdersOfSpecificUser')

  services.drive(orderID, 'accept')
  expect(await count('userRequestedOrders')).toBe(1)
  services.drive(orderID, 'deliver')
  expect(await count('userRequestedOrders')).toBe(0)
  expect(await count('currentOrdersOfSpecificUser')).toBe(1)
  services.drive(orderID, 'finish')
  // Delivered, and still to be paid.
  expect(await count('currentOrdersOfSpecificUser')).toBe(1)
  expect(await count('completedOrdersOfSpecificUser')).toBe(completed)
})

test('what a partner prepares waits in his list and in his customer’s', async () => {
  const order = { userID: 'USR1002', actualCustomerMobileNumber: '0500000001', lat: null, long: null }
  await ask('/api/v1/order/placePartialOrderByPartnerV2', order)
  expect(await count('userRequestedOrders')).toBe(1)
  expect(await count('userRequestedOrders', 'USR1002')).toBe(1)
  expect(await count('userRequestedOrders', 'USR1003')).toBe(0)
})

test('drivers who work by themselves see an order through, on the roads', async () => {
  vi.useFakeTimers()
  const books = new Books(() => new Date(), Math.random)
  const order = addOrder(books, { userID: 'USR1001' })
  const told: string[] = []
  const context = { emit: (_: string, event: string) => told.push(event), sendText() {}, sendPush() {} }
  const stop = startDrivers(books, context)
  const seen = new Set<string>()
  for (let second = 0; second < 120; second += 1) {
    vi.advanceTimersByTime(1000)
    const driver = order.trips[0]?.offer.driverID
    if (driver) seen.add(JSON.stringify(whereIs(books, driver)))
  }
  stop()
  vi.useRealTimers()
  expect(told).toEqual(['TRIP_ACCEPTED', 'DRIVER_TRIP_STARTED', 'TRIP_COMPLETED'])
  expect(order.list).toBe('completed')
  expect(seen.size).toBeGreaterThan(30)
})

test('a form brings its texts, lists and files; a file is served where the books say', async () => {
  const form = new FormData()
  form.append('userID', 'USR1001')
  form.append('profilePic', new File(['picture'], 'me.png', { type: 'image/png' }))
  await fetch(`${services.url}/api/v1/user/updateProfilePic`, { method: 'POST', body: form })
  const [user] = JSON.parse(await ask(userDetails)).success
  const picture = await fetch(user.imagePaths.profilePic)
  expect(picture.headers.get('content-type')).toBe('image/png')
  expect(await picture.text()).toBe('picture')
})
