import { afterEach, beforeEach, expect, test } from 'vitest'
import { riyals } from '#/core/money'
import type { PickupTime } from '#/core/records'
import { type CancelledTruckOrder, ordersApi } from '#/orders/api'
import { tripsApi } from '#/trips/api'
import { packagesApi } from '#/trips/packages/api'
import type { packageBody } from '#/trips/packages/order'
import { contracts } from '../contracts/contracts'
import { addOrder } from '../orders/pastOrders'
import { balanceOf } from '../payments/wallets'
import { type Services, startServices } from '../server'
import { countersOf, packageOf, packagesOf, type TripPackage } from '../trips/packages'

let services: Services
beforeEach(async () => {
  services = await startServices({ now: () => new Date('2026-12-22T09:41:00+03:00') })
})
afterEach(() => services.close())

const userID = 'USR1003'
const ask = async <Input extends object, Payload>(call: { path: string; method: string }, input?: Input) => {
  const query = input && call.method === 'GET' ? `?${new URLSearchParams(input as Record<string, string>)}` : ''
  const response = await fetch(services.url + call.path + query, {
    method: call.method,
    ...(call.method === 'POST' && {
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(input),
    }),
  })
  return (await response.json()) as { success?: Payload; error?: string }
}

const asked = {
  truckSize: 'Dyna',
  truckType: 'Regular',
  cityName: 'Riyadh',
  tripsPerMonth: '2',
  loadType: 'furniture',
  tripStartingDate: '2026-12-24',
  tripTenure: 30,
  loadQuanitity: '0',
}
type Quote = { totalPrice: number; vatAmount: number; price: number; priceToken: string }
const quoted = async () => (await ask<object, Quote>(packagesApi.priceOfAMonthlyTrip, asked)).success as Quote

const body = ({ totalPrice: price, priceToken }: Quote, payment: object = {}) =>
  ({ ...asked, userID, price, priceToken, ...payment }) as unknown as ReturnType<typeof packageBody>

test('a quoted price buys one package, whatever price the order itself names', async () => {
  const quote = await quoted()
  expect(quote.totalPrice).toBe(quote.price + quote.vatAmount)
  const before = balanceOf(services.books, userID)
  const [first, second] = [
    await ask(packagesApi.placeMonthlyTripUsingWallet, body({ ...quote, totalPrice: 1 })),
    await ask(packagesApi.placeMonthlyTripUsingWallet, body(quote)),
  ]
  expect([first.error, second.success]).toEqual([undefined, undefined])
  expect(balanceOf(services.books, userID)).toBeCloseTo(before - quote.totalPrice, 2)
  expect(packagesOf(services.books, userID)[0]).toMatchObject({ trips: 2, totalPrice: quote.totalPrice })
})

test('an employee without the permission cannot buy a package', async () => {
  const order = { ...body(await quoted(), { mobileNumber: '0500000004' }), userID: 'USR1004' }
  for (const way of [packagesApi.placeMonthlyTripUsingWallet, packagesApi.placeMonthlyTripUsingSTCPay])
    expect((await ask(way, order)).error).toBe('Your account may not buy monthly plans.')
})

test('a payment by STC Pay is completed by the right code only', async () => {
  const quote = await quoted()
  const { priceToken, ...first } = body(quote, { mobileNumber: '0500000003' }) as { priceToken?: string }
  const { success } = await ask<object, { otpReference: string }>(packagesApi.placeMonthlyTripUsingSTCPay, first)
  const code = /\d{4}/.exec(services.textMessages.at(-1)?.text ?? '')?.[0] ?? ''
  const confirm = (otp: string) =>
    ask(packagesApi.confirmMonthlyTripPaymentUsingSTCPay, { ...success, userID, otp, priceToken })
  expect((await confirm(code === '0000' ? '1111' : '0000')).error).toBe('Wrong code')
  expect((await confirm(code)).error).toBeUndefined()
  expect(packagesOf(services.books, userID).length).toBe(3)
})

