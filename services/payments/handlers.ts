import type { paymentsApi } from '#/payments/api'
import type { TransactionFilter } from '#/payments/history/transactions'
import type { Books } from '../books'
import { type Handlers, Refused } from '../handlers'
import type { ServiceText } from '../texts'
import { earningsOf, paymentOf } from './earnings'
import { authoriseStcPay, charge, confirmStcPay } from './paying'
import { balanceOf, cards, payIn, type Transaction, transactionsOf, walletChange } from './wallets'

const wholeAmount = (typed: string | number) => {
  if (!(Number(typed) > 0)) throw new Refused('Please enter an amount')
  return Number(typed)
}

/** Adds money to a wallet. The first amount opens the wallet. */
function topUp(books: Books, userID: string, amount: number, mode: string): ServiceText {
  if (!books.user(userID)) throw new Refused('Invalid UserID')
  payIn(books, { type: 'WALLET-TOPUP-BY-USER', userID, amount, mode })
  return 'Amount added to your wallet'
}

/** The gateways by which transactions are filtered. The filter for the wallet shows all that change its balance. */
const gatewayOfFilter = { card: 'CHECKOUT', stc: 'STC', apple: 'APPLE', credit: 'CREDIT' } as const

export function isOfFilter(one: Transaction, filter: TransactionFilter) {
  if (filter === 'all') return true
  return filter === 'wallet' ? walletChange(one) !== 0 : one.gateway === gatewayOfFilter[filter]
}

export function historyOf(books: Books, userID: string, filter: TransactionFilter) {
  const transactions = transactionsOf(books, userID)
  if (transactions.length === 0) throw new Refused('No wallet exists for this user.')
  return transactions.filter((one) => isOfFilter(one, filter)).map(({ userID: _, ...transaction }) => transaction)
}

export const paymentsHandlers: Handlers<typeof paymentsApi> = {
  balanceInWallet: ({ userID }, books) => ({ amount: balanceOf(books, userID) }),

  cardList: ({ userID }, books) => cards(books).get(userID) ?? [],
  deleteCard: ({ userID, first, last }, books) => {
    const all = cards(books).get(userID) ?? []
    const left = all.filter((card) => card.first !== first || card.cardNumber !== last)
    if (left.length === all.length) throw new Refused('This card is no longer saved.')
    cards(books).set(userID, left)
    return true
  },

  addToWallet: ({ userID, amount, cardNumber, cvv }, books) =>
    charge(books, { userID, amount: wholeAmount(amount), paymentMode: [cardNumber], cvv }, ({ amount }) => ({
      success: topUp(books, userID, amount, cardNumber),
    })),
  addToWalletUsingApplePay: ({ userID, amount }, books) => topUp(books, userID, wholeAmount(amount), 'applepay'),
  addToWalletPaymentAuthorization: ({ mobileNumber, amount }, books, context) =>
    authoriseStcPay(books, context, { mobileNumber, amount: wholeAmount(amount) }),
  addToWalletPaymentConfirmation: ({ userID, mobileNumber, OtpReference, OtpValue }, books) =>
    topUp(books, userID, confirmStcPay(books, { mobileNumber, otpReference: OtpReference, otp: OtpValue }), 'stcpay'),

  userTransactionsHistory: ({ userID, paymentMode }, books) => historyOf(books, userID, paymentMode),
  walletHistory: ({ userID }, books) => historyOf(books, userID, 'wallet'),

  monthsListOfAPartner: ({ userID }, books) => earningsOf(books, userID).map(({ month }) => month),
  getPartnerEarnings: ({ userID, selectedMonthYear: { monthName, year } }, books) => {
    const earned = earningsOf(books, userID).find(
      ({ month }) => month.monthName === monthName && month.year === Number(year),
    )
    if (!earned) throw new Refused('Nothing was earned in this month.')
    const { listOfOrders, amount, paidOn } = earned
    const payment = paymentOf(books, userID, paidOn)
    return {
      listOfOrders,
      amount,
      ...(payment && { transactionID: payment.transactionID, date: payment.date }),
    }
  },
}
