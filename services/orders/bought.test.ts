import { beforeEach, describe, expect, test } from 'vitest'
import { riyals } from '#/core/money'
import type { LocationEntry, MonthlyContract, MonthlyTripPackage, OrderRecord } from '#/core/records'
import { placingHandlers } from '../booking/placing'
import { Books } from '../books'
import { companyHandlers } from '../company/handlers'
import { contractsHandlers } from '../contracts/handlers'
import { documentsHandlers } from '../documents/handlers'
import { expressHandlers } from '../express/handlers'
import { type Context, WithBeside } from '../handlers'
import { paymentsHandlers } from '../payments/handlers'
import { payIn, type Transaction, transactionsOf } from '../payments/wallets'
import { packagesHandlers } from '../trips/handlers'
import { tripsHandlers } from '../trips/trips'
import { ordersHandlers } from './handlers'

let books: Books
beforeEach(() => {
  books = new Books(() => new Date('2026-12-22T09:41:00+03:00'), Math.random)
  payIn(books, { type: 'WALLET-TOPUP-BY-USER', userID, amount: 120.5, mode: '4242' })
})

const userID = 'USR1003'
const context = { emit() {} } as unknown as Context
const pickup: LocationEntry = { city: 'Riyadh', address: 'Al Olaya', lat: 24.7, long: 46.7 }
const drop: LocationEntry = { city: 'Riyadh', address: 'Al Malqa', lat: 24.8, long: 46.6 }
const pickupDate = { day: 24, month: 12, year: 2026, startTime: '8:00 AM', endTime: '3:30 PM' }
const listOfCities = [{ regions: ['Riyadh'] }, { regions: ['Jeddah'] }]
const here = { lat: 24.71, long: 46.68 }

type Payment = { paymentMode: string[]; wallet?: 'yes' | 'no'; walletAmount?: string; cvv?: string }
const byWallet: Payment = { paymentMode: ['wallet'] }

const answerOf = (answer: unknown) => (answer instanceof WithBeside ? answer.payload : answer)
// The inputs only hold what these handlers read.
const call = (handler: unknown, input: object) =>
  answerOf((handler as (...given: unknown[]) => unknown)(input, books, context)) as never

/** Each requests a price, and then buys at this price. */
const ways = {
  order(payment: Payment) {
    const truck = { truckSize: 'Dyna', truckType: 'Closed box', trucksCount: 2, distance: 20, valueOfGoods: '900' }
    const asked = { ...truck, listOfCities, loadQuanitity: '3', labourPriceOptionID: 'LAB2', labourPrice: 100 }
    const { priceToken } = call(placingHandlers.priceOfOrder, asked) as { priceToken: string }
    const load = { typeOfLoad: 'others', exactLoadType: 'Plants', logo: 'dyna.png' }
    const route = { pickupLocation: [pickup], targetLocation: [drop], pickupDate, listOfCities, ...here }
    const placeOrderDetails = { userID, ...truck, ...load, ...route, ...payment, priceToken }
    return payment.paymentMode.includes('applepay')
      ? call(placingHandlers.placeApplePayCompleteOrder, { placeOrderDetails, ...payment })
      : call(placingHandlers.placeOrder, placeOrderDetails)
  },
  shipment(payment: Payment) {
    const asked = { size: [{ size: 'small', quantity: 9 }], typeOfTruck: 'cold', valueOfGoods: '900', listOfCities }
    const invoiceDetails = call(expressHandlers.priceOfPacket, asked)
    const placeOrderDetails = {
      userID,
      fromLocation: [pickup],
      toLocation: [drop],
      pickupDate,
      pickupTimeSlot: '8:00 AM - 3:30 PM',
      responsiblePersonName: 'Huda',
      responsiblePersonMobileNumber: 'null',
      description: 'Shoes',
      ...here,
      invoiceDetails,
      paymentMode: payment.paymentMode,
    }
    return payment.paymentMode.includes('applepay')
      ? call(expressHandlers.placeApplePayCompletePacket, { placeOrderDetails, ...payment })
      : call(expressHandlers.placePacket, placeOrderDetails)
  },
  package(payment: Payment) {
    const plan = { truckSize: 'Dyna', truckType: 'Regular', cityName: 'Riyadh', loadType: 'furniture' }
    const asked = { ...plan, tripsPerMonth: '2', tripStartingDate: '2026-12-24', tripTenure: 30, loadQuanitity: '4' }
    const { priceToken } = call(packagesHandlers.priceOfAMonthlyTrip, asked) as { priceToken: string }
    const isApple = payment.paymentMode.includes('applepay')
    const buy = isApple ? packagesHandlers.placeMonthlyTripUsingApplePay : packagesHandlers.placeMonthlyTripUsingWallet
    return call(buy, { ...asked, userID, ...payment, priceToken })
  },
  contract() {
    const plan = { truckSize: 'Dyna', truckType: 'Regular', from: 'riyadh', trucksQty: 2, contractTenure: 60 }
    const asked = { ...plan, loadType: 'furniture', loadQuanitity: '0', contractStartingDate: '2026-12-24' }
    const { priceToken } = call(contractsHandlers.priceOfAMonthlyContract, asked) as { priceToken: string }
    const order = { ...asked, userID, priceToken, pickupLocation: [pickup] }
    return call(contractsHandlers.placeMonthlyContractUsingWallet, order)
  },
}

