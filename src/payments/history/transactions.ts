import type { TextKey } from '#/core/translations'

/** The values by which the payment services describe transactions, with the texts that the app shows for them. */

const transactionTypes = {
  WALLET_TOPUP_BY_USER: 'WALLET-TOPUP-BY-USER',
  WALLET_REFUND_BY_USER: 'WALLET-REFUND-BY-USER',
  wallet: 'wallet',
  ORDER_PLACING: 'ORDER-PLACING',
  ORDER_REFUND: 'ORDER-REFUND',
  CARD_DEDUCTION_PLACING_ORDER: 'CARD-DEDUCTION-PLACING-ORDER',
  STC_DEDUCTION_PLACING_ORDER: 'STC-DEDUCTION-PLACING-ORDER',
  ADMIN_CLEARING_PARTNER_PAYMENTS: 'ADMIN-CLEARING-PARTNER-PAYMENTS',
  COMPANY_PAYING_USED_CREDIT: 'COMPANY-PAYING-USED-CREDIT',
  APPLE_DEDUCTION_PLACING_ORDER: 'APPLE-DEDUCTION-PLACING-ORDER',
} as const
export type TransactionType = (typeof transactionTypes)[keyof typeof transactionTypes]

/** How a transaction was paid. */
export const paymentGateways = {
  STC: 'STC_PAY',
  WALLET: 'wallet',
  CHECKOUT: 'card',
  CREDIT: 'credit',
  APPLE: 'Apple_pay',
} as const satisfies Record<string, TextKey>
export type PaymentGateway = keyof typeof paymentGateways

/** The filters for a list of transactions, in the order of their menu. */
export const transactionFilters = {
  all: 'All_Transactions',
  wallet: 'wallet',
  card: 'card',
  stc: 'STC_PAY',
  apple: 'Apple_pay',
  /** Offered only to companies. */
  credit: 'credit',
} as const satisfies Record<string, TextKey>
export type TransactionFilter = keyof typeof transactionFilters
