import { get, post, withApplePay } from '#/core/client'
import type { SavedCard, StatementMonth } from '#/core/records'
import type { PaymentGateway, TransactionFilter, TransactionType } from '#/payments/history/transactions'

/** Money that moved: what was paid, added or given back. */
export type WalletTransaction = {
  type: TransactionType
  /** Without a sign: the type says where it went. */
  amount: number
  orderID?: string
  transactionID?: string
  date: string
  gateway?: PaymentGateway
}

/** What a partner has earned with the orders of one month. Number and date are there once it was paid out. */
export type PartnerEarnings = {
  listOfOrders: { date: string; orderID?: string; amount: number }[]
  amount: number
  transactionID: string
  date: string
}

/** What STC Pay answers to the payer's number. */
export type StcReference = { otpReference: string; stcPayPmtReference: string }

/** It goes back with the code that he gets, spelt otherwise. */
export type StcCode = {
  OtpReference: string
  STCPayPmtReference: string
  OtpValue: string
  userID: string
  amount: number
  mobileNumber: string
}

/** The bank has to agree first: nothing is paid until this page of it has reported success. */
export type BankLink = { redirectLink: string }

export const paymentsApi = {
  /** A user without a wallet gets the error "No wallet exists for this user." */
  balanceInWallet: post<{ userID: string }, { amount: number }>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/balanceInWallet',
  ),

  cardList: get<{ userID: string }, SavedCard[]>('BASE_API_PAYMENT', '/api/v1/cards/card/list'),
  /** `last` is the card's `cardNumber`. */
  deleteCard: post<{ userID: string; first: string; last: string }, true>(
    'BASE_API_PAYMENT',
    '/api/v1/cards/card/delete',
  ),

  addToWallet: post<
    { userID: string; amount: number; cardNumber: string; cvv: string; version: 'V2' },
    string,
    BankLink
  >('BASE_API_PAYMENT', '/api/v1/payments/payment/addToWallet'),
  addToWalletUsingApplePay: post<{ token: object; userID: string; amount: string }, string>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/apple/addToWallet',
    withApplePay,
  ),
  addToWalletPaymentAuthorization: post<{ userID: string; mobileNumber: string; amount: string }, StcReference>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/stcpay/addToWalletPaymentAuthorization',
  ),
  addToWalletPaymentConfirmation: post<StcCode, string>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/stcpay/addToWalletPaymentConfirmation',
  ),

  /** These two answer a user without a wallet as the balance does. */
  userTransactionsHistory: get<{ userID: string; paymentMode: TransactionFilter }, WalletTransaction[]>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/userTransactionsHistory',
  ),
  walletHistory: get<{ userID: string }, WalletTransaction[]>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/walletHistory',
  ),

  monthsListOfAPartner: get<{ userID: string }, StatementMonth[]>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/monthsListOfAPartner',
  ),
  /** The earnings themselves are the reply: only its `error` tells a failure. */
  getPartnerEarnings: post<{ userID: string; selectedMonthYear: StatementMonth }, true, PartnerEarnings>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/getPartnerEarnings',
  ),
}

type OrderNames = { userID: string; orderID: string }
/** `userID` is the order's owner, `paidBy` who is signed in. */
type OrderBill = OrderNames & { amount: number; paidBy: string }
type CardPayment = OrderBill & { cardNumber: string; cvv: string }

/** What STC Pay answers to the payer's number; it goes back with the code that he gets. */
export type StcOrderPayment = {
  amount: number
  otpReference: string
  stcPayPmtReference: string
  walletAmount?: number
}

const pad = '/api/v1/payments/payment/PAD'

/** An order that was booked to be paid at delivery. The two confirmations spell their keys differently. */
export const orderPaymentApi = {
  usingWallet: post<OrderNames, string>('BASE_API_PAYMENT', `${pad}/usingWallet`),
  usingCard: post<CardPayment, string, BankLink>('BASE_API_PAYMENT', `${pad}/usingCard`),
  usingCardAndWallet: post<CardPayment, string, BankLink>('BASE_API_PAYMENT', `${pad}/usingCardAndWallet`),
  padOrderPaymentUsingApplePay: post<{ token: object } & OrderBill & { wallet: 'yes' | 'no' }, string>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/apple/padOrderPaymentUsingApplePay',
    withApplePay,
  ),
  padUsingSTC: post<{ mobileNumber: string } & OrderNames, StcOrderPayment>('BASE_API_PAYMENT', `${pad}/padUsingSTC`),
  padUsingSTCAndWallet: post<{ mobileNumber: string } & OrderNames, StcOrderPayment>(
    'BASE_API_PAYMENT',
    `${pad}/padUsingSTCAndWallet`,
  ),
  padUsingSTCConfirmation: post<
    { mobileNumber: string; otpReference: string; OtpValue: string; stcPayPmtReference: string } & OrderBill,
    string
  >('BASE_API_PAYMENT', `${pad}/padUsingSTCConfirmation`),
  padUsingSTCAndWalletConfirmation: post<StcCode & { walletAmount: number } & OrderBill, string>(
    'BASE_API_PAYMENT',
    `${pad}/padUsingSTCAndWalletConfirmation`,
  ),
}
