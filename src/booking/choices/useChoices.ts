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
import { useHandlers, useScreenState } from '#/core/screen'

/** The sheets in which the form is filled: one at a time. */
type ChoiceSheet = 'time' | 'load' | 'value' | 'helper' | 'customer'

type ChoicesOptions = {
  /** What the form begins with, also after a placed order. */
  start?: BookingForm
  /** The package in which a trip is booked: it has its own days. */
  tripID?: string
}

/** What the customer chooses in the form and its sheets, all but the pick-up point. */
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
    if (reply?.success && now().selectedTruckType === type) set(withSlots(now(), reply.success, pickupObj))
    return reply
  }

  /** Where no slot is still to come there is nothing to choose from: they are asked for again. */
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
    selectionHandler: (day: TimeSlotDay, slot: { value: string }) => set(withSlot(now(), day, slot)),
    changeHandler: (field: TypedField, text: string) => set(withText(now(), field, text)),
    /** What the card itself does. */
    cardSteps: useHandlers({
      setSheet,
      onSelectTruckSize,
      onSelectTruckType,
      onTime,
      incTruckCount: () => set({ truckCount: now().truckCount + 1 }),
      decTruckCount: () => set({ truckCount: Math.max(now().truckCount - 1, 1) }),
    }),
    /** The slots of the last truck stay, so that a press on the time can ask for a new one. */
    reset: () => set({ ...start, dynamicTimeSltos: now().dynamicTimeSltos }),
  }
}

export type Choices = ReturnType<typeof useChoices>
