import { canStartMonthlyPlan } from '#/contracts/plan/plan'
import { riyals } from '#/core/money'
import type { MonthlyPriceQuote } from '#/core/records'
import { type Books, table } from '../books'
import { type Context, Refused } from '../handlers'
import { authoriseStcPay, charge } from '../payments/paying'
import { pay, walletPart } from '../payments/wallets'

type Ordered = { userID: string; price: number; mobileNumber?: string; cvv?: string; priceToken?: string }
type StcPayment = { otpReference: string; otp: string; priceToken?: string }
type Bill = Pick<Parameters<typeof charge>[1], 'paymentMode' | 'cvv' | 'stcPayDetails'>

type Goods<Request, Invoice, Order> = {
  /** Hands the plan over: it is paid. Answers with what the customer is told. */
  hand: (books: Books, sold: { id: string; request: Request; invoice: Invoice; order: Order }) => string
}

/**
 * Where plans are priced and paid, contracts and packages alike. Each price buys one plan, whatever becomes of the
 * answer, and costs what was quoted.
 */
export function openTill<Request, Invoice extends MonthlyPriceQuote, Order extends Ordered>({
  hand,
}: Goods<Request, Invoice, Order>) {
  const quotes = table(() => new Map<string, { request: Request; invoice: Invoice }>())
  /** Payments that wait for the code of STC Pay. The confirmation names neither the plan nor the payer's number. */
  const waiting = table(() => new Map<string, { order: Order; id: string; isWallet: boolean }>())

  const quoteOf = (books: Books, priceToken: string | undefined) => {
    const quote = quotes(books).get(priceToken ?? '')
    if (!quote) throw new Refused('This price has been paid already. You find the plan in your list.')
    return quote
  }

  const checkBuyer = (books: Books, { userID }: Order) => {
    const buyer = books.user(userID)
    if (!buyer || !canStartMonthlyPlan(buyer)) throw new Refused('Your account may not buy monthly plans.')
  }

  const sell = (books: Books, { id, order, priceToken = '' }: Sale<Order>, bill: Bill) => {
    checkBuyer(books, order)
    const amount = quoteOf(books, priceToken).invoice.totalPrice
    return charge(books, { userID: order.userID, amount, ...bill }, (agreed) => {
      // A customer may have confirmed the same plan with his bank twice.
      const quote = quoteOf(books, priceToken)
      pay(books, { ...agreed, orderID: id })
      quotes(books).delete(priceToken)
      return { success: hand(books, { id, order, ...quote }) }
    })
  }

  return {
    quote(books: Books, request: Request, invoice: Invoice): Invoice {
      const priceToken = books.token()
      quotes(books).set(priceToken, { request, invoice })
      return { ...invoice, priceToken }
    },

    buy: (books: Books, order: Order, paymentMode: string[]) =>
      sell(books, { id: books.nextID(''), order, priceToken: order.priceToken }, { paymentMode, cvv: order.cvv }),

    /** The price has no token here: what it buys is looked up when the code comes. */
    askStcPay(books: Books, context: Context, order: Order, isWallet: boolean) {
      checkBuyer(books, order)
      const { userID, price, mobileNumber = '' } = order
      const walletAmount = isWallet ? walletPart(books, { userID, amount: price, paymentMode: ['wallet'] }) : 0
      const amount = riyals(price, -walletAmount)
      const id = books.nextID('')
      const references = authoriseStcPay(books, context, { mobileNumber, amount })
      waiting(books).set(references.otpReference, { order, id, isWallet })
      return { id, timestamp: books.now().toISOString(), ...references, ...(isWallet && { walletAmount, amount }) }
    },

    /** A wrong code keeps the payment waiting. */
    confirmStcPay(books: Books, { otp, otpReference, priceToken }: StcPayment) {
      const asked = waiting(books).get(otpReference)
      if (!asked || quoteOf(books, priceToken).invoice.totalPrice !== asked.order.price) {
        throw new Refused('This payment has ended.')
      }
      const { order, id, isWallet } = asked
      const paymentMode = isWallet ? ['stcpay', 'wallet'] : ['stcpay']
      const stcPayDetails = { mobileNumber: order.mobileNumber ?? '', otp, otpReference }
      const sold = sell(books, { id, order, priceToken }, { paymentMode, stcPayDetails })
      waiting(books).delete(otpReference)
      return sold
    },
  }
}

type Sale<Order> = { id: string; order: Order; priceToken: string | undefined }
