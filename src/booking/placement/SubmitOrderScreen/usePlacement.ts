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
import { type PlacementStep, stepPassed } from '#/booking/placement/PlacementProgress'
import { placeOnce } from '#/booking/placement/placeOnce'
import type { Booking, useRoutePrice } from '#/booking/placement/SubmitOrderScreen/useRoutePrice'
import { getTimeHandler } from '#/booking/timeSlots'
import { config } from '#/core/config'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useOpenRoute } from '#/core/navigation'
import type { LocationEntry } from '#/core/records'
import { useProfile, useStore } from '#/core/store'
import { forgetRequestedOrders } from '#/orders/lists'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { amountBesideWallet, type PaymentChoice } from '#/payments/rules'
import { payWithApple } from '#/payments/sheet/payWithApple'
import { usePaying } from '#/payments/usePaying'
import { getUserLocation } from '#/places/userLocation'

type PlacementOptions = {
  booking: Booking
  price: ReturnType<typeof useRoutePrice>
  /** The service has answered, or nobody did: whatever lies over the screen goes. */
  closeSheet: () => void
}

/** The reason with which the service asks for another time. */
const timeIsGone = 'Please select another pickup time for selected truck type.'

/** Places the order, and pays it where it is not paid later. */
export function usePlacement({ booking, price, closeSheet }: PlacementOptions) {
  const openRoute = useOpenRoute()
  const { userID = '' } = useProfile()
  const balance = useStore((state) => state.payments.balance) ?? 0
  const [step, setStep] = useState<PlacementStep>()
  const customerPlace = useCustomerPlace(booking, userID)

  const placementOf = (choice: PaymentChoice, stcPayDetails?: StcPayDetails): Placement => {
    const { route, invoice } = price.now() as { route: Route; invoice: InvoiceDetails }
    return { draft: booking.now(), route, invoice, choice, userID, customerPlace: customerPlace(), stcPayDetails }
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

  /** Tells how the order goes its way, then leaves for it. */
  const afterSubmitingOrder = async ({ success, orderID }: PaymentResult, isPaidLater = false) => {
    setStep('confirming')
    await stepPassed()
    if (!isPaidLater) {
      DropDownHolder.alert('success', '', success)
      setStep('paid')
      await stepPassed()
    }
    setStep('sending')
    await stepPassed()
    openRoute('HomeScreen', { orderID, orderSuccess: true })
  }

  const { isPaying, pay } = usePaying('SubmitOrderScreen', {
    onAnswer: closeSheet,
    onPaid: (result) => afterSubmitingOrder(result),
    readAnew: forgetRequestedOrders,
  })

  const submitOrder = (choice: PaymentChoice, stcPayDetails?: StcPayDetails) => {
    const send = () => {
      dateTimeValidation()
      const order = placeOrderBody(placementOf(choice, stcPayDetails))
      return placeOnce(order, () => placementApi.placeOrder(order))
    }
    return pay(send, { onPaid: (result) => afterSubmitingOrder(result, choice.mode === 'PayAfterDelivery') })
  }

  const applePayOrder = (choice: PaymentChoice) =>
    pay(async () => {
      dateTimeValidation()
      for (;;) {
        const placement = placementOf(choice)
        const amount = amountBesideWallet(choice, { total: placement.invoice.totalPrice, balance })
        const reply = await payWithApple({ merchantId: config.ORDERS_APPLE_PAY_ID, amount }, (token) => {
          const body = applePayBody(placement, token, balance)
          return placeOnce(body.placeOrderDetails, () => placementApi.placeApplePayCompleteOrder(body))
        })
        // With another time the payer is asked again.
        if (reply?.error !== timeIsGone || !getInitialPickUpDateAndTime()) return reply
      }
    })

  const submitHandler = (choice: PaymentChoice) =>
    choice.mode === 'applepay' ? applePayOrder(choice) : submitOrder(choice)

  return { isCalled: isPaying, step, submitHandler, submitOrder }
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