test.each(['order', 'shipment', 'package'] as const)(
  'for a new %s by Apple Pay the wallet pays the part that the phone has calculated, even if its balance has grown',
  (kind) => {
    payIn(books, { type: 'WALLET-TOPUP-BY-USER', userID, amount: 30, mode: '4242' })
    ways[kind]({ paymentMode: ['applepay', 'wallet'], wallet: 'yes', walletAmount: '120.5' })
    const paid = transactionsOf(books, userID).filter(({ type }) => type !== 'WALLET-TOPUP-BY-USER')
    expect(paid.find(({ gateway }) => gateway === 'WALLET')?.amount).toBe(120.5)
    expect(paid.find(({ gateway }) => gateway === 'APPLE')?.amount).toBeGreaterThan(0)
  },
)

test('one day, all kinds, several ways to pay, two cancelled: wallet, credit, invoices and lists agree', () => {
  const start = 90_000
  payIn(books, { type: 'WALLET-TOPUP-BY-USER', userID, amount: start - 120.5, mode: '4242' })
  ways.order({ paymentMode: ['4242'], cvv: '123' })
  ways.order({ paymentMode: ['credit'] })
  ways.order(byWallet)
  ways.shipment({ paymentMode: ['applepay', 'wallet'], wallet: 'yes', walletAmount: '50.35' })
  ways.shipment(byWallet)
  ways.package({ paymentMode: ['applepay', 'wallet'], wallet: 'yes', walletAmount: '100.5' })
  ways.contract()
  const placed = call(ordersHandlers.getAllOrdersOfSpecificUser, { userID }) as OrderRecord[]
  for (const { orderID } of [placed[0], placed[3]] as OrderRecord[])
    call(ordersHandlers.userCancellationOfOrder, { userID, orderID })

  const transactions = call(paymentsHandlers.userTransactionsHistory, { userID, paymentMode: 'all' }) as Transaction[]
  const paidFor = (id: string) =>
    riyals(
      ...transactions
        .filter(({ orderID }) => orderID === id)
        .map(({ type, amount }) => (type === 'ORDER-REFUND' ? -amount : amount)),
    )
  const orders = call(ordersHandlers.getAllOrdersOfSpecificUser, { userID }) as OrderRecord[]
  expect(orders.map(({ orderID }) => paidFor(orderID))).toEqual(
    orders.map(({ status, totalPrice }) => (status === 'cancelled' ? 0 : totalPrice)),
  )
  const today = { userID, day: 22, month: 12, year: 2026 }
  const invoices = call(documentsHandlers.listOfInvoiceOfUser, today) as { orderID: string; totalPrice: number }[]
  expect(invoices.map(({ orderID, totalPrice }) => [orderID, totalPrice])).toEqual(
    orders.filter(({ status }) => status !== 'cancelled').map(({ orderID, totalPrice }) => [orderID, totalPrice]),
  )

  const [{ contractID }] = call(contractsHandlers.listOfMonthlyContracts, { userID }) as [MonthlyContract]
  const [card = 0, credit = 0, wallet = 0, apple = 0, shipment = 0] = orders.map(({ totalPrice }) => totalPrice)
  // Cancelled orders are refunded to the wallet, however they were paid.
  const amount = riyals(start, card, apple, -50.35, -wallet, -shipment, -100.5, -paidFor(contractID))
  expect(call(paymentsHandlers.balanceInWallet, { userID })).toEqual({ amount })
  expect(call(companyHandlers.getCompanyCreditDetails, { userID })).toMatchObject({ creditsUsed: credit })
})

