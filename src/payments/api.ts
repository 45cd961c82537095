import { get, post, withApplePay } from '#/core/client'
import type { SavedCard, StatementMonth } from '#/core/records'
import type { PaymentGateway, TransactionFilter, TransactionType } from '#/payments/history/transactions'

/** A payment, a top-up of the wallet, a refund, or the commission of a partner. */
export type WalletTransaction = {
  type: TransactionType
  /** Always positive: the type tells whether the customer has paid or received it. */
  amount: number
  orderID?: string
  transactionID?: string
  date: string
  gateway?: PaymentGateway
}

/** A partner's commission for the orders of one month. `transactionID` and `date` follow with its payout. */
export type PartnerEarnings = {
  listOfOrders: { date: string; orderID?: string; amount: number }[]
  amount: number
  transactionID?: string
  date?: string
}

/** Identifies an STC Pay payment that waits for its code. */
export type StcReference = { otpReference: string; stcPayPmtReference: string }

/** Confirms an STC Pay payment by its code. The references of `StcReference` have other names here. */
export type StcCode = {
  OtpReference: string
  STCPayPmtReference: string
  OtpValue: string
  userID: string
  amount: number
  mobileNumber: string
}

/** The address of the bank's page on which the customer confirms a card payment. Until then nothing is paid. */
export type BankLink = { redirectLink: string }

export const paymentsApi = {
  /** A user without a wallet gets the error "No wallet exists for this user." */
  balanceInWallet: post<{ userID: string }, { amount: number }>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/balanceInWallet',
  ),

  cardList: get<{ userID: string }, SavedCard[]>('BASE_API_PAYMENT', '/api/v1/cards/card/list'),
  /** `last` is the `cardNumber` of the saved card: its last digits. */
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

  /** Like `balanceInWallet`, these two refuse a user without a wallet. */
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
  getPartnerEarnings: post<{ userID: string; selectedMonthYear: StatementMonth }, PartnerEarnings>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/getPartnerEarnings',
    { payload: 'body' },
  ),
}

type OrderNames = { userID: string; orderID: string }
/** `userID` is the owner of the order, `paidBy` the signed-in customer who pays for it. */
type OrderBill = OrderNames & { amount: number; paidBy: string }
type CardPayment = OrderBill & { cardNumber: string; cvv: string }

/** Identifies an STC Pay payment that waits for its code, with the parts that STC Pay and the wallet will pay. */
export type StcOrderPayment = {
  amount: number
  otpReference: string
  stcPayPmtReference: string
  walletAmount?: number
}

const pad = '/api/v1/payments/payment/PAD'

/**
 * Pays for an order that was booked with payment at delivery. The two confirmations name the same fields differently.
 */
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
