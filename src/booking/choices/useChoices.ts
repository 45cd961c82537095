import { useState } from 'react'
import { bookingApi } from '#/booking/api'
import {
  type BookingForm,
  emptyForm,
  type TypedField,
  withSlot,
  withSlots,
  withText,
  withTruckSize,
  withTruckType,
} from '#/booking/choices/bookingForm'
import { useLoadSteps } from '#/booking/choices/useLoadSteps'
import { useWorkerSteps } from '#/booking/choices/useWorkerSteps'
import { slotsToCome, type TimeSlotDay } from '#/booking/timeSlots'
import { ifAnswered } from '#/core/client'
import { showError, showServerIssue } from '#/core/DropDownHolder'
import type { TruckSize, TruckType } from '#/core/records'
import { useAfterInterruption, useHandlers, useScreenState } from '#/core/screen'

/** The sheets of the booking form. Only one is open at a time. */
type ChoiceSheet = 'time' | 'load' | 'value' | 'helper' | 'customer'

type ChoicesOptions = {
  /** The form at the start, and again after a placed order. */
  start?: BookingForm
  /** The package that a trip is booked with. It has its own pick-up days. */
  tripID?: string
}

/** The customer's choices for a booking, except for the pick-up point. */
export function useChoices({ start = emptyForm, tripID }: ChoicesOptions = {}) {
  const [form, set, now] = useScreenState<BookingForm>(start)
  const [sheet, setSheet] = useState<ChoiceSheet>()
  const closeSheet = () => setSheet(undefined)
  const loadSteps = useLoadSteps({ now, set, open: sheet === 'load', close: closeSheet })

  const onSelectTruckSize = (size: TruckSize) => set(withTruckSize(now(), size))

  const onSelectTruckType = (type: TruckType) => {
    set(withTruckType(now(), type))
    void getTimeSlots(type)
  }

  const getTimeSlots = async (type: TruckType) => {
    const { selectedTruckSize, pickupObj } = now()
    const truckSize = selectedTruckSize?.eng ?? ''
    const reply = await ifAnswered(bookingApi.getTimeSlots({ truckSize, truckType: type.name, tripID }))
    // A day that lacks something cannot be chosen.
    const days = reply?.success?.filter(({ value, timeSlots }) => value && timeSlots?.every((slot) => slot.value))
    if (days && now().selectedTruckType === type) set(withSlots(now(), days, pickupObj))
    return reply
  }

  useAfterInterruption(() => {
    const { selectedTruckType, dynamicTimeSltos } = now()
    if (selectedTruckType && dynamicTimeSltos.length === 0) void getTimeSlots(selectedTruckType)
  })

  /** Opens the sheet for the pick-up time. If all known slots have passed, new ones are loaded first. */
  const onTime = async () => {
    const { selectedTruckType } = now()
    if (selectedTruckType) set({ dynamicTimeSltos: slotsToCome(now().dynamicTimeSltos, selectedTruckType, new Date()) })
    if (now().dynamicTimeSltos.length > 0) return setSheet('time')
    const reply = selectedTruckType && (await getTimeSlots(selectedTruckType))
    if (reply === undefined) showServerIssue()
    else if (reply && !reply.success) showError(reply.error)
  }

  return {
    form,
    set,
    now,
    sheet,
    setSheet,
    closeSheet,
    getTimeSlots,
    loadSteps,
    ...useWorkerSteps({ now, set, setSheet }),
    selectSlot: (day: TimeSlotDay, slot: { value: string }) => set(withSlot(now(), day, slot)),
    changeHandler: (field: TypedField, text: string) => set(withText(now(), field, text)),
    /** The handlers of `BookingCard`. */
    cardSteps: useHandlers({
      setSheet,
      onSelectTruckSize,
      onSelectTruckType,
      onTime,
      incTruckCount: () => set({ truckCount: now().truckCount + 1 }),
      decTruckCount: () => set({ truckCount: Math.max(now().truckCount - 1, 1) }),
    }),
    /** Empties the form, but keeps the known time slots. */
    reset: () => set({ ...start, dynamicTimeSltos: now().dynamicTimeSltos }),
  }
}

export type Choices = ReturnType<typeof useChoices>
