import dayjs from 'dayjs'
import type { companyApi } from '#/company/api'
import { newestFirst } from '#/core/days'
import { riyals } from '#/core/money'
import type { StatementMonth } from '#/core/records'
import type { Books } from '../books'
import { type Handlers, Refused } from '../handlers'
import { type OrderList, orders, recordOf } from '../orders/orderBook'
import { isOfFilter } from '../payments/handlers'
import { authoriseStcPay, charge, confirmStcPay } from '../payments/paying'
import { creditChange, creditOf, payIn, transactionsOf } from '../payments/wallets'
import type { ServiceText } from '../texts'
import { colleaguesOf } from './people'

/** Refuses to take more than the company owes, and so a payment that is sent twice. */
function checkDebt(books: Books, userID: string, amount: number) {
  const { creditsUsed = 0 } = creditOf(books, userID) ?? {}
  if (!(amount > 0) || amount > creditsUsed) throw new Refused('This credit has been paid already.')
}

function payCredit(books: Books, userID: string, amount: number, mode: string): ServiceText {
  checkDebt(books, userID, amount)
  payIn(books, { type: 'COMPANY-PAYING-USED-CREDIT', userID, amount, mode })
  return 'Credit amount paid successfully'
}

const monthOf = (date: Date | string) => dayjs(date).format('MMMM YYYY')
const named = ({ monthName, year }: StatementMonth) => `${monthName} ${year}`

/** The orders of all users of a company, without trips, which were paid with their package. */
const ordersOfCompany = (books: Books, userID: string, list: OrderList) => {
  const people = colleaguesOf(books, userID)
  return orders(books).filter((order) => order.list === list && !order.tripID && people.includes(order.userID))
}
const completedIn = (books: Books, userID: string, month: string) =>
  ordersOfCompany(books, userID, 'completed').filter(({ completedDate = '' }) => monthOf(completedDate) === month)
const runningIn = (books: Books, userID: string, month: string) =>
  ordersOfCompany(books, userID, 'current').filter(({ date }) => monthOf(date) === month)

const transactionsIn = (books: Books, userID: string, month: string) =>
  newestFirst(
    colleaguesOf(books, userID).flatMap((one) => transactionsOf(books, one)),
    ({ date }) => date,
  ).filter(({ date }) => monthOf(date) === month)

const totalOf = (list: { price: number }[]) => riyals(...list.map(({ price }) => price))

const pageSize = 10

export const companyHandlers: Handlers<typeof companyApi> = {
  getCompanyCreditDetails({ userID }, books) {
    const credit = creditOf(books, userID) ?? { creditLimit: 0, creditsUsed: 0 }
    if (credit.creditsUsed <= credit.creditLimit * 0.9) return credit
    const warning = new Refused('Your credit is nearly used up.')
    throw new Refused(warning.error, { error: { ...credit, message: warning.error } })
  },

  paymentByCompany({ userID, amount, cardNumber, cvv }, books) {
    checkDebt(books, userID, amount)
    return charge(books, { userID, amount, paymentMode: [cardNumber], cvv }, () => ({
      success: payCredit(books, userID, amount, cardNumber),
    }))
  },
  payUsedCreditUsingApplePay: ({ userID, amount }, books) => payCredit(books, userID, amount, 'applepay'),
  paymentAuthorizeByCompany({ userID, mobileNumber, amount }, books, context) {
    checkDebt(books, userID, amount)
    return authoriseStcPay(books, context, { mobileNumber, amount })
  },
  paymentConfirmByCompany: ({ userID, mobileNumber, OtpReference, OtpValue }, books) =>
    payCredit(
      books,
      userID,
      confirmStcPay(books, { mobileNumber, otpReference: OtpReference, otp: OtpValue }),
      'stcpay',
    ),

  accountSummaryOfCurrentMonthOfACompany({ userID }, books) {
    const month = monthOf(books.now())
    const completed = completedIn(books, userID, month)
    return {
      completedOrdersCount: completed.length,
      currentOrdersCount: runningIn(books, userID, month).length,
      totalAmount: totalOf(completed),
    }
  },
  /** The past months with completed orders, newest first. */
  monthsListOfACompany({ userID }, books) {
    const completed = newestFirst(
      ordersOfCompany(books, userID, 'completed'),
      ({ completedDate = '' }) => completedDate,
    )
    const months = new Set(completed.map(({ completedDate = '' }) => monthOf(completedDate)))
    months.delete(monthOf(books.now()))
    return [...months].map((month) => {
      const [monthName = '', year] = month.split(' ')
      return { monthName, year: Number(year) }
    })
  },
  accountSummaryOfSpecificMonthOfACompany({ userID, selectedMonthYear }, books) {
    const month = named(selectedMonthYear)
    const completed = completedIn(books, userID, month)
    const { creditLimit = 0, contractNumber } = creditOf(books, userID) ?? {}
    const onCredit = transactionsIn(books, userID, month).filter(({ gateway }) => gateway === 'CREDIT')
    return {
      creditLimit,
      contractNumber,
      totalUsedCredits: riyals(...onCredit.map(creditChange)),
      completedOrdersCount: completed.length,
      totalAmount: totalOf(completed),
    }
  },
  paymentTransactionsOfSpecificMonthOfACompany: ({ userID, paymentMode, selectedMonthYear, page }, books) =>
    transactionsIn(books, userID, named(selectedMonthYear))
      .filter((one) => isOfFilter(one, paymentMode))
      .slice((page - 1) * pageSize, page * pageSize)
      .map(({ userID: _, ...transaction }) => transaction),

  completedOrdersOfSpecificMonthOfACompany: ({ userID, selectedMonthYear }, books) =>
    completedIn(books, userID, named(selectedMonthYear)).map((order) => recordOf(order, userID)),
  completedOrdersOfCurrentMonthOfACompany: ({ userID }, books) =>
    completedIn(books, userID, monthOf(books.now())).map((order) => recordOf(order, userID)),
  currentOrdersOfCurrentMonthOfACompany: ({ userID }, books) =>
    runningIn(books, userID, monthOf(books.now())).map((order) => recordOf(order, userID)),
}
