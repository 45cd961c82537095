import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import type { BookingDraft } from '#/booking/draft'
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
import { useCloseElsewhere, useFinishAt, useOpenRoute } from '#/core/navigation'
import { same } from '#/core/records'
import { useProfile, useStore } from '#/core/store'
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

/** The reason with which the service asks for another time. */
const timeIsGone = 'Please select another pickup time for selected truck type.'

/** Places the order, and pays it where it is not paid later. */
export function usePlacement({ booking, price, closeSheets }: PlacementOptions) {
  const navigation = useNavigation()
  const openRoute = useOpenRoute()
  const finishAt = useFinishAt()
  const { userID = '' } = useProfile()
  const balance = useStore((state) => state.payments.balance) ?? 0
  const [step, setStep] = useState<PlacementStep>()
  // A partner has given his own place, which is not that of the customer who completes the order.
  const customerPlace = useCustomerPlace(booking.now().orderID && userID)
  const closeElsewhere = useCloseElsewhere()
  const { dateTimeValidation, earliest, moveTo } = usePickupInTime(booking)

  const placementOf = (choice: PaymentChoice, stcPayDetails?: StcPayDetails): Placement => {
    const { route, invoice } = price.now() as { route: Route; invoice: InvoiceDetails }
    return { draft: booking.now(), route, invoice, choice, userID, customerPlace: customerPlace(), stcPayDetails }
  }

  /** An order that a partner has prepared may stand open in another tab as well: once placed, it is gone from there. */
  const closePreparedOrder = () => {
    const { orderID } = booking.now()
    const isIt = ({ orderDetails }: { orderDetails?: BookingDraft } = {}) => same(orderDetails?.orderID, orderID)
    if (orderID) closeElsewhere(({ params }) => isIt(params))
  }

  /** Tells how the order goes its way, then leaves for it. */
  const afterSubmitingOrder = async ({ success, orderID = '' }: PaymentResult, isPaidLater = false) => {
    closePreparedOrder()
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
    purchase: 'trucks',
    check: dateTimeValidation,
    closeSheets,
    onPaid: (result) => afterSubmitingOrder(result),
    readAnew: readOpenOrders,
  })

  const submitOrder = (choice: PaymentChoice, stcPayDetails?: StcPayDetails) =>
    pay(() => placementApi.placeOrder(placeOrderBody(placementOf(choice, stcPayDetails))), {
      onPaid: (result) => afterSubmitingOrder(result, choice.mode === 'PayAfterDelivery'),
    })

  const applePayOrder = async (choice: PaymentChoice): Promise<void> => {
    let isMoved = false
    await pay((token) => placementApi.placeApplePayCompleteOrder(applePayBody(placementOf(choice), token, balance)), {
      applePay: () => ({
        merchantId: config.ORDERS_APPLE_PAY_ID,
        amount: amountBesideWallet(choice, { total: placementOf(choice).invoice.totalPrice, balance }),
      }),
      onRefused: (error) => {
        const pickup = error === timeIsGone ? earliest() : undefined
        if (pickup) isMoved = moveTo(pickup)
        else showError(error)
      },
    })
    // With another pick-up time the payer is asked again.
    if (isMoved) await applePayOrder(choice)
  }

  const submitHandler = (choice: PaymentChoice) =>
    choice.mode === 'applepay' ? applePayOrder(choice) : submitOrder(choice)

  return { isCalled: isPaying, step, dateTimeValidation, submitHandler, submitOrder }
}
