import { useEffect, useEffectEvent } from 'react'
import { BookingMap } from '#/booking/BookingMap'
import { PartialOrderSheet } from '#/booking/choices/PartialOrderSheet'
import { usePartialOrder } from '#/booking/choices/usePartialOrder'
import type { BookingDraft } from '#/booking/draft'
import { useGoBack, useOpenRoute, useParams } from '#/core/navigation'
import type { MonthlyTripPackage } from '#/core/records'
import { useStore } from '#/core/store'
import { t } from '#/core/translations'
import { UpdateNotice } from '#/home/UpdateNotice'
import { usePickupPoint } from '#/places/usePickupPoint'
import { TripForm } from '#/trips/booking/TripForm'
import { MainBackButtonHeader } from '#/ui/MainBackButtonHeader'

/** Books a trip with a package, which already fixes the city, the truck and the load. */
export default function TripsHomeScreen() {
  const { tripDetails } = useParams('TripsHomeScreen')
  // The key starts a new form when the screen is opened for another package.
  return <TripBooking key={tripDetails.tripID} tripDetails={tripDetails} />
}

function TripBooking({ tripDetails }: { tripDetails: MonthlyTripPackage }) {
  const openRoute = useOpenRoute()
  const goBack = useGoBack()
  const isAppUpdate = useStore((state) => state.isAppUpdate)
  const point = usePickupPoint({ city: tripDetails.city })
  const partialOrder = usePartialOrder()
  const openSearch = () => openRoute('TripsAutoCompleteLocScreen', { onGoBack: point.getSelectedLocation })
  const openDrops = (orderDetails: BookingDraft) => openRoute('TripsDropLocScreen', { tripDetails, orderDetails })

  /** An order that a partner has prepared is no trip of this package, so it opens in the normal booking. */
  const openPrepared = (orderDetails: BookingDraft) => openRoute('DropLocScreen', { orderDetails })

  const onStart = useEffectEvent(() => {
    void point.getUserLocation()
    void partialOrder.getPartialOrders()
  })
  useEffect(() => onStart(), [])

  if (isAppUpdate) return <UpdateNotice />

  return (
    <>
      <BookingMap
        point={point}
        header={<MainBackButtonHeader title={t('Pickup_Location')} isCurve isCurveBottom onPress={goBack} />}
        openSearch={openSearch}
      >
        <TripForm
          tripDetails={tripDetails}
          point={point}
          openSearch={openSearch}
          openDrops={openDrops}
          onPlaced={partialOrder.closePartialOrder}
        />
      </BookingMap>
      <PartialOrderSheet {...partialOrder} openDrops={openPrepared} />
    </>
  )
}