test('the used, scheduled and remaining trips of a package are counted from its orders', () => {
  const { books } = services
  const [tripPackage] = packagesOf(books, userID)
  if (!tripPackage) throw new Error('There is no package.')
  const before = countersOf(books, tripPackage)
  const order = addOrder(books, { userID })
  order.tripID = tripPackage.tripID
  expect(countersOf(books, tripPackage).scheduledTrips).toBe(before.scheduledTrips + 1)
  services.drive(order.orderID, 'finish')
  expect(countersOf(books, tripPackage).usedTrips).toBe(before.usedTrips + 1)
  order.list = 'cancelled'
  expect(countersOf(books, tripPackage)).toEqual(before)
  expect(packageOf(books, 'none')).toBeUndefined()
  expect(countersOf(books, { ...tripPackage, tripEndDate: '2026-12-21T12:00:00+03:00' }).balance).toBe(0)
})

test('a trip must fit its package, and an equal one can follow at once', async () => {
  const { books } = services
  const { pickupLocation, targetLocation, pickupTime: pickupDate } = addOrder(books, { userID, inHours: 5 })
  const truck = { truckSize: 'Dyna', truckType: 'Regular' }
  const trip = {
    ...truck,
    userID,
    tripID: '20261204',
    pickupLocation,
    targetLocation,
    pickupDate,
    listOfCities: [],
    lat: null,
  }
  const place = (change: object) =>
    ask(tripsApi.placeMonthlyTripOrder, { ...trip, trucksCount: 1, ...change } as unknown as Placed)

  expect((await place({ trucksCount: 10 })).error).toBe('Your package has not so many trips left.')
  expect((await place({ truckSize: 'Trailer' })).error).toBe('Your package is for another truck.')
  expect((await place({ userID: 'USR1001' })).error).toBe('This package is not among yours.')
  expect((await place({ distance: 949 })).error).toBe('Your package covers trips of up to 60 km.')
  const late = { ...pickupDate, year: 2027, month: 2 }
  expect((await place({ pickupDate: late })).error).toMatch(/does not cover this day/)
  const { success = '' } = await place({})
  const orderID = String(success).slice(-8)
  expect((await place({})).error).toBeUndefined()
  const { success: record } = await ask(tripsApi.getTripOrderDetails, { userID, orderID, tripID: '20261204' })
  expect(record).toMatchObject({ orderID, tripID: '20261204', userID })

  const move = (pickupDate: PickupTime) => ask(ordersApi.changeOrderPickupDateTime, { userID, orderID, pickupDate })
  expect((await move(late)).error).toMatch(/does not cover this day/)
  expect((await move({ ...pickupDate, year: 2027, month: 1, day: 3 })).error).toBeUndefined()
})

test.each([
  { step: 'accept', outcome: 'goes back to its package', used: 0, charged: 0 },
  { step: 'start', outcome: 'is used up if its driver has set out', used: 1, charged: 200 },
] as const)('a cancelled trip $outcome, and no money is refunded', async ({ step, used, charged }) => {
  const { books } = services
  const bought = packageOf(books, '20261204') as TripPackage
  const [money, before] = [balanceOf(books, userID), countersOf(books, bought)]
  const order = addOrder(books, { userID, trucks: 2, more: { tripID: bought.tripID, paymentMode: [] } })
  Object.assign(order, { totalPrice: 400 })
  services.drive(order.orderID, step)
  const names = { userID, orderID: order.orderID }
  await ask(ordersApi.userCancellationOfOrder, { ...names, reasonForCancellation: 'Late' })
  const { success } = await ask<object, CancelledTruckOrder>(ordersApi.detailsOfCancelledOrder, names)
  const { totalPrice, calculatedVatAmount, cancellationCharges, refundedAmount } = success as CancelledTruckOrder
  expect([cancellationCharges, refundedAmount]).toEqual([charged, 0])
  expect(riyals(totalPrice, calculatedVatAmount)).toBe(charged)
  expect(balanceOf(books, userID)).toBe(money)
  expect(countersOf(books, bought)).toEqual({
    ...before,
    usedTrips: before.usedTrips + used,
    balance: before.balance - used,
  })
})
type Placed = Parameters<typeof tripsApi.placeMonthlyTripOrder>[0]

test('a contract gets a driver for each truck, and can lose them again', () => {
  const [contract] = contracts(services.books)
  if (!contract) throw new Error('There is no contract.')
  services.contract(contract.contractID, 'assign')
  expect(contract.offers.length).toBe(contract.trucksQty)
  services.contract(contract.contractID, 'withdraw')
  expect(contract.offers.length).toBe(contract.trucksQty - 1)
  services.contract(contract.contractID, 'close')
  expect(contract.offers.every(({ status }) => status === 'completed')).toBe(true)
})
