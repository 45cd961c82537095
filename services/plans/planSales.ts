import { riyals } from '#/core/money'
import type { MonthlyPriceQuote } from '#/core/records'
import { canStartMonthlyPlan } from '#/core/rights'
import { checkActive } from '../auth/handlers'
import { type Books, table } from '../books'
import { type Context, Refused } from '../handlers'
import { authoriseStcPay } from '../payments/paying'
import { openQuotes } from '../payments/quotes'
import { walletPart } from '../payments/wallets'
import type { ServiceText } from '../texts'

type Ordered = { userID: string; price: number; mobileNumber?: string; cvv?: string; priceToken?: string }
type StcPayment = { otpReference: string; otp: string; priceToken?: string }

/**
 * Quotes and sells one kind of plan: monthly contracts or packages of trips. After the payment `create` stores the plan,
 * and returns the text for the customer.
 */
export function openPlanSales<
  Request extends { userID?: string },
  Invoice extends MonthlyPriceQuote,
  Order extends Ordered,
>(
  create: (
    books: Books,
    sold: { id: string; request: Request; invoice: Invoice; order: Order; paymentMode: string[] },
  ) => ServiceText,
) {
  const quotes = openQuotes<Request, Invoice>('This price has been paid already. You find the plan in your list.')
  /** Payments that wait for their STC Pay code. The confirming request names neither the plan nor the mobile number. */
  const waiting = table(() => new Map<string, { order: Order; id: string; isWallet: boolean }>())

  const checkBuyer = (books: Books, { userID }: Order) => {
    checkActive(userID, books)
    const buyer = books.user(userID)
    if (!buyer || !canStartMonthlyPlan(buyer)) throw new Refused('Your account may not buy monthly plans.')
  }

  const sell = (books: Books, order: Order, payment: Omit<Parameters<typeof quotes.sell>[1], 'userID'>) => {
    checkBuyer(books, order)
    return quotes.sell(books, { ...payment, userID: order.userID }, (sold) => ({
      success: create(books, { ...sold, order, paymentMode: payment.paymentMode }),
    }))
  }

  return {
    quote: quotes.offer,

    buy: (books: Books, order: Order, paymentMode: string[], fromWallet?: number) =>
      sell(books, order, { priceToken: order.priceToken, paymentMode, cvv: order.cvv, fromWallet }),

    /** Sends the STC Pay code. The request has no price token: the quote is looked up when the code is confirmed. */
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

    /** After a wrong code the payment can be confirmed again. */
    confirmStcPay(books: Books, { otp, otpReference, priceToken }: StcPayment) {
      const asked = waiting(books).get(otpReference)
      if (!asked || quotes.quoteOf(books, priceToken).invoice.totalPrice !== asked.order.price) {
        throw new Refused('This payment has ended.')
      }
      const { order, id, isWallet } = asked
      const paymentMode = isWallet ? ['stcpay', 'wallet'] : ['stcpay']
      const stcPayDetails = { mobileNumber: order.mobileNumber ?? '', otp, otpReference }
      const sold = sell(books, order, { id, priceToken, paymentMode, stcPayDetails })
      waiting(books).delete(otpReference)
      return sold
    },
  }
}
