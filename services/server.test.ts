import http from 'node:http'
import type { AddressInfo } from 'node:net'
import { io } from 'socket.io-client'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { authApi } from '#/auth/api'
import { sessionApi } from '#/core/api'
import { Books } from './books'
import { addOrder } from './orders/pastOrders'
import { startDrivers } from './orders/simulation'
import { whereIs } from './orders/ways'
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

  test('a late answer comes when the promise of the test is fulfilled', async () => {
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

/** A sample account without orders. */
const newcomer = 'USR1005'

test('an order moves through the lists as its drivers move', async () => {
  const { orderID } = addOrder(services.books, { userID: newcomer, paymentMode: ['PayAfterDelivery'] })
  const lists = async () => [
    await count('userRequestedOrders', newcomer),
    await count('currentOrdersOfSpecificUser', newcomer),
    await count('completedOrdersOfSpecificUser', newcomer),
  ]
  services.drive(orderID, 'accept')
  expect(await lists()).toEqual([1, 0, 0])
  services.drive(orderID, 'deliver')
  expect(await lists()).toEqual([0, 1, 0])
  services.drive(orderID, 'finish')
  // Delivered, and still to be paid.
  expect(await lists()).toEqual([0, 1, 0])
})

test.each([
  ['of the phone, if there was no sign-in', undefined, 'language=ara'],
  ['of the sign-in, whatever another phone in the same browser has put into the cookie', 'ara', 'language=en'],
] as const)('a live event is written in the language %s', async (_, defaultLang, cookie) => {
  const { orderID } = addOrder(services.books, { userID: newcomer })
  if (defaultLang) await ask(authApi.loginV2.path, { mobileNumber: '966500000005', defaultLang })
  const phone = io(services.url, { query: { userID: newcomer }, extraHeaders: { cookie } })
  const heard = new Promise<{ message: string }>((resolve) => phone.on('TRIP_ACCEPTED', resolve))
  await vi.waitFor(() => expect(services.listeners(newcomer)).toBe(1))
  services.drive(orderID, 'accept')
  expect((await heard).message).toBe(`وافق أحد السائقين على طلبك رقم ${orderID}.`)
  phone.close()
})

test('an order that a partner has sent twice is listed once, for the partner and for the customer', async () => {
  const waiting = await count('userRequestedOrders', 'USR1002')
  const order = { userID: 'USR1002', actualCustomerMobileNumber: '0500000005', lat: null, long: null }
  const mistyped = { ...order, actualCustomerMobileNumber: '050000000' }
  expect(await ask('/api/v1/order/placePartialOrderByPartnerV2', mistyped)).toContain('valid mobile number')
  for (let time = 0; time < 2; time++) await ask('/api/v1/order/placePartialOrderByPartnerV2', order)
  expect(await count('userRequestedOrders', newcomer)).toBe(1)
  expect(await count('userRequestedOrders', 'USR1002')).toBe(waiting + 1)
})

test('a contact number with digits missing is refused', async () => {
  const { orderID } = addOrder(services.books, { userID: 'USR1001' })
  const save = (pickupLocation: string) => {
    const mobileNumber = { pickupLocation, deliveryLocation1: '966500000001' }
    return ask('/api/v1/order/addMobileNumbersInOrders', { orderID, userID: 'USR1001', mobileNumber })
  }
  expect(await save('055')).toContain('valid mobile number')
  expect(await save('0112345678')).toContain('success')
})

test('a list comes in pages, newest first', async () => {
  for (let daysAgo = 1; daysAgo <= 10; daysAgo += 1)
    addOrder(services.books, { userID: 'USR1001', list: 'completed', daysAgo })
  const page = async (number: number) =>
    JSON.parse(await ask(`/api/v1/order/completedOrdersOfSpecificUser?userID=USR1001&page=${number}`)).success
  const pages = [await page(1), await page(2), await page(3)]
  expect(pages.map((orders) => orders.length)).toEqual([20, 2, 0])
  const dates = pages.flat().map(({ completedDate }) => completedDate)
  expect(dates).toEqual(dates.toSorted().reverse())
})

test('a text message that one phone has requested is not sent to the others', async () => {
  const switchOn = async (phone: string) => {
    const line = (await fetch(`${services.url}/phone/line?phone=${phone}`)).body?.pipeThrough(new TextDecoderStream())
    const read: string[] = []
    void (async () => {
      for await (const text of line ?? []) read.push(...(text.match(/\d{4} is|Arrived/g) ?? []))
    })()
    return read
  }
  const [his, hers] = [await switchOn('his'), await switchOn('hers')]
  await fetch(services.url + authApi.loginV2.path, {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'x-phone': 'his' },
    body: JSON.stringify({ mobileNumber: '966500000002' }),
  })
  services.phones.sendText('966500000002', 'Arrived')
  await expect.poll(() => hers).toEqual(['Arrived'])
  await expect.poll(() => his).toEqual([expect.stringMatching(/^\d{4} is$/), 'Arrived'])
})

test('simulated drivers accept, carry and deliver an order, and move along the roads', async () => {
  vi.useFakeTimers({ now: new Date('2026-12-22T09:41:00+03:00') })
  const books = new Books(() => new Date(), Math.random)
  const order = addOrder(books, { userID: 'USR1001' })
  const events: string[] = []
  const context = {
    language: 'en' as const,
    emit: (_: string, event: string) => events.push(event),
    sendText() {},
    sendPush() {},
  }
  const stop = startDrivers(books, context, () => true)
  const seen = new Set<string>()
  for (let second = 0; second < 120; second += 1) {
    vi.advanceTimersByTime(1000)
    const driver = order.trips[0]?.offer.driverID
    if (driver) seen.add(JSON.stringify(whereIs(books, { userID: 'USR1001', driverID: String(driver) })))
  }
  stop()
  vi.useRealTimers()
  expect(events).toEqual(['TRIP_ACCEPTED', 'DRIVER_TRIP_STARTED', 'TRIP_COMPLETED'])
  expect(order.list).toBe('completed')
  expect(seen.size).toBeGreaterThan(30)
})

describe('a file that a phone uploads', () => {
  const upload = async (name: string, type: string) => {
    const form = new FormData()
    form.append('userID', 'USR1001')
    form.append('profilePic', new File(['contents'], name, { type }))
    await fetch(`${services.url}/api/v1/user/updateProfilePic`, { method: 'POST', body: form })
    const [user] = JSON.parse(await ask(userDetails)).success
    return fetch(user.imagePaths.profilePic)
  }

  test.each([
    { name: 'me.png', type: 'image/png', opensAs: 'image/png' },
    { name: 'licence.pdf', type: 'application/pdf', opensAs: 'application/pdf' },
    { name: 'page.html', type: 'text/html', opensAs: undefined },
    { name: 'drawing.svg', type: 'image/svg+xml', opensAs: undefined },
  ])('is served at its stored address: $type opens as $opensAs', async ({ name, type, opensAs }) => {
    const file = await upload(name, type)
    expect(await file.text()).toBe('contents')
    expect(file.headers.get('x-content-type-options')).toBe('nosniff')
    expect(file.headers.get('content-type')).toBe(opensAs ?? 'application/octet-stream')
    expect(file.headers.get('content-disposition')).toBe(opensAs ? null : 'attachment')
  })
})

describe('which requests are answered', () => {
  const toSocket = {
    connection: 'Upgrade',
    upgrade: 'websocket',
    'sec-websocket-version': '13',
    'sec-websocket-key': 'dGhlIHNhbXBsZSBub25jZQ==',
  }

  /** Returns the status of a request. Uses `http`, because `fetch` does not let a test set these headers. */
  const knock = (url: string, path: string, headers: http.OutgoingHttpHeaders) =>
    new Promise((resolve) => {
      const asked = http.get({ host: '127.0.0.1', port: new URL(url).port, path, headers }, (reply) => {
        resolve(reply.statusCode)
        reply.destroy()
      })
      asked.on('upgrade', (reply, socket) => {
        resolve(reply.statusCode)
        socket.destroy()
      })
      asked.on('error', () => resolve('hung up'))
    })

  /** Starts another server on this machine, such as the bundler of live reload. */
  const startServer = async (text: string) => {
    const server = http.createServer((_, reply) => reply.end(text))
    await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
    return Object.assign(server, { host: `127.0.0.1:${(server.address() as AddressInfo).port}` })
  }

  const elsewhere = 'elsewhere.example'
  test.each([
    { who: 'the app’s own page', host: 'localhost', origin: 'localhost', isAnswered: true },
    { who: 'the app’s own page at 127.0.0.1', host: '127.0.0.1', origin: '127.0.0.1', isAnswered: true },
    { who: 'a phone, which names no origin', host: 'localhost', isAnswered: true },
    { who: 'a page of another address of this machine', host: 'localhost', origin: '127.0.0.1', isAnswered: false },
    { who: 'another site', host: 'localhost', origin: elsewhere, isAnswered: false },
    { who: 'a site whose domain points at this machine', host: elsewhere, origin: elsewhere, isAnswered: false },
    { who: 'a picture on another site', host: 'localhost', from: 'cross-site', isAnswered: false },
  ])('$who is answered: $isAnswered', async ({ host, origin, from, isAnswered }) => {
    const bundler = await startServer('page')
    bundler.on('upgrade', (_, socket) =>
      socket.end('HTTP/1.1 101 Switching Protocols\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n'),
    )
    const { url, close } = await startServices({ app: `http://${bundler.host}` })
    const { port } = new URL(url)
    const headers = {
      host: `${host}:${port}`,
      ...(origin && { origin: `http://${origin}:${port}` }),
      ...(from && { 'sec-fetch-site': from }),
    }

    const answers = await Promise.all([
      knock(url, '/phone/accounts', headers),
      knock(url, '/index.bundle', headers),
      knock(url, '/hot', { ...headers, ...toSocket }),
      knock(url, '/socket.io/?EIO=4&transport=polling', headers),
      knock(url, '/socket.io/?EIO=4&transport=websocket', { ...headers, ...toSocket }),
    ])
    await close()
    bundler.close()
    expect(answers).toEqual(isAnswered ? [200, 200, 101, 200, 101] : [403, 403, 'hung up', 403, 400])
  })

  test('links of other sites open the app, but nothing else', async () => {
    const headers = { host: 'localhost', 'sec-fetch-site': 'cross-site', 'sec-fetch-mode': 'navigate' }
    expect(await knock(services.url, '/?phone=ios', headers)).toBe(200)
    expect(await knock(services.url, '/getCardTemplateV2?userID=USR1001&cardNumber=4242', headers)).toBe(403)
  })

  test('live reload forwards only to the bundler, even if the path names another host', async () => {
    const [bundler, other] = [await startServer('page'), await startServer('another page')]
    const { url, close } = await startServices({ app: `http://${bundler.host}` })
    expect(await (await fetch(`${url}//${other.host}/page`)).text()).toBe('page')
    await close()
    for (const server of [bundler, other]) server.close()
  })
})
