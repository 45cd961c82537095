import { placementApi } from '#/booking/placement/api'
import { applePayOrder, type InvoiceDetails, type StcPayDetails } from '#/booking/placement/order'
import { usePaymentRows } from '#/booking/placement/usePaymentRows'
import { type PastBooking, repeatedOrder, repeatOrderBody } from '#/booking/repeat/order'
import type { RepeatBooking } from '#/booking/repeat/useRepeatBooking'
import { ifAnswered } from '#/core/client'
import { config } from '#/core/config'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { useOnFocus } from '#/core/navigation'
import { customerID, signedInUser } from '#/core/session'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { getRequestedOrders } from '#/orders/loaders'
import { amountBesideWallet, nothingChosen, type PaymentChoice } from '#/payments/rules'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { usePaymentChoice } from '#/payments/sheet/usePaymentChoice'
import { usePaying } from '#/payments/usePaying'
import { dialog } from '#/platform/dialog'

/** Pays and places a repeated booking. The list stays open, so that the customer can repeat another one. */
export function useRepeatPayment(repeat: RepeatBooking) {
  const { registeredAs } = useProfile()
  const payment = usePaymentChoice(repeat.state.invoiceDetails?.totalPrice)
  const { balance } = payment
  const { rows, eligibleForPADOrders } = usePaymentRows()

  /** Clears the chosen way to pay, and asks which ones the customer has now. */
  const askForRows = () => {
    payment.set({ mode: null })
    if (signedInUser()) void ifAnswered(eligibleForPADOrders())
  }
  useOnFocus(askForRows)

  const cancelPlacingOrder = () => {
    payment.set(nothingChosen)
    repeat.cancelPlacingOrder()
  }

  const askToCancel = () =>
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
    purchase: 'trucks',
    closeSheets: repeat.closeSheet,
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
      userID: customerID(),
      customer:
        registeredAs === 'partner'
          ? { actualCustomerName, actualCustomerMobileNumber, actualCustomerEmail }
          : undefined,
    }
  }

  const placeOrder = (choice: PaymentChoice) => pay(() => placementApi.placeOrder(repeatOrderBody(placementOf(choice))))

  const placeWithApplePay = (choice: PaymentChoice) =>
    pay(
      (token) => {
        const order = repeatedOrder(placementOf(choice))
        return placementApi.placeApplePayCompleteOrder(applePayOrder(order, { token, choice, balance }))
      },
      {
        applePay: {
          merchantId: config.ORDERS_APPLE_PAY_ID,
          amount: amountBesideWallet(choice, { total: payment.total ?? 0, balance }),
        },
      },
    )

  const continuePayment = async (choice: PaymentChoice) => {
    if (choice.mode === 'applepay') await placeWithApplePay(choice)
    else if (choice.mode === 'stcpay') repeat.setSheet('stcPay')
    else await placeOrder(choice)
  }

  const requestStcCode = async (mobileNumber: string, { isWallet }: PaymentChoice) => {
    const price = payment.total ?? 0
    const reply = await ifAnswered(
      placementApi.stcPayRequestForOrderPlacement({
        mobileNumber,
        userID: customerID(),
        price,
        wallet: isWallet ? 'yes' : 'no',
      }),
    )
    if (reply?.success) return reply
    if (reply) showError(reply.error)
    else showServerIssue()
    return undefined
  }

  const placeWithStcCode = (details: StcPayDetails, choice: PaymentChoice) =>
    pay(() => placementApi.placeOrder(repeatOrderBody(placementOf(choice), details)), { staysOnRefusal: true })

  return {
    payment,
    askForRows,
    cancelPlacingOrder,
    paymentSheet: {
      payment,
      rows,
      onCardsRefused: (error: string | undefined) => dialog('error', error),
      buttonText: t('DONE'),
      onClose: askToCancel,
      onContinue: continuePayment,
      onAddCard: addCard,
    },
    stcPaySheets: {
      choice: payment.choice,
      request: requestStcCode,
      confirm: placeWithStcCode,
      onCancel: cancelPlacingOrder,
      onDismiss: askToCancel,
    },
  }
}
