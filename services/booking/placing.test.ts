import { afterEach, beforeEach, expect, test } from 'vitest'
import { placementApi } from '#/booking/placement/api'
import type { PlaceOrderBody } from '#/booking/placement/order'
import type { Call } from '#/core/client'
import { riyals } from '#/core/money'
import type { PartialOrder } from '#/core/records'
import { orders, unpaidOrdersOf } from '../orders/orderBook'
import { balanceOf, creditOf, transactionsOf } from '../payments/wallets'
import { type Services, startServices } from '../server'
import { partialOrders } from './handlers'

let services: Services
beforeEach(async () => {
  services = await startServices({ now: () => new Date('2026-12-22T09:41:00+03:00') })
})
afterEach(() => services.close())

async function ask({ method, path }: Pick<Call, 'method' | 'path'>, input: object) {
  const response = await fetch(new URL(path, services.url), {
    method,
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(input),
  })
  return response.json()
}

const pickupAt = (startTime: string) => ({ day: 22, month: 12, year: 2026, startTime, endTime: '2:30 PM' })
const place = { city: 'Riyadh', address: 'Al Olaya', lat: 24.7, long: 46.7 }

/** Places an order of a Dyna for 20 km, which costs SAR 250.70. */
async function order(userID: string, paymentMode: string[], more: Partial<PlaceOrderBody> = {}) {
  const truck = { truckSize: 'Dyna', truckType: 'Closed', trucksCount: 1, distance: 20, valueOfGoods: '0' }
  const { success: invoice } = await ask(placementApi.priceOfOrder, { userID, ...truck, loadQuanitity: '0' })
  const body = {
    userID,
    ...truck,
    paymentMode,
    pickupDate: pickupAt('2:00 PM'),
    listOfCities: [],
    priceToken: invoice.priceToken,
    lat: null,
    long: null,
  }
  const request = { ...body, pickupLocation: [place], targetLocation: [place], ...more }
  return { request, reply: await ask(placementApi.placeOrder, request) }
}

/** The payments of this test, such as "WALLET 120.5". The clock stands still, so older ones have another date. */
const paid = (userID: string) =>
  transactionsOf(services.books, userID)
    .filter(({ date }) => date === services.books.now().toISOString())
    .map(({ gateway, amount }) => `${gateway} ${amount}`)
    .sort()

test.each([
  ['USR1001', ['4242'], { cvv: '123' }, ['CHECKOUT 250.7'], 120.5],
  ['USR1001', ['4242', 'wallet'], { cvv: '123' }, ['CHECKOUT 130.2', 'WALLET 120.5'], 0],
  ['USR1003', ['wallet'], {}, ['WALLET 250.7'], 4749.3],
  ['USR1003', ['credit'], {}, ['CREDIT 250.7'], 5000],
  // An employee, who uses the credit of the company.
  ['USR1004', ['credit'], {}, ['CREDIT 250.7'], 0],
  ['USR1001', ['PayAfterDelivery'], {}, [], 120.5],
])('%s pays by %s', async (userID, paymentMode, more, bookings, balance) => {
  const creditUsed = creditOf(services.books, 'USR1003')?.creditsUsed ?? 0
  const { reply } = await order(userID, paymentMode, more)
  expect(reply.success).toBeTruthy()
  expect(paid(userID)).toEqual(bookings)
  expect(balanceOf(services.books, userID)).toBe(balance)
  const placed = { orderID: reply.orderID, list: 'requested', price: 250.7, totalPrice: 250.7 }
  expect(orders(services.books).at(-1)).toMatchObject(placed)
  expect(unpaidOrdersOf(services.books, userID)).toHaveLength(paymentMode[0] === 'PayAfterDelivery' ? 1 : 0)
  const onCredit = paymentMode[0] === 'credit' ? 250.7 : 0
  expect(creditOf(services.books, 'USR1003')?.creditsUsed).toBe(riyals(creditUsed, onCredit))
})

