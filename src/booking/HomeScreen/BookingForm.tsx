import { hasHelper } from '#/booking/choices/bookingForm'
import { BookingCard } from '#/booking/HomeScreen/BookingCard'
import { ChoiceSheets } from '#/booking/HomeScreen/ChoiceSheets'
import { useChoices } from '#/booking/HomeScreen/useChoices'
import { useConfirm } from '#/booking/HomeScreen/useConfirm'
import { useOpenRoute, useRouteResult } from '#/core/navigation'
import { useHandlers } from '#/core/screen'
import type { usePickupPoint } from '#/places/usePickupPoint'

type BookingFormProps = {
  point: ReturnType<typeof usePickupPoint>
  openSearch: () => void
  /** The order that the form began has been placed. */
  onPlaced: () => void
}

/** The form at the foot of the map, with its sheets. What is chosen in it redraws nothing else. */
export function BookingForm({ point, openSearch, onPlaced }: BookingFormProps) {
  const openRoute = useOpenRoute()
  const choices = useChoices()
  const confirm = useConfirm({ point, choices, openSearch })
  const { onConfirm } = useHandlers({ onConfirm: confirm.detailsValidation })

  useRouteResult('HomeScreen', ['orderSuccess', 'orderID', 'fromHelperTerms'], (result) => {
    // The tab leads back from the terms as well: the choice of workers still has to be ended.
    const form = choices.now()
    if (result.fromHelperTerms || (form.isHelper && !hasHelper(form))) choices.setSheet('helper')
    if (!result.orderSuccess || !result.orderID) return
    choices.reset()
    point.reset()
    onPlaced()
    openRoute('NewlyPlacedOrder', { orderID: result.orderID, numberPopUp: true })
  })

  return (
    <>
      <BookingCard
        form={choices.form}
        steps={choices.cardSteps}
        hasPickup={!!point.pickup}
        isCalled={point.isBusy}
        onConfirm={onConfirm}
      />
      <ChoiceSheets choices={choices} confirm={confirm} isCalled={point.isBusy} />
    </>
  )
}
