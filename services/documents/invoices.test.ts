import { afterAll, expect, test } from 'vitest'
import { riyals } from '#/core/money'
import { workersOf } from '#/documents/amounts'
import { documentsApi } from '#/documents/api'
import { workerOffers } from '../booking/catalogue'
import { type Order, orders } from '../orders/orderBook'
import { addOrder } from '../orders/pastOrders'
import { balanceOf, creditOf, transactionsOf } from '../payments/wallets'
import { startServices } from '../server'
import { expressInvoiceOf, truckInvoiceOf, truckInvoicePage } from './invoices'

const services = await startServices({ now: () => new Date('2026-12-22T09:41:00+03:00') })
const { books } = services
afterAll(() => services.close())

/** Trips have no invoice: they were paid with their package. */
const invoiced = orders(books).filter(({ cancel, tripID }) => !cancel && !tripID)

test('every invoice adds up, and equals what was paid for the order', () => {
  expect(invoiced.length).toBeGreaterThan(20)
  for (const order of invoiced) {
    const { orderID, customerID = order.userID, isPaid } = order
    const paid = transactionsOf(books, customerID)
      .filter((transaction) => transaction.orderID === orderID)
      .map(({ type, amount }) => (type === 'ORDER-REFUND' ? -amount : amount))

    if (order.type === 'packet') {
      const {
        price,
        commissionOnPackets,
        insuranceAmount = 0,
        discount = 0,
        vatAmount,
        totalPrice,
      } = expressInvoiceOf(books, order)
      expect(riyals(price, commissionOnPackets, insuranceAmount, -discount, vatAmount), orderID).toBe(totalPrice)
      expect(riyals(...paid), orderID).toBe(isPaid ? totalPrice : 0)
    } else {
      const invoice = truckInvoiceOf(books, order)
      const {
        price,
        insuranceAmount = 0,
        discount = 0,
        calculatedVatAmount,
        totalPrice,
        totalRepaymentAmount = 0,
      } = invoice
      expect(riyals(price, insuranceAmount, -discount, calculatedVatAmount), orderID).toBe(totalPrice)
      expect(riyals(...paid), orderID).toBe(isPaid ? riyals(totalPrice, -totalRepaymentAmount) : 0)
      expect(workersOf(invoice, workerOffers())?.price, orderID).toBe(invoice.labourPrice)
    }
  }
})

/** What an order has cost after refunds. */
function costOf(order: Order) {
  if (order.cancel) return order.cancellationCharges ?? 0
  if (!order.isPaid) return 0
  if (order.type === 'packet') return expressInvoiceOf(books, order).totalPrice
  const { totalPrice, totalRepaymentAmount = 0 } = truckInvoiceOf(books, order)
  return riyals(totalPrice, -totalRepaymentAmount)
}

test.each(books.users.map(({ userName, userID }) => [userName, userID]))(
  'the payments of %s less the invoices equal the wallet balance',
  (_, userID) => {
    const all = transactionsOf(books, userID)
    const sumOf = (type: string) => riyals(...all.filter((one) => one.type === type).map(({ amount }) => amount))
    const own = orders(books).filter((one) => !one.tripID && (one.customerID ?? one.userID) === userID)
    const atOnce = own.filter(({ paymentMode }) => !paymentMode.includes('credit')).map(costOf)
    const besideWallet = all.filter(
      ({ orderID, gateway }) =>
        own.some((order) => order.orderID === orderID) && gateway !== 'WALLET' && gateway !== 'CREDIT',
    )

    expect(all.length && balanceOf(books, userID)).toBe(
      riyals(
        sumOf('WALLET-TOPUP-BY-USER'),
        sumOf('ADMIN-CLEARING-PARTNER-PAYMENTS'),
        -sumOf('WALLET-REFUND-BY-USER'),
        ...besideWallet.map(({ amount }) => amount),
        ...atOnce.map((cost) => -cost),
      ),
    )
  },
)

test('the invoices on credit less the repayments equal the used credit', () => {
  const invoices = orders(books).filter(({ paymentMode }) => paymentMode.includes('credit'))
  const repayments = transactionsOf(books, 'USR1003').filter(({ type }) => type === 'COMPANY-PAYING-USED-CREDIT')
  const used = riyals(...invoices.map(costOf), ...repayments.map(({ amount }) => -amount))
  expect(creditOf(books, 'USR1003')?.creditsUsed).toBe(used)
  expect(creditOf(books, 'USR1004')?.creditsUsed).toBe(used)
  expect(creditOf(books, 'USR1001')).toBeUndefined()
})

test('an invoice names the customer who has paid it, not the partner who prepared the order', () => {
  const order = addOrder(books, { userID: 'USR1002', customerID: 'USR1001', list: 'completed', daysAgo: 1 })
  expect(truckInvoiceOf(books, order).userDetails.name).toBe('Faisal Al Harbi')
})

test('an invoice names places and trucks in the language of its customer', () => {
  const order = addOrder(books, { userID: 'USR1001', list: 'completed', daysAgo: 1 })
  const page = truckInvoicePage(books, order, 'ara')
  expect(page).toContain('العليا، الرياض')
  expect(page).not.toMatch(/Riyadh|Dyna/)
})

test.each([
  ['its customer', 'USR1004', 'completed', true],
  ['a colleague', 'USR1003', 'completed', true],
  ['a stranger', 'USR1001', 'completed', false],
  ['a guest to whom the current order was shared', '', 'current', true],
] as const)('whether an invoice can be read by %s', async (_, userID, list, isShown) => {
  const { invoiceID = '' } = addOrder(books, { userID: 'USR1004', list })
  const { path } = documentsApi.specificInvoiceOfUser
  const reply = await fetch(`${services.url}${path}?userID=${userID}&invoiceID=${invoiceID}`)
  expect('success' in ((await reply.json()) as object)).toBe(isShown)
})
