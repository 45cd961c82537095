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
import { pickupTimeValidation } from '#/booking/choices/pickupCheck'
import { useLoadSteps } from '#/booking/choices/useLoadSteps'
import { useWorkerSteps } from '#/booking/choices/useWorkerSteps'
import { helperForRoute } from '#/booking/choices/workers'
import { keepInTime } from '#/booking/keepInTime'
import { placementApi } from '#/booking/placement/api'
import type { InvoiceDetails } from '#/booking/placement/order'
import { formerLoad, type PastBooking, repeatPriceRequest } from '#/booking/repeat/order'
import { truckTypeOf } from '#/booking/trucks'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { type LabourOption, type PickupTime, same } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { getState, useProfile } from '#/core/store'
import { acceptText, emailPattern, emailTypingPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'

/** The sheets from a past booking to its payment, in their order. */
export type RepeatSheet = 'customer' | 'value' | 'load' | 'helper' | 'time' | 'payment' | 'stcPay'

/** The partner's customer, without the mobile number. */
const noCustomer = { actualCustomerName: null as string | null, actualCustomerEmail: null as string | null }

const nothing = {
  ...emptyForm,
  /** The past booking that is being repeated. */
  reqOrder: null as PastBooking | null,
  invoiceDetails: null as InvoiceDetails | null,
  isEmailWrong: false,
}

/** Repeats a past booking. One sheet after the other asks what is different this time, until it can be paid. */
export function useRepeatBooking() {
  const { registeredAs } = useProfile()
  const [state, set, now] = useScreenState<typeof nothing & typeof noCustomer>({ ...nothing, ...noCustomer })
  const [sheet, setSheet] = useState<RepeatSheet>()
  const [isSubmitted, run] = useBusy()
  const closeSheet = () => setSheet(undefined)
  const form = { now: now as () => BookingForm, set }
  const loadSteps = useLoadSteps({ ...form, open: sheet === 'load', close: closeSheet, next: () => setSheet('time') })
  const { onHelperSwitch, workerSteps } = useWorkerSteps({ ...form, setSheet })

  /** Opens the first sheet. Answers from an earlier attempt stay, except those that belong to another truck or load. */
  const startRepeat = (booking: PastBooking, truckCount: number) => {
    const isOther = !same(now().reqOrder?.orderID, booking.orderID)
    set({
      ...(isOther && {
        ...withoutHelper,
        ...formerLoad(booking, truckTypeOf(getState().trucks, booking)?.loadTypeArray),
        loadQuantity: null,
        insuranceMsg: null,
      }),
      reqOrder: booking,
      truckCount,
    })
    setSheet(registeredAs === 'partner' ? 'customer' : 'value')
  }

  const confirmCustomer = () => {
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

  /** Clears all answers except the number of the partner's customer, which need not be typed again. */
  const cancelPlacingOrder = () => {
    set({ ...nothing, actualCustomerMobileNumber: now().actualCustomerMobileNumber })
    closeSheet()
  }

  const afterPlacingOrder = () => {
    set({ ...nothing, ...noCustomer })
    closeSheet()
  }

  /** Refuses workers who are not available on this route. */
  const helperSelectionHandler = (option: LabourOption) =>
    set({ selectedHelper: helperForRoute(option, now().reqOrder?.listOfCities ?? []) ? option : null })

  const truckType = () => truckTypeOf(getState().trucks, now().reqOrder)

  const confirmPickupTime = (pickup: PickupTime, isWallet: boolean) =>
    run(async () => {
      const isAccepted = await pickupTimeValidation(pickup, (error = '') => DropDownHolder.alert('error', error))
      const truck = truckType()
      if (!truck || !isAccepted) return
      set({ pickupObj: pickup })
      keepInTime(pickup, truck, (pickupObj) => set({ pickupObj }))
      await openPayment(isWallet)
    })

  const openPayment = async (isWallet: boolean) => {
    const { reqOrder: booking, ...form } = now()
    if (!booking) return
    const helper =
      form.selectedHelper && hasHelper(form) ? helperForRoute(form.selectedHelper, booking.listOfCities) : undefined
    const reply = await placementApi.priceOfOrder(
      repeatPriceRequest({ booking, form, userID: customerID() }, isWallet, helper),
    )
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
    startRepeat,
    cancelPlacingOrder,
    afterPlacingOrder,
    changeHandler: (field: TypedField, text: string) => set(withText(now(), field, text)),
    customerSteps: {
      onName: (text: string) => set({ actualCustomerName: text || null }),
      onEmail: (text: string) =>
        set({ actualCustomerEmail: acceptText(now().actualCustomerEmail, text, emailTypingPattern) }),
      onConfirm: confirmCustomer,
      onClose: closeActualDetailsModal,
    },
    loadSteps,
    onHelperSwitch,
    workerSteps: { ...workerSteps, onSelect: helperSelectionHandler },
    confirmPickupTime,
  }
}

export type RepeatBooking = ReturnType<typeof useRepeatBooking>
