import { get, post, withApplePay } from '#/core/client'
import type { OrderRecord, StatementMonth } from '#/core/records'
import type { BankLink, StcCode, StcReference, WalletTransaction } from '#/payments/api'
import type { TransactionFilter } from '#/payments/history/transactions'

/** The calls for a company's credit and for its monthly statements. */

type User = { userID: string }
type OfMonth = User & { selectedMonthYear: StatementMonth }

type CreditContract = {
  creditLimit: number
  /** Missing or 0 for a company without a contract. */
  contractNumber?: string | number
}
export type CreditDetails = CreditContract & { creditsUsed: number }

export const companyApi = {
  /** Instead of `success`, the same figures can come beside an `error`, which is only a warning then. */
  getCompanyCreditDetails: get<User, CreditDetails, CreditDetails>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/getCompanyCreditDetails',
  ),

  paymentByCompany: post<User & { amount: number; cardNumber: string; cvv: string; version: 'V2' }, string, BankLink>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/company/paymentByCompany',
  ),
  payUsedCreditUsingApplePay: post<{ token: object; userID: string; amount: number }, string>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/apple/payUsedCreditUsingApplePay',
    withApplePay,
  ),
  paymentAuthorizeByCompany: post<User & { mobileNumber: string; amount: number }, StcReference>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/company/stcpay/paymentAuthorizeByCompany',
  ),
  paymentConfirmByCompany: post<StcCode, string>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/company/stcpay/paymentConfirmByCompany',
  ),

  accountSummaryOfCurrentMonthOfACompany: get<
    User,
    { completedOrdersCount: number; currentOrdersCount: number; totalAmount: number }
  >('BASE_API_ORDERS', '/api/v1/order/accountSummaryOfCurrentMonthOfACompany'),
  monthsListOfACompany: get<User, StatementMonth[]>('BASE_API_ORDERS', '/api/v1/order/monthsListOfACompany'),
  accountSummaryOfSpecificMonthOfACompany: post<
    OfMonth,
    CreditContract & { totalUsedCredits: number; completedOrdersCount: number; totalAmount: number }
  >('BASE_API_ORDERS', '/api/v1/order/accountSummaryOfSpecificMonthOfACompany'),
  /** Pages count from 1. An empty page is the end. A company without a wallet gets an error. */
  paymentTransactionsOfSpecificMonthOfACompany: post<
    User & { paymentMode: TransactionFilter; selectedMonthYear: StatementMonth; page: number },
    WalletTransaction[]
  >('BASE_API_ORDERS', '/api/v1/order/paymentTransactionsOfSpecificMonthOfACompany'),

  completedOrdersOfSpecificMonthOfACompany: post<OfMonth, OrderRecord[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/completedOrdersOfSpecificMonthOfACompany',
  ),
  completedOrdersOfCurrentMonthOfACompany: get<User, OrderRecord[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/completedOrdersOfCurrentMonthOfACompany',
  ),
  currentOrdersOfCurrentMonthOfACompany: get<User, OrderRecord[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/currentOrdersOfCurrentMonthOfACompany',
  ),
}
