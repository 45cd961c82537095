import { BookingCard } from '#/booking/choices/BookingCard'
import { BookingSheets } from '#/booking/choices/BookingSheets'
import { hasHelper } from '#/booking/choices/bookingForm'
import { useChoices } from '#/booking/choices/useChoices'
import { useConfirm } from '#/booking/choices/useConfirm'
import { LoadAndWorkers } from '#/booking/HomeScreen/LoadAndWorkers'
import { useOpenRoute, useRouteResult } from '#/core/navigation'
import type { LocationEntry } from '#/core/records'
import { useHandlers } from '#/core/screen'
import { DownloadUpdate } from '#/home/DownloadUpdate'
import type { usePickupPoint } from '#/places/usePickupPoint'
import { trackFirebase, trackStep } from '#/platform/analytics'

type BookingFormProps = {
  point: ReturnType<typeof usePickupPoint>
  openSearch: () => void
  /** Called once the order is placed. */
  onPlaced: () => void
}

/** The form below the map, with its sheets. It keeps the choices itself, so that a choice does not redraw the map. */
export function BookingForm({ point, openSearch, onPlaced }: BookingFormProps) {
  const openRoute = useOpenRoute()
  const choices = useChoices()
  const confirm = useConfirm({
    point,
    choices,
    openSearch,
    openDrops: (orderDetails) =>
      openRoute('DropLocScreen', { orderDetails, onPickupTime: (pickupObj) => choices.set({ pickupObj }) }),
  })
  const { onConfirm } = useHandlers({
    onConfirm: () => {
      trackPickup(point.now().pickup?.location)
      void confirm.goOn()
    },
  })

  useRouteResult('HomeScreen', ['orderSuccess', 'orderID', 'fromHelperTerms'], (result) => {
    // The tab bar also leads back from the terms, without a result. The choice of workers is still unfinished then.
    const form = choices.now()
    if (result.fromHelperTerms || (form.isHelper && !hasHelper(form))) choices.setSheet('helper')
    if (!result.orderSuccess || !result.orderID) return
    choices.reset()
    point.reset()
    onPlaced()
    openRoute('NewlyPlacedOrder', { orderID: result.orderID, numberPopUp: true })
  })

  /** An update must not take away what the customer has chosen. */
  const hasBegun = point.pickup || choices.form.selectedTruckSize || choices.form.valueOfGoods

  return (
    <>
      <BookingCard
        form={choices.form}
        steps={choices.cardSteps}
        hasPickup={!!point.pickup}
        isCalled={confirm.isCalled}
        onConfirm={onConfirm}
      />
      <BookingSheets choices={choices} confirm={confirm} />
      <LoadAndWorkers choices={choices} />
      {!hasBegun && <DownloadUpdate />}
    </>
  )
}

function trackPickup(pickup: LocationEntry | undefined) {
  trackStep('Confirm Pickup', !!pickup)
  if (pickup) trackFirebase('Confirmpickuplocation', { id: pickup })
  else trackFirebase('pickuplocation', { id: 'Not selected' })
}
