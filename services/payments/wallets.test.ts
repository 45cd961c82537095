import { afterEach, beforeEach, expect, test } from 'vitest'
import { riyals } from '#/core/money'
import { orders } from '../orders/orderBook'
import { addOrder } from '../orders/pastOrders'
import { type Services, startServices } from '../server'
import { historyOf } from './handlers'
import { balanceOf, creditOf, pay, refund } from './wallets'

let services: Services
beforeEach(async () => {
  services = await startServices({ now: () => new Date('2026-12-22T09:41:00+03:00') })
})
afterEach(() => services.close())

/** The types of transactions that raise the balance of a wallet, and those that lower the used credit. */
const comesIn = ['WALLET-TOPUP-BY-USER', 'ORDER-REFUND', 'ADMIN-CLEARING-PARTNER-PAYMENTS']
const lowersCredit = ['COMPANY-PAYING-USED-CREDIT', 'ORDER-REFUND']

test.each(['USR1001', 'USR1002', 'USR1003'])('all transactions of %s add up', (userID) => {
  const { books } = services
  const wallet = historyOf(books, userID, 'wallet')
  expect(riyals(...wallet.map(({ type, amount }) => (comesIn.includes(type) ? amount : -amount)))).toBe(
    balanceOf(books, userID),
  )

  const all = historyOf(books, userID, 'all')
  const credit = all.filter(({ type, gateway }) => gateway === 'CREDIT' || type === 'COMPANY-PAYING-USED-CREDIT')
  expect(riyals(...credit.map(({ type, amount }) => (lowersCredit.includes(type) ? -amount : amount)))).toBe(
    creditOf(books, userID)?.creditsUsed ?? 0,
  )

  // Trips are paid with their package.
  const paidAlone = orders(books).filter(({ tripID }) => !tripID)
  for (const order of paidAlone.filter((one) => (one.customerID ?? one.userID) === userID)) {
    const payments = all.filter(({ orderID }) => orderID === order.orderID)
    const paid = riyals(...payments.map(({ type, amount }) => (type === 'ORDER-REFUND' ? -amount : amount)))
    expect(paid, `order ${order.orderID}`).toBe(order.cancel ? (order.cancellationCharges ?? 0) : order.price)
  }
})

test.each([
  ['by card, for a customer without a wallet', 'USR1005', ['4242'], undefined, { wallet: 100 }],
  ['by wallet, of which a part is refunded', 'USR1001', ['wallet'], 30, { wallet: 50.5 }],
  ['by a company’s credit', 'USR1003', ['credit'], undefined, { wallet: 5000 }],
  ['at delivery', 'USR1001', ['PayAfterDelivery'], undefined, { wallet: 120.5 }],
])('refunds only what was paid: payment %s', (_, userID, paymentMode, amount, { wallet }) => {
  const { books } = services
  const creditsUsed = creditOf(books, userID)?.creditsUsed
  pay(books, { userID, orderID: '1', amount: 100, paymentMode })
  refund(books, { orderID: '1', amount })
  if (!amount) expect(refund(books, { orderID: '1' })).toBe(0)
  expect(balanceOf(books, userID)).toBe(wallet)
  expect(creditOf(books, userID)?.creditsUsed).toBe(creditsUsed)
})

test('an order that a test adds is paid, and does not change the balance of the wallet', () => {
  const { books } = services
  const order = addOrder(books, { userID: 'USR1001' })
  expect(balanceOf(books, 'USR1001')).toBe(120.5)
  expect(refund(books, { orderID: order.orderID })).toBe(order.totalPrice)
})
