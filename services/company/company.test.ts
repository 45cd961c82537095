import { afterEach, beforeEach, expect, test } from 'vitest'
import { riyals } from '#/core/money'
import type { OrderRecord, StatementMonth } from '#/core/records'
import type { TransactionFilter } from '#/payments/history/transactions'
import { accountHandlers } from '../account/handlers'
import type { Context } from '../handlers'
import { creditChange, type Transaction } from '../payments/wallets'
import { type Services, startServices } from '../server'
import { companyHandlers as company } from './handlers'

let services: Services
beforeEach(async () => {
  services = await startServices({ now: () => new Date('2026-12-22T09:41:00+03:00') })
})
afterEach(() => services.close())

const context = {} as Context
const [owner, employee, stranger] = ['USR1003', 'USR1004', 'USR1001']

test('the statement of each month agrees with the orders and payments of all users of the company', () => {
  const { books } = services
  const months = company.monthsListOfACompany({ userID: employee }, books, context) as StatementMonth[]
  expect(months.map(({ monthName }) => monthName)).toEqual(['November', 'October', 'September', 'August'])
  for (const selectedMonthYear of [...months, { monthName: 'December', year: 2026 }]) {
    const asked = { userID: owner, selectedMonthYear }
    const orders = company.completedOrdersOfSpecificMonthOfACompany(asked, books, context) as OrderRecord[]
    const paid = (paymentMode: TransactionFilter) =>
      [1, 2, 3].flatMap((page) => {
        const question = { ...asked, paymentMode, page }
        return company.paymentTransactionsOfSpecificMonthOfACompany(question, books, context) as Transaction[]
      })
    for (const { orderID, price } of orders) {
      const payments = paid('all').filter((one) => one.orderID === orderID)
      expect(riyals(...payments.map(({ amount }) => amount)), `order ${orderID}`).toBe(price)
    }
    expect(company.accountSummaryOfSpecificMonthOfACompany(asked, books, context)).toMatchObject({
      completedOrdersCount: orders.length,
      totalAmount: riyals(...orders.map(({ price }) => price)),
      totalUsedCredits: riyals(...paid('credit').map(creditChange)),
    })
  }
})

test('a company that changes its name keeps its employees, credit and statements', async () => {
  const { books } = services
  const read = (userID: string) => [
    company.getCompanyCreditDetails({ userID }, books, context),
    company.monthsListOfACompany({ userID }, books, context),
  ]
  const before = read(employee)
  const { mobileNumber = '', userName = '', email = '' } = books.user(owner) ?? {}
  const form = { companyName: 'Rimal Holding', address: '', city: 'Jeddah', zipCode: '', vatNumber: '' }
  accountHandlers.updateCompanyDetails({ userID: owner, mobileNumber, userName, email, ...form }, books, context)
  expect(read(employee)).toEqual(before)
  expect(books.user(employee)).toMatchObject({ ...form, userName: 'Sara Al Ghamdi' })
})

test('used credit can be paid once, and only by the company', () => {
  const { books } = services
  const { creditsUsed: amount } = company.getCompanyCreditDetails({ userID: employee }, books, context) as {
    creditsUsed: number
  }
  expect(amount).toBeGreaterThan(0)
  const payAs = (userID: string) => company.payUsedCreditUsingApplePay({ userID, amount, token: {} }, books, context)
  expect(() => payAs(stranger)).toThrow('paid already')
  payAs(owner)
  expect(() => payAs(employee)).toThrow('paid already')
  expect(company.getCompanyCreditDetails({ userID: owner }, books, context)).toMatchObject({ creditsUsed: 0 })
})
