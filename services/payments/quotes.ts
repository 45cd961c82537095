import { checkActive } from '../auth/handlers'
import { type Books, table } from '../books'
import { type Context, Refused } from '../handlers'
import type { ServiceText } from '../texts'
import { askStcPay, charge } from './paying'
import { pay } from './wallets'

type Payment = Omit<Parameters<typeof charge>[1], 'amount'>
type Receipt = ReturnType<Parameters<typeof charge>[2]>

/**
 * Keeps quoted prices by a token, which the purchase sends back. Each price can be bought once. A second purchase, for
 * instance after a lost answer, is refused with `soldText`.
 */
export function openQuotes<
  Request extends { userID?: string },
  Invoice extends { totalPrice: number; priceToken?: string },
>(soldText: ServiceText) {
  const quotes = table(() => new Map<string, { request: Request; invoice: Invoice }>())

  const quoteOf = (books: Books, priceToken = '') => {
    const quote = quotes(books).get(priceToken)
    if (!quote) throw new Refused(soldText)
    return quote
  }

  return {
    quoteOf,

    offer(books: Books, request: Request, price: Omit<Invoice, 'priceToken'>) {
      checkActive(request.userID, books)
      const priceToken = books.token()
      const invoice = { ...price, priceToken } as Invoice
      quotes(books).set(priceToken, { request, invoice })
      return invoice
    },

    /** Sends the STC Pay code for a quoted price. */
    askStcPay(request: Parameters<typeof askStcPay>[2], books: Books, context: Context) {
      checkActive(request.userID, books)
      return askStcPay(books, context, request)
    },

    /**
     * Charges the quoted price. Then `create` stores what was bought, under the given id or a new one. `check` throws if
     * it can no longer be bought.
     */
    sell(
      books: Books,
      { priceToken, id, check, ...payment }: Payment & { priceToken?: string; id?: string; check?: () => void },
      create: (sold: { id: string; request: Request; invoice: Invoice }) => Receipt,
    ) {
      const offered = () => {
        checkActive(payment.userID, books)
        check?.()
        return quoteOf(books, priceToken)
      }
      return charge(books, { ...payment, amount: offered().invoice.totalPrice }, (agreed) => {
        // Checks again: the same price may have been bought while the customer was on the page of the bank.
        const quote = offered()
        const orderID = id ?? books.nextID('')
        pay(books, { ...agreed, orderID })
        quotes(books).delete(priceToken ?? '')
        return create({ id: orderID, ...quote })
      })
    },
  }
}