test.each([
  ['a wallet with too little money', ['wallet'], {}],
  ['a pick-up time that has passed', ['4242'], { cvv: '123', pickupDate: pickupAt('9:30 AM') }],
  ['a card that its bank refuses', ['4242'], { cvv: '000' }],
  ['a card that is not saved', ['9999'], { cvv: '123' }],
  ['STC Pay without a code', ['stcpay'], {}],
])('%s places no order', async (_, paymentMode, more) => {
  const count = orders(services.books).length
  expect((await order('USR1001', paymentMode, more)).reply.error).toBeTruthy()
  expect(orders(services.books)).toHaveLength(count)
  expect(paid('USR1001')).toEqual([])
})

test('a blocked customer gets no price, and neither a code to pay an earlier one nor the order', async () => {
  const { request } = await order('USR1001', ['4242'], { cvv: '000' })
  Object.assign(services.books.user('USR1001') ?? {}, { status: 'tsuspend' })
  const refused = { error: 'Your account has been blocked. Please contact the support team.' }
  expect(await ask(placementApi.placeOrder, { ...request, cvv: '123' })).toEqual(refused)
  expect(await ask(placementApi.priceOfOrder, request)).toEqual(refused)
  const stcPay = { userID: 'USR1001', mobileNumber: '0500000001', price: 250.7, wallet: 'no' }
  expect(await ask(placementApi.stcPayRequestForOrderPlacement, stcPay)).toEqual(refused)
  expect(paid('USR1001')).toEqual([])
})

test('a prepared order is sold once, even if its customer still has a page of the bank open', async () => {
  const { books } = services
  const prepared = partialOrders(books)[0] as PartialOrder
  const complete = (paymentMode: string[]) =>
    order('USR1001', paymentMode, {
      userID: prepared.userID,
      actualCustomerUserID: 'USR1001',
      actualOrderID: prepared.orderID,
      cvv: '123',
    })
  const { reply: atBank } = await complete(['1881'])
  const { reply: sold } = await complete(['4242'])
  expect(sold.orderID).toBeTruthy()
  expect(partialOrders(books)).toHaveLength(0)

  await fetch(atBank.redirectLink)
  const code = services.textMessages.at(-1)?.text.slice(0, 4)
  const refused = { error: 'This order has already been placed. You find it among your orders.' }
  expect(await ask({ method: 'POST', path: atBank.redirectLink }, { code })).toEqual(refused)
  for (const mode of ['4242', '1881']) expect((await complete([mode])).reply).toEqual(refused)
  expect(paid('USR1001')).toEqual(['CHECKOUT 250.7'])
})

test('a payment by mada card needs the code of the bank, and one quoted price buys one order', async () => {
  const { request, reply } = await order('USR1001', ['1881', 'wallet'], { cvv: '123' })
  const again = await ask(placementApi.placeOrder, request)
  const count = orders(services.books).length

  const codeFor = async (path: string) => {
    expect(await (await fetch(path)).text()).toContain('SAR 130.20')
    return services.textMessages.at(-1)?.text.slice(0, 4)
  }
  const answer = (path: string, code?: string) => ask({ method: 'POST', path }, { code })
  const [code, secondCode] = [await codeFor(reply.redirectLink), await codeFor(again.redirectLink)]
  expect(await answer(reply.redirectLink, '1')).toEqual({ isWrong: true })
  expect(orders(services.books)).toHaveLength(count)

  expect(await answer(reply.redirectLink, code)).toEqual({
    success: expect.any(String),
    orderID: orders(services.books).at(-1)?.orderID,
  })
  expect(await answer(again.redirectLink, secondCode)).toEqual({ error: expect.any(String) })
  expect(orders(services.books)).toHaveLength(count + 1)
  expect(paid('USR1001')).toEqual(['CHECKOUT 130.2', 'WALLET 120.5'])
})
