import dayjs from 'dayjs'
import { riyals, round } from '#/core/money'
import type { StatementMonth } from '#/core/records'
import type { Books } from '../books'
import { type Order, orders } from '../orders/orderBook'
import { transactionsOf } from './wallets'

/** Partners earn a share of the price of their completed orders. It is paid out after the end of the month. */

const share = 0.05

const monthOf = ({ completedDate }: Order) => dayjs(completedDate).format('MMMM YYYY')

/** The earnings of each past month, newest first. */
export function earningsOf(books: Books, userID: string) {
  const months = new Map<string, { date: string; orderID: string; amount: number }[]>()
  const completed = orders(books).filter((order) => order.userID === userID && order.list === 'completed')
  for (const order of completed.sort((one, other) =>
    (other.completedDate ?? '').localeCompare(one.completedDate ?? ''),
  )) {
    const { orderID, completedDate: date = order.date, userPrice } = order
    const month = monthOf(order)
    if (month === dayjs(books.now()).format('MMMM YYYY')) continue
    months.set(month, [...(months.get(month) ?? []), { date, orderID, amount: round(userPrice * share, 2) }])
  }
  return [...months].map(([month, listOfOrders]) => {
    const [monthName = '', year = ''] = month.split(' ')
    const amount = riyals(...listOfOrders.map((order) => order.amount))
    const paidOn = dayjs(listOfOrders[0]?.date).add(1, 'month').startOf('month').add(10, 'hours').toISOString()
    return { month: { monthName, year: Number(year) } satisfies StatementMonth, listOfOrders, amount, paidOn }
  })
}

/** The transaction that has paid out a month's earnings, if there is one. */
export const paymentOf = (books: Books, userID: string, paidOn: string) =>
  transactionsOf(books, userID).find(({ type, date }) => type === 'ADMIN-CLEARING-PARTNER-PAYMENTS' && date === paidOn)
