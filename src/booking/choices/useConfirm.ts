import { useNavigation } from '@react-navigation/native'
import { bookingApi } from '#/booking/api'
import { draftOf, marked, missingFields } from '#/booking/choices/bookingForm'
import { isPricedByPiece } from '#/booking/choices/loads'
import { pickupTimeValidation } from '#/booking/choices/pickupCheck'
import type { Choices } from '#/booking/choices/useChoices'
import type { BookingDraft } from '#/booking/draft'
import { partialOrderBody } from '#/booking/partialOrder'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { getState } from '#/core/store'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { readOpenOrders } from '#/orders/loaders'
import type { usePickupPoint } from '#/places/usePickupPoint'
import { useOnceInFront } from '#/ui/useOnceInFront'

type Options = {
  point: ReturnType<typeof usePickupPoint>
  choices: Choices
  openSearch: () => void
  openDrops: (orderDetails: BookingDraft) => void
  /**
   * One more check of the booking. If it fails, shows the customer why, and returns false. `isWanted` tells whether the
   * customer still waits for it.
   */
  check?: (isWanted: () => boolean) => Promise<boolean>
}

/**
 * The confirm button of the booking form. It checks the form, then opens the screen with the drop points. A partner
 * places the order here instead, for a customer who completes it.
 */
export function useConfirm({ point, choices, openSearch, openDrops, check }: Options) {
  const navigation = useNavigation()
  const [isClicked, run] = useBusy()
  const { isWaiting, onceInFront } = useOnceInFront()

  const draft = () => {
    const { pickup, device } = point.now()
    return pickup && draftOf(choices.now(), pickup, device, point.region())
  }

  const goOn = () => run(confirmPickup)

  const confirmPickup = async () => {
    const { pickup } = point.now()
    if (!pickup) return openSearch()
    /** False once the customer has begun to choose another pick-up point, or has left the screen. */
    const isWanted = () => point.isChosen(pickup) && navigation.isFocused()
    if (check && !(await check(isWanted))) return
    const form = choices.now()
    const missing = missingFields(form)
    if (missing.length > 0 || !form.pickupObj) {
      choices.set({ error: new Set(missing) })
      return DropDownHolder.alert('warn', t('Please_fill_the_order_details'))
    }
    if (isPricedByPiece(form.selectedLoad) && !form.loadQuantity) {
      choices.set({ error: marked(form.error, 'loadQuantity', 'selectedLoad') })
      return DropDownHolder.alert('warn', t('Enter_load_quantity'))
    }
    const isAccepted = await pickupTimeValidation(form.pickupObj)
    // If the form has changed during the check, or the customer has left the screen, the customer must confirm again.
    const isSame = () => choices.now() === form && isWanted()
    if (isAccepted && isSame()) onceInFront(() => isSame() && openNextStep())
  }

  const openNextStep = () => {
    const orderDetails = draft()
    if (getState().profile?.registeredAs === 'partner') choices.setSheet('customer')
    else if (orderDetails) openDrops(orderDetails)
  }

  /** The order may have been placed although its answer was lost, so the order list is read again. */
  const onLost = () => {
    showServerIssue()
    readOpenOrders()
  }

  const placePartialOrder = () =>
    run(async () => {
      const { actualCustomerMobileNumber, error } = choices.now()
      const booking = draft()
      const userID = getState().profile?.userID
      if (!actualCustomerMobileNumber) return choices.set({ error: marked(error, 'actualCustomerMobileNumber') })
      if (!booking || !userID) return
      const body = partialOrderBody(booking, { userID, actualCustomerMobileNumber })
      const reply = await bookingApi.placePartialOrderByPartnerV2(body)
      if (!reply.success) return showError(reply.error)
      readOpenOrders()
      choices.closeSheet()
      choices.reset()
      point.reset()
      DropDownHolder.alert(
        'success',
        t('New_order_has_been_placed'),
        t('Please_inform_customer_to_select_delevery_location_and_proceed_for_payment'),
      )
    }, onLost)

  /** Clears the number and the marks, so that the next try starts empty. */
  const closeActualDetailsModal = () => {
    choices.set({ actualCustomerMobileNumber: null, error: new Set() })
    choices.closeSheet()
  }

  return { isCalled: point.isBusy || isClicked || isWaiting, goOn, placePartialOrder, closeActualDetailsModal }
}
