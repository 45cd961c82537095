import { riyals } from '#/core/money'
import type { orderPaymentApi } from '#/payments/api'
import type { Books } from '../books'
import { type Context, type Handlers, Refused } from '../handlers'
import { ownOrder } from '../orders/handlers'
import { completeIfPaid } from '../orders/orderBook'
import { askStcPay, charge } from './paying'
import { pay } from './wallets'

/** Payments for orders that were booked with payment at delivery. Each is paid once, and in full. */

type Names = { userID: string; orderID: string }

function owedOrder(books: Books, names: Names, amount?: number) {
  const order = ownOrder(books, names)
  if (order.list === 'cancelled') throw new Refused('This order has been cancelled.')
  if (order.isPaid) throw new Refused('This order has been paid already.')
  if (amount !== undefined && amount !== order.totalPrice) throw new Refused('The price of this order has changed.')
  return order
}

type Payment = Pick<Parameters<typeof charge>[1], 'paymentMode' | 'cvv' | 'stcPayDetails'> & { amount?: number }

function payOrder(books: Books, names: Names, { amount, ...payment }: Payment) {
  const { totalPrice } = owedOrder(books, names, amount)
  return charge(books, { userID: names.userID, amount: totalPrice, ...payment }, (agreed) => {
    // Checks the order again: the customer may have confirmed a payment for it on another page of the bank.
    const order = owedOrder(books, names, totalPrice)
    pay(books, { ...agreed, orderID: order.orderID })
    order.isPaid = true
    completeIfPaid(books, order)
    return { success: 'Thank you. Your order has been paid.' }
  })
}

type StcRequest = Names & { mobileNumber: string }

function askForOrder(books: Books, context: Context, { mobileNumber, ...names }: StcRequest, wallet: 'yes' | 'no') {
  const price = owedOrder(books, names).totalPrice
  const { wallet: _, ...details } = askStcPay(books, context, { mobileNumber, userID: names.userID, price, wallet })
  return { ...details, walletAmount: riyals(price, -details.amount) }
}

export const orderPaymentHandlers: Handlers<typeof orderPaymentApi> = {
  usingWallet: (names, books) => payOrder(books, names, { paymentMode: ['wallet'] }),
  usingCard: ({ paidBy, orderID, amount, cardNumber, cvv }, books) =>
    payOrder(books, { userID: paidBy, orderID }, { amount, cvv, paymentMode: [cardNumber] }),
  usingCardAndWallet: ({ paidBy, orderID, amount, cardNumber, cvv }, books) =>
    payOrder(books, { userID: paidBy, orderID }, { amount, cvv, paymentMode: [cardNumber, 'wallet'] }),
  padOrderPaymentUsingApplePay: ({ paidBy, orderID, amount, wallet }, books) =>
    payOrder(
      books,
      { userID: paidBy, orderID },
      { amount, paymentMode: wallet === 'yes' ? ['applepay', 'wallet'] : ['applepay'] },
    ),

  padUsingSTC(request, books, context) {
    const { walletAmount: _, ...details } = askForOrder(books, context, request, 'no')
    return details
  },
  padUsingSTCAndWallet: (request, books, context) => askForOrder(books, context, request, 'yes'),
  padUsingSTCConfirmation: ({ paidBy, orderID, amount, mobileNumber, otpReference, OtpValue }, books) =>
    payOrder(
      books,
      { userID: paidBy, orderID },
      { amount, paymentMode: ['stcpay'], stcPayDetails: { mobileNumber, otpReference, otp: OtpValue } },
    ),
  padUsingSTCAndWalletConfirmation: (
    { paidBy, orderID, amount, walletAmount, mobileNumber, OtpReference, OtpValue },
    books,
  ) =>
    payOrder(
      books,
      { userID: paidBy, orderID },
      {
        amount: riyals(amount, walletAmount),
        paymentMode: ['stcpay', 'wallet'],
        stcPayDetails: { mobileNumber, otpReference: OtpReference, otp: OtpValue },
      },
    ),
}
