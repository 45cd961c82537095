import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { placementApi } from '#/booking/placement/api'
import {
  applePayBody,
  type InvoiceDetails,
  isStale,
  type Placement,
  placeOrderBody,
  type Route,
  type StcPayDetails,
} from '#/booking/placement/order'
import { type PlacementStep, stepTime } from '#/booking/placement/PlacementProgress'
import type { Booking, useRoutePrice } from '#/booking/placement/SubmitOrderScreen/useRoutePrice'
import { getTimeHandler } from '#/booking/timeSlots'
import { config } from '#/core/config'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { useOpenRoute, useRouteResult, useStayOnScreen } from '#/core/navigation'
import type { LocationEntry } from '#/core/records'
import { dispatch, requestedOrdersAction, useProfile, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { amountBesideWallet, type PaymentChoice } from '#/payments/rules'
import { payWithApple } from '#/payments/sheet/payWithApple'
import { getUserLocation } from '#/places/userLocation'
import { dialog } from '#/platform/dialog'

type PlacementOptions = {
  booking: Booking
  price: ReturnType<typeof useRoutePrice>
  /** The service has answered, or nobody did: whatever lies over the screen goes. */
  closeSheet: () => void
}

/** The reason with which the service asks for another time. */
const timeIsGone = 'Please select another pickup time for selected truck type.'

const pause = () => new Promise((resolve) => setTimeout(resolve, stepTime))

/** Places the order: once, whatever is pressed meanwhile. */
export function usePlacement({ booking, price, closeSheet }: PlacementOptions) {
  const openRoute = useOpenRoute()
  const { userID = '' } = useProfile()
  const balance = useStore((state) => state.payments.balance)
  const [isCalled, run] = useBusy()
  const [step, setStep] = useState<PlacementStep>()
  const customerPlace = useCustomerPlace(booking, userID)
  // Whoever left now would not learn of his order, and might place it again.
  useStayOnScreen(isCalled, () =>
    dialog(t('You_cannot_go_back_at_this_moment_please_wait_until_transaction_completed'), '', [{ text: t('ok') }]),
  )

  const placementOf = (choice: PaymentChoice, stcPayDetails?: StcPayDetails): Placement => {
    const { route, invoice } = price.now() as { route: Route; invoice: InvoiceDetails }
    return { draft: booking.now(), route, invoice, choice, userID, customerPlace: customerPlace(), stcPayDetails }
  }

  const onLost = () => {
    // The order may have been placed all the same: the list of orders, read anew, will tell.
    dispatch(requestedOrdersAction(null))
    closeSheet()
    showServerIssue()
  }

  /** A time that has passed while the customer hesitated gives way to the earliest one. */
  const dateTimeValidation = () => {
    const { orderID, pickupObj, selectedTruckType } = booking.now()
    if (!orderID && isStale(pickupObj, selectedTruckType.delay, new Date())) getInitialPickUpDateAndTime()
  }

  const getInitialPickUpDateAndTime = () => {
    const pickupObj = getTimeHandler(new Date(), booking.now().selectedTruckType)
    if (pickupObj) booking.change({ pickupObj })
    return !!pickupObj
  }

  const submitOrder = (choice: PaymentChoice, stcPayDetails?: StcPayDetails) =>
    run(async () => {
      dateTimeValidation()
      const reply = await placementApi.placeOrder(placeOrderBody(placementOf(choice, stcPayDetails)))
      closeSheet()
      if (!reply.success) return showError(reply.error)
      if (!reply.redirectLink) return afterSubmitingOrder(reply, choice.mode === 'PayAfterDelivery')
      const screen = 'SubmitOrderScreen'
      openRoute('CardPaymentsRedirectScreen', {
        paymentLink: reply.redirectLink,
        successScreen: screen,
        errorScreen: screen,
      })
    }, onLost)

  const applePayOrder = (choice: PaymentChoice) =>
    run(async () => {
      dateTimeValidation()
      for (;;) {
        const placement = placementOf(choice)
        const amount = amountBesideWallet(choice, { total: placement.invoice.totalPrice, balance })
        const reply = await payWithApple({ merchantId: config.ORDERS_APPLE_PAY_ID, amount }, (token) =>
          placementApi.placeApplePayCompleteOrder(applePayBody(placement, token, balance)),
        )
        if (!reply) return
        if (reply.success) return afterSubmitingOrder(reply)
        // With another time the payer is asked again.
        if (reply.error !== timeIsGone || !getInitialPickUpDateAndTime()) return showError(reply.error)
      }
    }, onLost)

  const submitHandler = (choice: PaymentChoice) =>
    choice.mode === 'applepay' ? applePayOrder(choice) : submitOrder(choice)

  /** Tells how the order goes its way, then leaves for it. */
  const afterSubmitingOrder = async (reply: { success?: string; orderID?: string }, isPaidLater = false) => {
    dispatch(requestedOrdersAction(null))
    setStep('confirming')
    await pause()
    if (!isPaidLater) {
      DropDownHolder.alert('success', '', reply.success)
      setStep('paid')
      await pause()
    }
    setStep('sending')
    await pause()
    openRoute('HomeScreen', { orderID: reply.orderID, orderSuccess: true })
  }

  useRouteResult('SubmitOrderScreen', ['paymentRes'], ({ paymentRes }) => {
    if (paymentRes?.success) void run(() => afterSubmitingOrder(paymentRes))
    else if (paymentRes) showError(paymentRes.error ?? t('Something_went_wrong'))
  })

  return { isCalled, step, submitHandler, submitOrder }
}

/** Where the customer is who completes a partner's order; the partner's own place is not his. */
function useCustomerPlace(booking: Booking, userID: string) {
  const place = useRef<LocationEntry>(undefined)
  const find = useEffectEvent(async () => {
    if (booking.now().orderID) place.current = await getUserLocation(userID)
  })
  useEffect(() => void find(), [])
  return () => place.current
}
