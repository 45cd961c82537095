import { riyals } from '#/core/money'
import type { SavedCard } from '#/core/records'
import type { WalletTransaction } from '#/payments/api'
import { type Books, table } from '../books'
import { colleaguesOf } from '../company/people'
import { Refused } from '../handlers'

/**
 * The customers' money. Only transactions are stored: the balance of a wallet and the used credit of a company are
 * calculated from them.
 */

export const cards = table(
  () =>
    new Map<string, SavedCard[]>([
      ['USR1001', [card('4242', 'VISA'), card('1881', 'MADA', '588845')]],
      ['USR1002', [card('4444', 'MASTERCARD', '555555')]],
      ['USR1003', [card('4242', 'VISA'), card('0005', 'MASTERCARD', '222300'), card('3507', 'MADA', '446404')]],
    ]),
)
const card = (cardNumber: string, cardType: string, first = '424242'): SavedCard => ({ cardNumber, first, cardType })

export type Transaction = WalletTransaction & { userID: string }
type Entry = Omit<Transaction, 'date'> & {
  /** Now, if not given. */
  date?: string
}

const transactions = table((): Transaction[] => [])

export function book(books: Books, { date = books.now().toISOString(), ...entry }: Entry) {
  transactions(books).push({ transactionID: books.nextID('TRX'), ...entry, date })
}

/** A customer's transactions, newest first. */
export const transactionsOf = (books: Books, userID: string) =>
  transactions(books)
    .filter((one) => one.userID === userID)
    .reverse()
    .sort((one, other) => other.date.localeCompare(one.date))

/** How a transaction changes the balance of the wallet. */
export function walletChange({ type, gateway, amount }: Omit<Entry, 'userID'>) {
  if (type === 'WALLET-TOPUP-BY-USER') return amount
  if (gateway !== 'WALLET') return 0
  return type === 'ORDER-REFUND' || type === 'ADMIN-CLEARING-PARTNER-PAYMENTS' ? amount : -amount
}

/** How a transaction changes the used credit of a company. */
export function creditChange({ type, gateway, amount }: Transaction) {
  if (type === 'COMPANY-PAYING-USED-CREDIT') return -amount
  if (gateway !== 'CREDIT') return 0
  return type === 'ORDER-REFUND' ? -amount : amount
}

/** The balance of a wallet, which exists from the first transaction that changes it. */
export function balanceOf(books: Books, userID: string) {
  const changes = transactionsOf(books, userID).map(walletChange)
  if (changes.every((change) => change === 0)) throw new Refused('No wallet exists for this user.')
  return riyals(...changes)
}

/** The credit that was granted to companies, by the id of the owner. */
const creditContracts: Record<string, { contractNumber: string; creditLimit: number }> = {
  USR1003: { contractNumber: '30917', creditLimit: 50_000 },
}

/** The credit of a company, which its owner and employees share. Undefined for users without one. */
export function creditOf(books: Books, userID: string) {
  const people = colleaguesOf(books, userID)
  const contract = people.map((one) => creditContracts[one]).find((one) => one)
  if (!contract) return undefined
  const changes = people.flatMap((one) => transactionsOf(books, one)).map(creditChange)
  return { ...contract, creditsUsed: riyals(...changes) }
}

const gateways = { stcpay: 'STC', applepay: 'APPLE' } as const
const placing = {
  STC: 'STC-DEDUCTION-PLACING-ORDER',
  APPLE: 'APPLE-DEDUCTION-PLACING-ORDER',
  CHECKOUT: 'CARD-DEDUCTION-PLACING-ORDER',
} as const

/** A payment by card has the last digits of the card as its mode. */
const gatewayOf = (mode: string) => gateways[mode as keyof typeof gateways] ?? 'CHECKOUT'

export type Bill = {
  /** The payer. */
  userID: string
  amount: number
  paymentMode: string[]
  /** The part that the wallet pays, if it has been fixed already. */
  fromWallet?: number
}

/** The part of a bill that the wallet pays: the fixed part, or else as much as its balance allows. */
export function walletPart(books: Books, { userID, amount, paymentMode, fromWallet }: Bill) {
  const balance = paymentMode.includes('wallet') ? balanceOf(books, userID) : 0
  const part = Math.min(fromWallet ?? balance, amount)
  if (part > balance) throw new Refused('Your wallet does not cover this.')
  return part
}

/** Books the payment of an order by its payment modes. With payment at delivery, nothing is booked yet. */
export function pay(books: Books, bill: Bill & { orderID: string; date?: string }) {
  const { userID, orderID, amount, paymentMode, date } = bill
  const mode = paymentMode.find((one) => one !== 'wallet')
  if (mode === 'PayAfterDelivery' || mode === 'cash') return
  const order = { userID, orderID, date }
  if (mode === 'credit') {
    const credit = creditOf(books, userID)
    if (!credit || credit.creditsUsed + amount > credit.creditLimit)
      throw new Refused('Your credit does not cover this.')
    return book(books, { ...order, amount, type: 'ORDER-PLACING', gateway: 'CREDIT' })
  }
  const fromWallet = walletPart(books, bill)
  const rest = riyals(amount, -fromWallet)
  if (rest > 0 && !mode) throw new Refused('Your wallet does not cover this.')
  if (fromWallet > 0) book(books, { ...order, amount: fromWallet, type: 'ORDER-PLACING', gateway: 'WALLET' })
  if (rest > 0) {
    const gateway = gatewayOf(mode as string)
    book(books, { ...order, amount: rest, type: placing[gateway], gateway })
  }
}

/**
 * Refunds an order, or a part of its price: to the company's credit if the order was paid by credit, else to the
 * payer's wallet. Returns the refunded amount, which is never more than was paid.
 */
export function refund(books: Books, { orderID, amount, date }: { orderID: string; amount?: number; date?: string }) {
  const past = transactions(books).filter((one) => one.orderID === orderID)
  const paid = riyals(...past.map((one) => (one.type === 'ORDER-REFUND' ? -one.amount : one.amount)))
  const back = Math.min(amount ?? paid, paid)
  const [payment] = past
  if (!payment || back <= 0) return 0
  const gateway = payment.gateway === 'CREDIT' ? 'CREDIT' : 'WALLET'
  book(books, { userID: payment.userID, orderID, amount: back, type: 'ORDER-REFUND', gateway, date })
  return back
}

/** Books a payment that is not for an order: money for the wallet, or the repayment of used credit. */
export function payIn(
  books: Books,
  {
    mode,
    ...entry
  }: Omit<Entry, 'gateway'> & { type: 'WALLET-TOPUP-BY-USER' | 'COMPANY-PAYING-USED-CREDIT'; mode: string },
) {
  book(books, { ...entry, gateway: gatewayOf(mode) })
}
