import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { BookingCard } from '#/booking/choices/BookingCard'
import { BookingSheets } from '#/booking/choices/BookingSheets'
import { useChoices } from '#/booking/choices/useChoices'
import { useConfirm } from '#/booking/choices/useConfirm'
import type { BookingDraft } from '#/booking/draft'
import { keepInTime } from '#/booking/keepInTime'
import { ifAnswered } from '#/core/client'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import { useOnAppReturn, useOpenRoute, useRouteResult } from '#/core/navigation'
import type { MonthlyTripPackage } from '#/core/records'
import { useHandlers } from '#/core/screen'
import type { usePickupPoint } from '#/places/usePickupPoint'
import { formOfPackage, isInCity } from '#/trips/booking/trip'
import { packagesApi } from '#/trips/packages/api'

type TripFormProps = {
  tripDetails: MonthlyTripPackage
  point: ReturnType<typeof usePickupPoint>
  openSearch: () => void
  openDrops: (orderDetails: BookingDraft) => void
  /** Called once the trip is placed. */
  onPlaced: () => void
}

/** What a package leaves open for each trip: the pick-up time, the value of the goods, and the number of trucks. */
export function TripForm({ tripDetails, point, openSearch, openDrops, onPlaced }: TripFormProps) {
  const navigation = useNavigation()
  const openRoute = useOpenRoute()
  const { tripID, userID, city, selectedTruckType } = tripDetails
  const choices = useChoices({ start: formOfPackage(tripDetails), tripID })

  const keepPickupInTime = () => {
    const { pickupObj } = choices.now()
    return !pickupObj || keepInTime(pickupObj, selectedTruckType, (pickupObj) => choices.set({ pickupObj }))
  }

  const check = async (isWanted: () => boolean) => {
    const { pickup } = point.now()
    const cities = (await ifAnswered(packagesApi.listOfCitiesInMonthlyTrips()))?.success
    const isInside = cities && pickup && (await ifAnswered(isInCity(cities, city, pickup)))
    if (!isWanted()) return false
    if (isInside) return keepPickupInTime()
    if (isInside === undefined) showServerIssue()
    else showError(`You can't place the order out side of ${city}`)
    return false
  }

  const confirm = useConfirm({ point, choices, openSearch, openDrops, check })
  const { onConfirm } = useHandlers({ onConfirm: confirm.goOn })

  const onStart = useEffectEvent(() => void choices.getTimeSlots(selectedTruckType))
  useEffect(() => onStart(), [])
  // Over the pages in front of this form, the message would speak of a time that they do not show.
  useOnAppReturn(() => void (navigation.isFocused() && keepPickupInTime()))

  useRouteResult('TripsHomeScreen', ['orderSuccess', 'orderID'], ({ orderSuccess, orderID }) => {
    if (!orderSuccess || !orderID) return
    choices.reset()
    point.reset()
    onPlaced()
    openRoute('NewlyPlacedTripOrder', { orderID, tripID, userID, numberPopUp: true, tripDetails })
  })

  return (
    <>
      <BookingCard
        isFixed
        form={choices.form}
        steps={choices.cardSteps}
        hasPickup={!!point.pickup}
        isCalled={confirm.isCalled}
        onConfirm={onConfirm}
      />
      <BookingSheets choices={choices} confirm={confirm} />
    </>
  )
}
