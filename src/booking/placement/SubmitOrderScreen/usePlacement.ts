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
import { usePickupInTime } from '#/booking/placement/SubmitOrderScreen/usePickupInTime'
import type { Booking, useRoutePrice } from '#/booking/placement/SubmitOrderScreen/useRoutePrice'
import { config } from '#/core/config'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { useFinishAt, useOpenRoute } from '#/core/navigation'
import { customerID } from '#/core/session'
import { useStore } from '#/core/store'
import { readOpenOrders } from '#/orders/loaders'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { amountBesideWallet, type PaymentChoice } from '#/payments/rules'
import { usePaying } from '#/payments/usePaying'
import { useCustomerPlace } from '#/places/useCustomerPlace'

type PlacementOptions = {
  booking: Booking
  price: ReturnType<typeof useRoutePrice>
  closeSheets: () => void
}

/** The text with which the service refuses a pick-up time that is no longer possible. */
const timeIsGone = 'Please select another pickup time for selected truck type.'

/** Places an order and pays it, unless it is paid on delivery. */
export function usePlacement({ booking, price, closeSheets }: PlacementOptions) {
  const navigation = useNavigation()
  const openRoute = useOpenRoute()
  const finishAt = useFinishAt()
  const balance = useStore((state) => state.payments.balance) ?? 0
  const [step, setStep] = useState<PlacementStep>()
  // If a partner has prepared the order, it holds the partner's position, and the customer's own one is sent instead.
  const customerPlace = useCustomerPlace(!!booking.now().orderID)
  const { keepPickupInTime, earliest, moveTo } = usePickupInTime(booking)

  const placementOf = (choice: PaymentChoice, stcPayDetails?: StcPayDetails): Placement => {
    const { route, invoice } = price.now() as { route: Route; invoice: InvoiceDetails }
    return {
      draft: booking.now(),
      route,
      invoice,
      choice,
      userID: customerID(),
      customerPlace: customerPlace(),
      stcPayDetails,
    }
  }

  const showConfirming = () => {
    setStep('confirming')
    return stepPassed()
  }

  /** Shows the other steps of a placed order, then opens its page. */
  const showPlacedOrder = async ({ success, orderID = '' }: PaymentResult, isPaidLater = false) => {
    if (!isPaidLater) {
      DropDownHolder.alert('success', '', success)
      setStep('paid')
      await stepPassed()
    }
    setStep('sending')
    await stepPassed()
    // The booking form clears itself and opens the order's page. An order from the order list was begun without that
    // form.
    if (navigation.getState()?.routes.some(({ name }) => name === 'HomeScreen'))
      openRoute('HomeScreen', { orderID, orderSuccess: true })
    else finishAt('NewlyPlacedOrder', { orderID, numberPopUp: true })
  }

  const { isPaying, pay } = usePaying('SubmitOrderScreen', {
    purchase: 'trucks',
    check: keepPickupInTime,
    closeSheets,
    showConfirming,
    onPaid: (result) => showPlacedOrder(result),
    readAnew: readOpenOrders,
  })

  const placeWithApplePay = async (choice: PaymentChoice): Promise<void> => {
    let isMovedALittle = false
    await pay((token) => placementApi.placeApplePayCompleteOrder(applePayBody(placementOf(choice), token, balance)), {
      applePay: {
        merchantId: config.ORDERS_APPLE_PAY_ID,
        amount: amountBesideWallet(choice, { total: placementOf(choice).invoice.totalPrice, balance }),
      },
      onRefused: (error) => {
        const pickup = error === timeIsGone ? earliest() : undefined
        if (pickup) isMovedALittle = moveTo(pickup)
        else showError(error)
      },
    })
    // Opens Apple's sheet again. If the pick-up is much later now, the customer has to agree first.
    if (isMovedALittle) await placeWithApplePay(choice)
  }

  const placeOrder = (choice: PaymentChoice, stcPayDetails?: StcPayDetails) =>
    choice.mode === 'applepay'
      ? placeWithApplePay(choice)
      : pay(() => placementApi.placeOrder(placeOrderBody(placementOf(choice, stcPayDetails))), {
          onPaid: (result) => showPlacedOrder(result, choice.mode === 'PayAfterDelivery'),
        })

  return { isPaying, step, keepPickupInTime, placeOrder }
}
