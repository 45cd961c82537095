import { useState } from 'react'
import { placementApi } from '#/booking/placement/api'
import { warnOfDistance } from '#/booking/placement/distance'
import type { StcPayDetails } from '#/booking/placement/order'
import { usePlacement } from '#/booking/placement/SubmitOrderScreen/usePlacement'
import type { Booking, useRoutePrice } from '#/booking/placement/SubmitOrderScreen/useRoutePrice'
import { usePaymentRows } from '#/booking/placement/usePaymentRows'
import { customerID, signedInUser } from '#/core/session'
import { useBusy } from '#/core/useBusy'
import { isCard, type PaymentChoice, type PaymentMode } from '#/payments/rules'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { usePaymentChoice } from '#/payments/sheet/usePaymentChoice'
import { trackFirebase, trackStep } from '#/platform/analytics'

/** The sheets of this screen, one open at a time. "price" is the invoice without a button to confirm. */
export type CheckoutSheet = 'time' | 'price' | 'invoice' | 'payment' | 'stcPay'

type CheckoutOptions = { booking: Booking; price: ReturnType<typeof useRoutePrice>; openLogin: () => void }

/** Leads from the confirm button to the placed order: first the invoice, then the choice how to pay. */
export function useCheckout({ booking, price, openLogin }: CheckoutOptions) {
  const [sheet, setSheet] = useState<CheckoutSheet>()
  const closeSheet = () => setSheet(undefined)
  const payment = usePaymentChoice(price.invoice?.totalPrice)
  const { rows, eligibility, eligibleForPADOrders } = usePaymentRows()
  const [isChecking, check] = useBusy()
  const placement = usePlacement({ booking, price, closeSheets: closeSheet })

  const addCard = useAddCard('SubmitOrderScreen', { onReturn: () => setSheet('payment') })

  const onConfirm = () => {
    trackStep('ConfirmPrice')
    if (price.isRefused) {
      trackFirebase('submitOrderScreen', { id: 'Your_ride_is_more_than_75_KMs' })
      return warnOfDistance()
    }
    if (!placement.keepPickupInTime()) return
    trackFirebase('submitOrderScreen', { id: signedInUser() ? 'eligibleForPADOrders' : 'LoginProfile' })
    if (signedInUser()) void check(showInvoice)
    else openLogin()
  }

  const showInvoice = async () => {
    await eligibleForPADOrders()
    payment.set({ mode: null })
    setSheet('invoice')
  }

  const onInvoiceConfirm = () => {
    trackStep('Invoice Confirm Price')
    setSheet('payment')
  }

  const continuePayment = async (choice: PaymentChoice) => {
    trackStep('Continue')
    trackFirebase('SubmitPaymentMode', { id: isCard(choice.mode) ? 'card' : choice.mode, isWallet: choice.isWallet })
    closeSheet()
    if (choice.mode !== 'stcpay') await placement.placeOrder(choice)
    else if (placement.keepPickupInTime()) setSheet('stcPay')
  }

  const onChoose = (mode: PaymentMode) => {
    if (mode === 'stcpay') trackStep('STC Pay')
    if (mode === 'PayAfterDelivery' && eligibility === 'false') trackStep('Pay At Delivery')
  }

  const onAddCard = () => {
    trackStep('Add Card')
    closeSheet()
    addCard()
  }

  const requestStcCode = (mobileNumber: string, { isWallet }: PaymentChoice) =>
    placementApi.stcPayRequestForOrderPlacement({
      mobileNumber,
      userID: customerID(),
      price: payment.total ?? 0,
      wallet: isWallet ? 'yes' : 'no',
    })

  return {
    ...placement,
    sheet,
    setSheet,
    closeSheet,
    isChecking,
    onConfirm,
    onInvoiceConfirm,
    paymentSheet: {
      payment,
      rows,
      onChoose,
      onAddCard,
      onContinue: continuePayment,
    },
    stcPaySheets: {
      choice: payment.choice,
      request: requestStcCode,
      confirm: (details: StcPayDetails, choice: PaymentChoice) => placement.placeOrder(choice, details),
    },
  }
}
