import type { placementApi } from '#/booking/placement/api'
import type { InvoiceDetails, PlaceOrderBody, PriceRequest } from '#/booking/placement/order'
import { type Books, table } from '../books'
import { beside, type Handlers, Refused } from '../handlers'
import { notify } from '../notifications/notices'
import { orders, sentOrder, unpaidOrdersOf } from '../orders/orderBook'
import { askStcPay, charge } from '../payments/paying'
import { pay } from '../payments/wallets'
import { partialOrders } from './handlers'
import { priceOf } from './prices'

/** What was asked and offered, by the token that comes back with the order. */
const quotes = table(() => new Map<string, { request: PriceRequest; invoice: InvoiceDetails }>())

/** Each price buys one order: whoever has missed the answer does not pay twice. */
function quoteOf(books: Books, { priceToken }: PlaceOrderBody) {
  const quote = quotes(books).get(priceToken)
  if (!quote) throw new Refused('This order has already been placed. You find it among your orders.')
  return quote
}

/** A customer who completes what a partner prepared pays for it himself. */
const payerOf = ({ actualCustomerUserID, userID }: PlaceOrderBody) => actualCustomerUserID ?? userID

function place(books: Books, body: PlaceOrderBody, fromWallet?: number) {
  const { request, invoice } = quoteOf(books, body)
  const bill = { userID: payerOf(body), amount: invoice.totalPrice, paymentMode: body.paymentMode, fromWallet }
  return charge(books, { ...bill, cvv: body.cvv, stcPayDetails: body.stcPayDetails }, (agreed) => {
    // A customer may have confirmed the same order with his bank twice.
    quoteOf(books, body)
    const orderID = books.nextID('')
    pay(books, { ...agreed, orderID })
    quotes(books).delete(body.priceToken)
    const prepared = partialOrders(books).findIndex((order) => order.orderID === body.actualOrderID)
    if (prepared >= 0) partialOrders(books).splice(prepared, 1)
    orders(books).push({
      ...sentOrder(books, body),
      orderID,
      invoiceID: books.nextID('INV'),
      userID: body.userID,
      customerID: body.actualCustomerUserID,
      typeOfLoad: body.typeOfLoad,
      exactLoadType: body.exactLoadType ?? undefined,
      loadQuanitity: request.loadQuanitity,
      labourPriceOptionID: request.labourPriceOptionID ?? undefined,
      labourPrice: request.labourPrice ?? undefined,
      insuranceAmount: invoice.insuranceAmount,
      discount: invoice.discount,
      userPrice: invoice.userPrice,
      price: invoice.totalPrice,
      totalPrice: invoice.totalPrice,
      vat: invoice.vat,
      calculatedVatAmount: invoice.calculatedVatAmount,
      paymentMode: body.paymentMode,
      isPaid: !body.paymentMode.includes('PayAfterDelivery'),
      actualCustomerMobileNumber: body.actualCustomerMobileNumber ?? undefined,
      actualCustomerName: body.actualCustomerName ?? undefined,
      actualCustomerEmail: body.actualCustomerEmail ?? undefined,
    })
    return { success: 'Your order has been placed successfully', orderID }
  })
}

export const placingHandlers: Handlers<typeof placementApi> = {
  priceOfOrder: (request, books) => {
    const invoice = { ...priceOf(request), priceToken: books.token() }
    quotes(books).set(invoice.priceToken, { request, invoice })
    return invoice
  },

  /** Partners pay at once, for their customers. Companies may owe several orders, everyone else one. */
  getPAD: ({ userID }, books) => {
    const kind = books.user(userID)?.registeredAs
    if (!kind || kind === 'partner') throw new Refused('')
    const paymentPendingOrders = unpaidOrdersOf(books, userID).length
    return beside(kind === 'company' ? 'true' : 'false', { paymentPendingOrders })
  },

  placeOrder: (body, books, context) => {
    const answer = place(books, body)
    const { orderID } = answer.beside
    if (orderID && body.paymentMode.includes('PayAfterDelivery')) {
      const { pickupLocation, targetLocation } = body
      const message = `You pay for your order ${orderID} when it arrives.`
      const news = {
        userID: payerOf(body),
        type: 'ORDER-PLACED-CASH-MODE',
        message,
        orderID,
        pickupLocation,
        targetLocation,
      }
      notify(books, context, 'ORDER_PLACED_CASH_MODE', news)
    }
    return answer
  },
  placeApplePayCompleteOrder: ({ placeOrderDetails, wallet, walletAmount }, books) =>
    place(books, placeOrderDetails, wallet === 'yes' ? Number(walletAmount) : 0),
  stcPayRequestForOrderPlacement: (request, books, context) => askStcPay(books, context, request),
}
