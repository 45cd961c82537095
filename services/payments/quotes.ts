import { type Books, table } from '../books'
import { Refused } from '../handlers'
import type { ServiceText } from '../texts'
import { charge } from './paying'
import { pay } from './wallets'

type Payment = Omit<Parameters<typeof charge>[1], 'amount'>
type Receipt = ReturnType<Parameters<typeof charge>[2]>

/**
 * What was asked and offered, by the token that comes back with the purchase. Each price buys once, whatever becomes of
 * the answer: whoever has missed it does not pay twice, but reads `soldText`.
 */
export function openQuotes<Request, Invoice extends { totalPrice: number; priceToken?: string }>(
  soldText: ServiceText,
) {
  const quotes = table(() => new Map<string, { request: Request; invoice: Invoice }>())

  const quoteOf = (books: Books, priceToken = '') => {
    const quote = quotes(books).get(priceToken)
    if (!quote) throw new Refused(soldText)
    return quote
  }

  return {
    quoteOf,

    offer(books: Books, request: Request, price: Omit<Invoice, 'priceToken'>) {
      const priceToken = books.token()
      const invoice = { ...price, priceToken } as Invoice
      quotes(books).set(priceToken, { request, invoice })
      return invoice
    },

    /**
     * Takes the money that was quoted, then hands over what it buys, under a new number unless it has one. `check`
     * refuses what is no longer to be had.
     */
    sell(
      books: Books,
      { priceToken, id, check, ...payment }: Payment & { priceToken?: string; id?: string; check?: () => void },
      hand: (sold: { id: string; request: Request; invoice: Invoice }) => Receipt,
    ) {
      const offered = () => {
        check?.()
        return quoteOf(books, priceToken)
      }
      return charge(books, { ...payment, amount: offered().invoice.totalPrice }, (agreed) => {
        // Whoever has answered his bank may have bought the same meanwhile.
        const quote = offered()
        const orderID = id ?? books.nextID('')
        pay(books, { ...agreed, orderID })
        quotes(books).delete(priceToken ?? '')
        return hand({ id: orderID, ...quote })
      })
    },
  }
}
