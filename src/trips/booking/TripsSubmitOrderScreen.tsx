import { useState } from 'react'
import { keepInTime } from '#/booking/keepInTime'
import { BookedRoute } from '#/booking/placement/BookedRoute'
import { isTooFar, warnOfDistance } from '#/booking/placement/distance'
import { CannotOrder, OrderSummary, TooFar } from '#/booking/placement/OrderSummary'
import type { Route } from '#/booking/placement/order'
import { PlacementProgress, type PlacementStep, stepPassed } from '#/booking/placement/PlacementProgress'
import { DropDownHolder, showServerIssue } from '#/core/DropDownHolder'
import { useGoBack, useOpenRoute, useParams } from '#/core/navigation'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { readOpenOrders } from '#/orders/loaders'
import type { PaymentResult } from '#/payments/hostedPages/results'
import { usePaying } from '#/payments/usePaying'
import { tripsApi } from '#/trips/api'
import { orderIdOf, tripOrderBody } from '#/trips/booking/trip'
import { FullButton } from '#/ui/FullButton'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'
import { useAttempts } from '#/ui/map/useAttempts'
import type { Road } from '#/ui/map/useRoad'

/** Shows the whole trip with its route, and places it. The trip is already paid with its package. */
export default function TripsSubmitOrderScreen() {
  const { tripDetails, orderDetails: details } = useParams('TripsSubmitOrderScreen')
  const [orderDetails, change, now] = useScreenState(details)
  const { range } = tripDetails
  const openRoute = useOpenRoute()
  const goBack = useGoBack()
  const { attempt, hasFailed, fail, tryAgain, tryOnReturn } = useAttempts()
  const [route, setRoute] = useState<Route>()
  const [step, setStep] = useState<PlacementStep>()
  const isRefused = !!route && isTooFar(orderDetails, route.distance, range)

  /** Whether the trip can be booked on this route. Tells the customer why not. */
  const isPossible = ({ distance }: Route) => {
    if (isTooFar(orderDetails, distance, range)) warnOfDistance(range)
    else if (distance === 0) DropDownHolder.alert('warn', t('PickUp_and_drop_locations_cannot_be_same'))
    else return true
    return false
  }

  const onReady = (road: Road) => {
    const found = { distance: Math.ceil(road.distance), minutes: [Math.round(road.duration)] }
    setRoute(found)
    isPossible(found)
  }

  const onFail = () => {
    fail()
    tryOnReturn()
    showServerIssue()
  }

  const showConfirming = () => {
    setStep('confirming')
    return stepPassed()
  }

  /** Shows the other steps of a placed trip. Then the booking form clears itself and opens the trip's page. */
  const showPlacedTrip = async ({ success = '', orderID = orderIdOf(success) }: PaymentResult) => {
    DropDownHolder.alert('success', '', success)
    setStep('sending')
    await stepPassed()
    openRoute('TripsHomeScreen', { tripDetails, orderID, orderSuccess: true })
  }

  const { isPaying, pay } = usePaying('TripsSubmitOrderScreen', {
    purchase: 'trips',
    check: () => keepInTime(now().pickupObj, now().selectedTruckType, (pickupObj) => change({ pickupObj })),
    showConfirming,
    onPaid: showPlacedTrip,
    readAnew: readOpenOrders,
  })

  const placeTrip = () => {
    if (!route || !isPossible(route)) return
    void pay(() => tripsApi.placeMonthlyTripOrder(tripOrderBody(now(), tripDetails, route, customerID())))
  }

  return (
    <BookedRoute
      draft={orderDetails}
      road={{ attempt, onReady, onFail }}
      header={<MainBackButtonHeader title={t('Confirm_Booking')} isCurve isCurveBottom onPress={goBack} />}
    >
      {step ? (
        <PlacementProgress step={step} />
      ) : (
        <OrderSummary draft={orderDetails} price={isRefused && <TooFar limit={range} />}>
          {isRefused ? (
            <CannotOrder onPress={placeTrip} />
          ) : hasFailed ? (
            <FullButton text={t('Try_again')} onPress={tryAgain} />
          ) : (
            <FullButton text={t('Confirm_Booking')} loading={!route || isPaying} onPress={placeTrip} />
          )}
        </OrderSummary>
      )}
    </BookedRoute>
  )
}
