import { expect, test } from 'vitest'
import { riyals } from '#/core/money'
import { orders } from '../orders/orderBook'
import { transactionsOf } from '../payments/wallets'
import { startServices } from '../server'
import { expressInvoiceOf, truckInvoiceOf } from './invoices'

test('every invoice adds up, and comes to what the customer has paid for the order', async () => {
  const services = await startServices({ now: () => new Date('2026-12-22T09:41:00+03:00') })
  const { books } = services
  const invoiced = orders(books).filter(({ cancel, tripID }) => !cancel && !tripID)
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
    }
  }
  await services.close()
})
