import { useState } from 'react'
import { placementApi } from '#/booking/placement/api'
import { warnOfDistance } from '#/booking/placement/distance'
import type { StcPayDetails } from '#/booking/placement/order'
import { usePlacement } from '#/booking/placement/SubmitOrderScreen/usePlacement'
import type { Booking, useRoutePrice } from '#/booking/placement/SubmitOrderScreen/useRoutePrice'
import { customerID } from '#/core/session'
import { useProfile, useStore } from '#/core/store'
import { useBusy } from '#/core/useBusy'
import { isCard, type PaymentChoice, type PaymentMode } from '#/payments/rules'
import { applePayRow, creditRow, payAtDeliveryRow } from '#/payments/sheet/rows'
import { useAddCard } from '#/payments/sheet/useAddCard'
import { usePaymentChoice } from '#/payments/sheet/usePaymentChoice'
import { trackFirebase, trackStep } from '#/platform/analytics'

/** One at a time lies over the screen; "price" is the invoice only to read. */
export type CheckoutSheet = 'time' | 'price' | 'invoice' | 'payment' | 'stcPay'

type CheckoutOptions = { booking: Booking; price: ReturnType<typeof useRoutePrice>; openLogin: () => void }

/** From the confirm button over the invoice and the ways to pay to the placed order. */
export function useCheckout({ booking, price, openLogin }: CheckoutOptions) {
  const profile = useProfile()
  const { userID } = profile
  const balance = useStore((state) => state.payments.balance)
  const [sheet, setSheet] = useState<CheckoutSheet>()
  const closeSheet = () => setSheet(undefined)
  const payment = usePaymentChoice({ total: price.invoice?.totalPrice, balance })
  /** Whether the customer may pay at delivery, as the order service says it. */
  const [payAtDelivery, setPayAtDelivery] = useState<{ eligibility?: string; pendingOrders?: number }>({})
  const [isChecking, check] = useBusy()
  const placement = usePlacement({ booking, price, closeSheet })

  const { addCard, isCardAPI } = useAddCard('SubmitOrderScreen', {
    returnParams: { orderDetails: booking.now() },
    onReturn: () => setSheet('payment'),
  })

  const onConfirm = () => {
    trackStep('ConfirmPrice')
    if (price.isRefused) {
      trackFirebase('submitOrderScreen', { id: 'Your_ride_is_more_than_75_KMs' })
      return warnOfDistance()
    }
    trackFirebase('submitOrderScreen', { id: userID ? 'eligibleForPADOrders' : 'LoginProfile' })
    if (userID) void check(() => eligibleForPADOrders(userID))
    else openLogin()
  }

  const eligibleForPADOrders = async (userID: string) => {
    const reply = await placementApi.getPAD({ userID })
    payment.set({ mode: null })
    if (reply.success) {
      setPayAtDelivery({ eligibility: reply.success, pendingOrders: reply.paymentPendingOrders })
    } else if (!reply.error) setPayAtDelivery({})
    setSheet('invoice')
  }

  const onInvoiceConfirm = () => {
    trackStep('Invoice Confirm Price')
    setSheet('payment')
  }

  const closePaymentModal = async (choice: PaymentChoice) => {
    trackStep('Continue')
    trackFirebase('SubmitPaymentMode', { id: isCard(choice.mode) ? 'card' : choice.mode, isWallet: choice.isWallet })
    if (choice.mode === 'stcpay') return setSheet('stcPay')
    closeSheet()
    await placement.submitHandler(choice)
  }

  const onChoose = (mode: PaymentMode) => {
    if (mode === 'stcpay') trackStep('STC Pay')
    if (mode === 'PayAfterDelivery' && payAtDelivery.eligibility === 'false') trackStep('Pay At Delivery')
  }

  const onAddCard = () => {
    trackStep('Add Card')
    closeSheet()
    addCard()
  }

  const stcPayGateway = (mobileNumber: string, { isWallet }: PaymentChoice) =>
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
      rows: [
        ...payAtDeliveryRow(payAtDelivery.eligibility, payAtDelivery.pendingOrders),
        ...creditRow(profile),
        ...applePayRow(),
      ],
      isCardAPI,
      onChoose,
      onAddCard,
      onContinue: closePaymentModal,
    },
    stcPaySheets: {
      choice: payment.choice,
      request: stcPayGateway,
      confirm: (details: StcPayDetails, choice: PaymentChoice) => placement.submitOrder(choice, details),
    },
  }
}
