import dayjs from 'dayjs'
import { riyals, round } from '#/core/money'
import type { Books } from '../books'
import { contracts } from '../contracts/contracts'
import { type Order, orders } from '../orders/orderBook'
import { packages } from '../trips/packages'
import { earningsOf } from './earnings'
import { book, pay, payIn, refund } from './wallets'

/** The wallet balances of the sample accounts. */
const balances = { USR1001: 120.5, USR1003: 5000 }

/** Adds the past transactions of the sample accounts, except for those of single orders. */
export function seedPayments(books: Books) {
  const months = (count: number) => dayjs(books.now()).subtract(count, 'months')
  for (const [userID, amount] of Object.entries(balances)) {
    const date = months(5).toISOString()
    payIn(books, { type: 'WALLET-TOPUP-BY-USER', userID, amount, mode: 'stcpay', date })
  }
  for (const { userID } of books.users.filter(({ registeredAs }) => registeredAs === 'partner')) {
    for (const { amount, paidOn } of earningsOf(books, userID)) {
      book(books, { type: 'ADMIN-CLEARING-PARTNER-PAYMENTS', gateway: 'WALLET', userID, amount, date: paidOn })
      payOut(books, { userID, amount, date: paidOn })
    }
  }
  for (const { userID } of books.users.filter(({ creditBasedOrders }) => creditBasedOrders === 'yes')) {
    for (const [date, amount] of creditBills(books, userID)) {
      payIn(books, { type: 'COMPANY-PAYING-USED-CREDIT', userID, amount, mode: 'card', date })
    }
  }
  for (const { userID, tripID, totalPrice, paymentMode, date } of packages(books)) {
    pay(books, { userID, orderID: tripID, amount: totalPrice, paymentMode, date })
  }
  for (const { userID, contractID, totalPrice, paymentMode, date } of contracts(books)) {
    pay(books, { userID, orderID: contractID, amount: totalPrice, paymentMode, date })
  }
}

/** The payments of a company for its used credit, each in the middle of the month after the orders. */
function creditBills(books: Books, userID: string) {
  const bills = new Map<string, number>()
  for (const order of orders(books)) {
    if (order.userID !== userID || order.cancel || !order.paymentMode.includes('credit')) continue
    const date = dayjs(order.date).add(1, 'month').date(15).startOf('day').add(12, 'hours')
    if (date.isBefore(books.now()))
      bills.set(date.toISOString(), riyals(bills.get(date.toISOString()) ?? 0, order.totalPrice))
  }
  return bills
}

/**
 * Adds the payment of a sample order, and its refund if it was cancelled. The balance of the wallet stays the same:
 * what the wallet pays is added just before, and refunds are paid out.
 */
export function payPastOrder(books: Books, order: Order) {
  const userID = order.customerID ?? order.userID
  const { orderID, totalPrice: amount, paymentMode, date, cancel, refundedAmount } = order
  const part = paymentMode.length > 1 ? round(amount / 2, 0) : amount
  const fromWallet = paymentMode.includes('wallet') ? part : 0
  if (fromWallet) {
    const before = dayjs(date).subtract(5, 'minutes').toISOString()
    payIn(books, { type: 'WALLET-TOPUP-BY-USER', userID, amount: fromWallet, mode: 'card', date: before })
  }
  pay(books, { userID, orderID, amount, paymentMode, fromWallet, date })
  if (!cancel) return
  const back = refund(books, { orderID, amount: refundedAmount, date: cancel.cancelledDate })
  if (!paymentMode.includes('credit')) payOut(books, { userID, amount: back, date: cancel.cancelledDate })
}

/** Pays money from the wallet to the customer's bank, one day later if that day is in the past. */
function payOut(books: Books, { date, ...entry }: { userID: string; amount: number; date: string }) {
  const nextDay = dayjs(date).add(1, 'day')
  const paidOut = nextDay.isBefore(books.now()) ? nextDay.toISOString() : date
  book(books, { type: 'WALLET-REFUND-BY-USER', gateway: 'WALLET', ...entry, date: paidOut })
}
