import { riyals } from '#/core/money'
import type { SavedCard } from '#/core/records'
import { type Books, table } from '../books'
import { Refused } from '../handlers'

/** Cards, balances, what was paid from them, and the credit of companies. */

type Transaction = {
  userID: string
  transactionID: string
  type: string
  gateway: 'STC' | 'WALLET' | 'CHECKOUT' | 'CREDIT' | 'APPLE'
  amount: number
  date: string
  orderID?: string
}

export const cards = table(
  () =>
    new Map<string, SavedCard[]>([
      ['USR1001', [card('4242', 'VISA'), card('1881', 'MADA', '588845')]],
      ['USR1002', [card('4444', 'MASTERCARD', '555555')]],
      ['USR1003', [card('4242', 'VISA'), card('0005', 'MASTERCARD', '222300')]],
    ]),
)
const card = (cardNumber: string, cardType: string, first = '424242'): SavedCard => ({ cardNumber, first, cardType })

/** A customer without an entry has no wallet yet. */
const balances = table(
  () =>
    new Map([
      ['USR1001', 120.5],
      ['USR1002', 0],
      ['USR1003', 5000],
    ]),
)

export const transactions = table((): Transaction[] => [])

export const credits = table(() => new Map([['USR1003', { creditLimit: 50_000, creditsUsed: 8_450 }]]))

export function balanceOf(books: Books, userID: string) {
  const balance = balances(books).get(userID)
  if (balance === undefined) throw new Refused('No wallet exists for this user.')
  return balance
}

/** Remembers what was paid and how; the wallet's part leaves the wallet. */
function book(books: Books, { userID, amount, ...reason }: Omit<Transaction, 'transactionID' | 'date'>) {
  if (reason.gateway === 'WALLET') balances(books).set(userID, riyals(balanceOf(books, userID), -amount))
  const [transactionID, date] = [books.nextID('TRX'), books.now().toISOString()]
  transactions(books).unshift({ userID, amount, ...reason, transactionID, date })
}

const placing = {
  stcpay: { type: 'STC-DEDUCTION-PLACING-ORDER', gateway: 'STC' },
  applepay: { type: 'APPLE-DEDUCTION-PLACING-ORDER', gateway: 'APPLE' },
  card: { type: 'CARD-DEDUCTION-PLACING-ORDER', gateway: 'CHECKOUT' },
} as const

type Bill = { userID: string; amount: number; paymentMode: string[] }

/** What the wallet gives towards a bill; the other mode pays the rest. */
export const walletPart = (books: Books, { userID, amount, paymentMode }: Bill) =>
  paymentMode.includes('wallet') ? Math.min(balanceOf(books, userID), amount) : 0

/**
 * Pays an order as its payment modes say: the wallet gives what it has, the other mode the rest. What is paid at
 * delivery costs nothing now.
 */
export function pay(books: Books, bill: Bill & { orderID: string }) {
  const { userID, orderID, amount, paymentMode } = bill
  const mode = paymentMode.find((one) => one !== 'wallet')
  if (mode === 'PayAfterDelivery' || mode === 'cash') return
  if (mode === 'credit') {
    const credit = credits(books).get(userID)
    if (!credit || credit.creditsUsed + amount > credit.creditLimit)
      throw new Refused('Your credit does not cover this.')
    credit.creditsUsed = riyals(credit.creditsUsed, amount)
    return book(books, { userID, orderID, amount, type: 'ORDER-PLACING', gateway: 'CREDIT' })
  }
  const fromWallet = walletPart(books, bill)
  const rest = riyals(amount, -fromWallet)
  if (rest > 0 && !mode) throw new Refused('Your wallet does not cover this.')
  if (fromWallet > 0) book(books, { userID, orderID, amount: fromWallet, type: 'ORDER-PLACING', gateway: 'WALLET' })
  if (rest > 0)
    book(books, { userID, orderID, amount: rest, ...placing[mode === 'stcpay' || mode === 'applepay' ? mode : 'card'] })
}
