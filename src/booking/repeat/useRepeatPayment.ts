import { placementApi } from '#/booking/placement/api'
import { applePayOrder, type InvoiceDetails, type StcPayDetails } from '#/booking/placement/order'
import { placeOnce } from '#/booking/placement/placeOnce'
import { usePaymentRows } from '#/booking/placement/usePaymentRows'
import { type PastBooking, repeatedOrder, repeatOrderBody } from '#/booking/repeat/order'
import type { RepeatBooking } from '#/booking/repeat/useRepeatBooking'
import { ifAnswered } from '#/core/client'
import { config } from '#/core/config'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { useOnFocus } from '#/core/navigation'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { getRequestedOrders } from '#/orders/loaders'
import { amountBesideWallet, nothingChosen, type PaymentChoice } from '#/payments/rules'
import { payWithApple } from '#/payments/sheet/payWithApple'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { usePaymentChoice } from '#/payments/sheet/usePaymentChoice'
import { usePaying } from '#/payments/usePaying'
import { dialog } from '#/platform/dialog'

/** Pays and places a repeated booking. The customer stays on his list: he may repeat another one. */
export function useRepeatPayment(repeat: RepeatBooking) {
  const { userID = '', registeredAs } = useProfile()
  const payment = usePaymentChoice(repeat.state.invoiceDetails?.totalPrice)
  const { balance } = payment
  const { rows, eligibleForPADOrders } = usePaymentRows()

  /** The mode is chosen anew each time, by what the customer may do by then. */
  const askForRows = () => {
    payment.set({ mode: null })
    if (userID) void ifAnswered(eligibleForPADOrders(userID))
  }
  useOnFocus(askForRows)

  const cancelPlacingOrder = () => {
    payment.set(nothingChosen)
    repeat.cancelPlacingOrder()
  }

  const warningHandler = () =>
    dialog(t('Note'), t('Are_you_sure_you_want_to_cancel'), [
      { text: t('No'), style: 'cancel' },
      { text: t('Yes'), onPress: cancelPlacingOrder },
    ])

  const addCard = useAddCard('RepeatMyBookingScreen', {
    onReturn: (message) => DropDownHolder.alert('success', message),
    onRefused: (message) => {
      repeat.closeSheet()
      showError(message)
    },
  })

  const { pay } = usePaying('RepeatMyBookingScreen', {
    onAnswer: (reply) => reply && repeat.closeSheet(),
    onPaid: ({ success = '' }) => {
      payment.set(nothingChosen)
      repeat.afterPlacingOrder()
      DropDownHolder.alert('success', '', success)
    },
    readAnew: () => getRequestedOrders(),
  })

  const placementOf = (choice: PaymentChoice) => {
    const { reqOrder, invoiceDetails, actualCustomerName, actualCustomerEmail, ...form } = repeat.now()
    const { actualCustomerMobileNumber } = form
    return {
      booking: reqOrder as PastBooking,
      invoice: invoiceDetails as InvoiceDetails,
      form,
      choice,
      userID,
      customer:
        registeredAs === 'partner'
          ? { actualCustomerName, actualCustomerMobileNumber, actualCustomerEmail }
          : undefined,
    }
  }

  const placeOrder = (choice: PaymentChoice, details?: StcPayDetails) => {
    const order = repeatOrderBody(placementOf(choice), details)
    return placeOnce(order, () => placementApi.placeOrder(order))
  }

  const submitOrder = (choice: PaymentChoice) => pay(() => placeOrder(choice))

  const payUsingApplePay = (choice: PaymentChoice) => {
    const order = repeatedOrder(placementOf(choice))
    const amount = amountBesideWallet(choice, { total: order.price, balance })
    return pay(() =>
      payWithApple({ merchantId: config.ORDERS_APPLE_PAY_ID, amount }, (token) =>
        placeOnce(order, () =>
          placementApi.placeApplePayCompleteOrder(applePayOrder(order, { token, choice, balance })),
        ),
      ),
    )
  }

  const submitHandler = async (choice: PaymentChoice) => {
    if (!repeat.isInTime()) return
    if (choice.mode === 'stcpay') return repeat.setSheet('stcPay')
    await (choice.mode === 'applepay' ? payUsingApplePay(choice) : submitOrder(choice))
  }

  const stcPayGateway = async (mobileNumber: string, { isWallet }: PaymentChoice) => {
    const price = payment.total ?? 0
    const reply = await ifAnswered(
      placementApi.stcPayRequestForOrderPlacement({ mobileNumber, userID, price, wallet: isWallet ? 'yes' : 'no' }),
    )
    if (reply?.success) return reply
    if (reply) showError(reply.error)
    else showServerIssue()
    return undefined
  }

  /** A wrong code can be mended. */
  const stcPaymentConfirmation = (details: StcPayDetails, choice: PaymentChoice) =>
    pay(async () => (repeat.isInTime() ? placeOrder(choice, details) : undefined), {
      onAnswer: (reply) => reply?.success && repeat.closeSheet(),
    })

  return {
    payment,
    askForRows,
    cancelPlacingOrder,
    paymentSheet: {
      payment,
      rows,
      onCardsRefused: (error: string | undefined) => dialog('error', error),
      buttonText: t('DONE'),
      onClose: warningHandler,
      onContinue: submitHandler,
      onAddCard: addCard,
    },
    stcPaySheets: {
      choice: payment.choice,
      request: stcPayGateway,
      confirm: stcPaymentConfirmation,
      onCancel: cancelPlacingOrder,
      onDismiss: warningHandler,
    },
  }
}
