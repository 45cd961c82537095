import { useState } from 'react'
import {
  type BookingForm,
  emptyForm,
  hasHelper,
  marked,
  type TypedField,
  withoutHelper,
  withText,
} from '#/booking/choices/bookingForm'
import { isOtherLoad } from '#/booking/choices/loads'
import { pickupTimeValidation } from '#/booking/choices/pickupCheck'
import { useLoadSteps } from '#/booking/choices/useLoadSteps'
import { useWorkerSteps } from '#/booking/choices/useWorkerSteps'
import { helperHandler } from '#/booking/choices/workers'
import { keepInTime } from '#/booking/keepInTime'
import { placementApi } from '#/booking/placement/api'
import type { InvoiceDetails } from '#/booking/placement/order'
import { type PastBooking, repeatPriceRequest } from '#/booking/repeat/order'
import { truckTypeOf } from '#/booking/trucks'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { type LabourOption, type PickupTime, same } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { getState, useProfile } from '#/core/store'
import { acceptText, emailPattern, emailTypingPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'

/** One after the other, from the press on a past booking to its payment. */
export type RepeatSheet = 'customer' | 'value' | 'load' | 'helper' | 'time' | 'payment' | 'stcPay'

/** The customer of a partner, beside his mobile number. */
const noCustomer = { actualCustomerName: null as string | null, actualCustomerEmail: null as string | null }

const nothing = {
  ...emptyForm,
  /** The past booking that is being repeated. */
  reqOrder: null as PastBooking | null,
  invoiceDetails: null as InvoiceDetails | null,
  isEmailWrong: false,
}

/** What may differ from the last time, asked for in one sheet after the other, and what it costs then. */
export function useRepeatBooking() {
  const { userID = '', registeredAs } = useProfile()
  const [state, set, now] = useScreenState<typeof nothing & typeof noCustomer>({ ...nothing, ...noCustomer })
  const [sheet, setSheet] = useState<RepeatSheet>()
  const [isSubmitted, run] = useBusy()
  const closeSheet = () => setSheet(undefined)
  const form = { now: now as () => BookingForm, set }
  const loadSteps = useLoadSteps({ ...form, open: sheet === 'load', close: closeSheet, next: () => setSheet('time') })
  const { onHelperSwitch, workerSteps } = useWorkerSteps({ ...form, setSheet })

  /** Values of an attempt that was left stay, but for those that belong to its own truck and load. */
  const sendRequest = (booking: PastBooking, truckCount: number) => {
    const isOther = !same(now().reqOrder?.orderID, booking.orderID)
    const selectedLoad =
      truckTypeOf(getState().trucks, booking)?.loadTypeArray.find(({ nameen }) => nameen === booking.typeOfLoad) ?? null
    set({
      ...(isOther && { ...withoutHelper, loadQuantity: null, insuranceMsg: null }),
      reqOrder: booking,
      truckCount,
      selectedLoad,
      otherLoadType: isOtherLoad(selectedLoad) ? (booking.exactLoadType ?? null) : null,
    })
    setSheet(registeredAs === 'partner' ? 'customer' : 'value')
  }

  const actualCustomerDetails = () => {
    const { actualCustomerMobileNumber, actualCustomerEmail, error } = now()
    const isEmailWrong = !!actualCustomerEmail && !emailPattern.test(actualCustomerEmail)
    set({
      isEmailWrong,
      error: actualCustomerMobileNumber ? nothing.error : marked(error, 'actualCustomerMobileNumber'),
    })
    if (actualCustomerMobileNumber && !isEmailWrong) setSheet('value')
  }

  const closeActualDetailsModal = () => {
    set({ ...noCustomer, actualCustomerMobileNumber: null, reqOrder: null, isEmailWrong: false, error: nothing.error })
    closeSheet()
  }

  /** Whom a partner books for he need not type again. */
  const cancelPlacingOrder = () => {
    set({ ...nothing, actualCustomerMobileNumber: now().actualCustomerMobileNumber })
    closeSheet()
  }

  const afterPlacingOrder = () => {
    set({ ...nothing, ...noCustomer })
    closeSheet()
  }

  /** Workers are chosen only where they go with this route. */
  const helperSelectionHandler = (option: LabourOption) =>
    set({ selectedHelper: helperHandler(option, now().reqOrder?.listOfCities ?? []) ? option : null })

  const truckType = () => truckTypeOf(getState().trucks, now().reqOrder)

  const pickupTimeManualValidation = (pickup: PickupTime) =>
    keepInTime(pickup, truckType() ?? {}, (pickupObj) => set({ pickupObj }))

  const pickupTimeHandler = (pickup: PickupTime, isWallet: boolean) =>
    run(async () => {
      const isAccepted = await pickupTimeValidation(pickup, (error = '') => DropDownHolder.alert('error', error))
      if (!truckType() || !isAccepted) return
      set({ pickupObj: pickup })
      pickupTimeManualValidation(pickup)
      await getPrice(isWallet)
    })

  const getPrice = async (isWallet: boolean) => {
    const { reqOrder: booking, ...form } = now()
    if (!booking) return
    const helper =
      form.selectedHelper && hasHelper(form) ? helperHandler(form.selectedHelper, booking.listOfCities) : undefined
    const reply = await placementApi.priceOfOrder(repeatPriceRequest({ booking, form, userID }, isWallet, helper))
    if (!reply.success) return showError(reply.error)
    set({ invoiceDetails: reply.success })
    setSheet('payment')
  }

  return {
    state,
    now,
    sheet,
    setSheet,
    closeSheet,
    truckType: truckType(),
    isSubmitted,
    sendRequest,
    cancelPlacingOrder,
    afterPlacingOrder,
    changeHandler: (field: TypedField, text: string) => set(withText(now(), field, text)),
    customerSteps: {
      onName: (text: string) => set({ actualCustomerName: text || null }),
      onEmail: (text: string) =>
        set({ actualCustomerEmail: acceptText(now().actualCustomerEmail, text, emailTypingPattern) }),
      onConfirm: actualCustomerDetails,
      onClose: closeActualDetailsModal,
    },
    loadSteps,
    onHelperSwitch,
    workerSteps: { ...workerSteps, onSelect: helperSelectionHandler },
    pickupTimeHandler,
    /** Whether the time that he has seen still counts. */
    isInTime: () => pickupTimeManualValidation(now().pickupObj as PickupTime),
  }
}

export type RepeatBooking = ReturnType<typeof useRepeatBooking>
