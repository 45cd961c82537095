import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { placementApi } from '#/booking/placement/api'
import {
  applePayBody,
  type InvoiceDetails,
  type Placement,
  placeOrderBody,
  type Route,
  type StcPayDetails,
} from '#/booking/placement/order'
import { type PlacementStep, stepPassed } from '#/booking/placement/PlacementProgress'
import { placeOnce } from '#/booking/placement/placeOnce'
import { usePickupInTime } from '#/booking/placement/SubmitOrderScreen/usePickupInTime'
import { usePreparedOrder } from '#/booking/placement/SubmitOrderScreen/usePreparedOrder'
import type { Booking, useRoutePrice } from '#/booking/placement/SubmitOrderScreen/useRoutePrice'
import { config } from '#/core/config'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useFinishAt, useOpenRoute } from '#/core/navigation'
import { useProfile, useStore } from '#/core/store'
import { readOpenOrders } from '#/orders/loaders'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { amountBesideWallet, type PaymentChoice } from '#/payments/rules'
import { payWithApple } from '#/payments/sheet/payWithApple'
import { usePaying } from '#/payments/usePaying'
import { useCustomerPlace } from '#/places/useCustomerPlace'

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
  const navigation = useNavigation()
  const openRoute = useOpenRoute()
  const finishAt = useFinishAt()
  const { userID = '' } = useProfile()
  const balance = useStore((state) => state.payments.balance) ?? 0
  const [step, setStep] = useState<PlacementStep>()
  // A partner has given his own place, which is not that of the customer who completes the order.
  const customerPlace = useCustomerPlace(booking.now().orderID && userID)
  const prepared = usePreparedOrder(booking.now().orderID)
  const { dateTimeValidation, earliest, moveTo } = usePickupInTime(booking)

  const placementOf = (choice: PaymentChoice, stcPayDetails?: StcPayDetails): Placement => {
    const { route, invoice } = price.now() as { route: Route; invoice: InvoiceDetails }
    return { draft: booking.now(), route, invoice, choice, userID, customerPlace: customerPlace(), stcPayDetails }
  }

  /** Tells how the order goes its way, then leaves for it. */
  const afterSubmitingOrder = async ({ success, orderID = '' }: PaymentResult, isPaidLater = false) => {
    prepared.close()
    setStep('confirming')
    await stepPassed()
    if (!isPaidLater) {
      DropDownHolder.alert('success', '', success)
      setStep('paid')
      await stepPassed()
    }
    setStep('sending')
    await stepPassed()
    // The form in which the order was begun empties itself and leads on. One from a list has none.
    if (navigation.getState()?.routes.some(({ name }) => name === 'HomeScreen'))
      openRoute('HomeScreen', { orderID, orderSuccess: true })
    else finishAt('NewlyPlacedOrder', { orderID, numberPopUp: true })
  }

  const { isPaying, pay } = usePaying('SubmitOrderScreen', {
    onAnswer: closeSheet,
    onPaid: (result) => afterSubmitingOrder(result),
    readAnew: () => {
      prepared.release()
      readOpenOrders()
    },
  })

  /** Unless its time has passed meanwhile, or it is being paid already. */
  const place = (send: () => ReturnType<Parameters<typeof pay>[0]>, own?: Parameters<typeof pay>[1]) =>
    pay(async () => {
      if (!dateTimeValidation() || !prepared.take()) return undefined
      const reply = await send()
      if (!reply) prepared.release()
      return reply
    }, own)

  const submitOrder = (choice: PaymentChoice, stcPayDetails?: StcPayDetails) => {
    const send = () => {
      const order = placeOrderBody(placementOf(choice, stcPayDetails))
      return placeOnce(order, () => placementApi.placeOrder(order))
    }
    return place(send, { onPaid: (result) => afterSubmitingOrder(result, choice.mode === 'PayAfterDelivery') })
  }

  const applePayOrder = (choice: PaymentChoice) =>
    place(async () => {
      for (;;) {
        const placement = placementOf(choice)
        const amount = amountBesideWallet(choice, { total: placement.invoice.totalPrice, balance })
        const reply = await payWithApple({ merchantId: config.ORDERS_APPLE_PAY_ID, amount }, (token) => {
          const body = applePayBody(placement, token, balance)
          return placeOnce(body.placeOrderDetails, () => placementApi.placeApplePayCompleteOrder(body))
        })
        const pickup = reply?.error === timeIsGone ? earliest() : undefined
        if (!pickup) return reply
        // With another time the payer is asked again.
        if (!moveTo(pickup)) return undefined
      }
    })

  const submitHandler = (choice: PaymentChoice) =>
    choice.mode === 'applepay' ? applePayOrder(choice) : submitOrder(choice)

  return { isCalled: isPaying || prepared.isPaying, step, dateTimeValidation, submitHandler, submitOrder }
}
