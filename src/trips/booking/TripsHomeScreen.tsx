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

/** Books a trip of a package, which has fixed its city, its truck and its load. */
export default function TripsHomeScreen() {
  const { tripDetails } = useParams('TripsHomeScreen')
  // Another package begins another form.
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

  /** What a partner has prepared has its own truck and is paid: it is no trip. */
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