describe('the list shows all details of a purchase', () => {
  beforeEach(() => payIn(books, { type: 'WALLET-TOPUP-BY-USER', userID, amount: 90_000, mode: '4242' }))
  const newest = () => (call(ordersHandlers.getAllOrdersOfSpecificUser, { userID }) as OrderRecord[]).at(-1)
  const sent = {
    userID,
    date: '2026-12-22T06:41:00.000Z',
    pickupTime: pickupDate,
    pickupLocation: [pickup],
    location: [{ latitude: here.lat, longitude: here.long }],
    refPickupLoc: ['Riyadh'],
  }

  test('of an order', () => {
    ways.order(byWallet)
    expect(newest()).toMatchObject({
      ...sent,
      targetLocation: [drop],
      truckSize: 'Dyna',
      truckType: 'Closed box',
      trucksCount: 2,
      typeOfLoad: 'others',
      exactLoadType: 'Plants',
      loadQuanitity: '3',
      valueOfGoods: '900',
      labourPriceOptionID: 'LAB2',
      paymentMode: ['wallet'],
      logo: 'dyna.png',
    })
  })

  test('of a shipment', () => {
    ways.shipment(byWallet)
    expect(newest()).toMatchObject({
      ...sent,
      type: 'packet',
      size: [{ size: 'small', quantity: 9 }],
      valueOfGoods: '900',
      targetLocation: [{ ...drop, responsiblePersonName: 'Huda', mobileNumber: undefined }],
      pickupTimeSlot: '8:00 AM - 3:30 PM',
      description: 'Shoes',
      paymentMode: ['wallet'],
    })
  })

  test('of a package, and of a trip that is booked on it', () => {
    ways.package(byWallet)
    const [bought] = call(packagesHandlers.listOfMonthlyTrips, { userID }) as MonthlyTripPackage[]
    expect(bought).toMatchObject({
      userID,
      date: sent.date,
      city: 'Riyadh',
      selectedTruckSize: { name: 'Dyna' },
      loadQuanitity: '4',
      selectedTruckType: { name: 'Regular' },
      selectedLoad: { nameen: 'furniture' },
      balance: 2,
      tripStartDate: '2026-12-23T21:00:00.000Z',
      tripEndDate: '2027-01-22T21:00:00.000Z',
    })

    const truck = { truckSize: 'Dyna', truckType: 'Regular', trucksCount: 1, distance: 20, valueOfGoods: '900' }
    const route = { pickupLocation: [pickup], targetLocation: [drop], pickupDate, listOfCities, ...here }
    const trip = { userID, tripID: bought?.tripID, ...truck, loadType: 'furniture', ...route }
    call(tripsHandlers.placeMonthlyTripOrder, trip)
    const { loadType: typeOfLoad, tripID } = trip
    expect(newest()).toMatchObject({ ...sent, ...truck, targetLocation: [drop], typeOfLoad, tripID })
  })

  test('of a contract', () => {
    ways.contract()
    const [bought] = call(contractsHandlers.listOfMonthlyContracts, { userID }) as MonthlyContract[]
    expect(bought).toMatchObject({
      userID,
      date: sent.date,
      city: 'Riyadh',
      status: 'active',
      selectedTruckSize: { name: 'Dyna' },
      selectedTruckType: { name: 'Regular' },
      contractStartDate: '2026-12-23T21:00:00.000Z',
      contractEndDate: '2027-02-21T21:00:00.000Z',
    })
    const details = call(contractsHandlers.getMonthlyContractDetails, { userID, contractID: bought?.contractID })
    expect(details).toMatchObject({ trucksQty: 2, contractTenure: 60, loadType: 'furniture' })
  })
})
