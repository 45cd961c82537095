import type { placementApi } from '#/booking/placement/api'
import type { InvoiceDetails, PlaceOrderBody, PriceRequest } from '#/booking/placement/order'
import { startOf } from '#/booking/timeSlots'
import type { Books } from '../books'
import { beside, type Handlers, Refused } from '../handlers'
import { notify } from '../notifications/notices'
import { orders, sentOrder, unpaidOrdersOf } from '../orders/orderBook'
import { besideApplePay } from '../payments/paying'
import { openQuotes } from '../payments/quotes'
import { partialOrders } from './handlers'
import { priceOf } from './prices'

const placedText = 'This order has already been placed. You find it among your orders.'

const quotes = openQuotes<PriceRequest, InvoiceDetails>(placedText)

/** The payer: if a partner has prepared the order, the customer who completes it, else the user who places it. */
const payerOf = ({ actualCustomerUserID, userID }: PlaceOrderBody) => actualCustomerUserID ?? userID

function place(books: Books, body: PlaceOrderBody, fromWallet?: number) {
  const { priceToken, paymentMode, cvv, stcPayDetails } = body
  const prepared = () => partialOrders(books).findIndex(({ orderID }) => orderID === body.actualOrderID)
  const check = () => {
    // A prepared order can be completed only once, even at another quoted price.
    if (body.actualOrderID && prepared() < 0) throw new Refused(placedText)
    // The customer may have been long on the page of the bank, or in another app with Apple's sheet open.
    if (startOf(body.pickupDate) <= books.now())
      throw new Refused('Please select another pickup time for selected truck type.')
  }
  const payment = { userID: payerOf(body), priceToken, paymentMode, cvv, stcPayDetails, fromWallet, check }
  return quotes.sell(books, payment, ({ id: orderID, request, invoice }) => {
    if (body.actualOrderID) partialOrders(books).splice(prepared(), 1)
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
      paymentMode,
      isPaid: !paymentMode.includes('PayAfterDelivery'),
      actualCustomerMobileNumber: body.actualCustomerMobileNumber ?? undefined,
      actualCustomerName: body.actualCustomerName ?? undefined,
      actualCustomerEmail: body.actualCustomerEmail ?? undefined,
    })
    return { success: 'Your order has been placed successfully', orderID }
  })
}

export const placingHandlers: Handlers<typeof placementApi> = {
  priceOfOrder: (request, books) => quotes.offer(books, request, priceOf(request)),

  /** Who may pay at delivery: no partners, companies for any number of orders, others for one order at a time. */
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
      notify(books, context, 'ORDER_PLACED_CASH_MODE', {
        userID: payerOf(body),
        type: 'ORDER-PLACED-CASH-MODE',
        message: `You pay for your order ${orderID} when it arrives.`,
        orderID,
        pickupLocation,
        targetLocation,
      })
    }
    return answer
  },
  placeApplePayCompleteOrder: ({ placeOrderDetails, ...payment }, books) =>
    place(books, placeOrderDetails, besideApplePay(payment)),
  stcPayRequestForOrderPlacement: quotes.askStcPay,
}
