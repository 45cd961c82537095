import { useState } from 'react'
import { bookingApi } from '#/booking/api'
import {
  type BookingForm,
  emptyForm,
  hasHelper,
  marked,
  missingOfLoad,
  unmarked,
  withLoad,
  withoutHelper,
  withSlot,
  withSlots,
  withTruckSize,
  withTruckType,
} from '#/booking/choices/bookingForm'
import { isOtherLoad } from '#/booking/draft'
import { getHelpers } from '#/booking/loaders'
import type { TimeSlotDay } from '#/booking/timeSlots'
import { ifAnswered } from '#/core/client'
import type { LabourOption, LoadType, TruckSize, TruckType } from '#/core/records'
import { useLatest, useScreenState } from '#/core/screen'
import { getState } from '#/core/store'
import { acceptText, digitsPattern } from '#/core/typing'

/** The sheets in which the form is filled: one at a time. */
export type ChoiceSheet = 'time' | 'load' | 'value' | 'helper' | 'customer'

type TypedField = 'valueOfGoods' | 'loadQuantity' | 'otherLoadType' | 'actualCustomerMobileNumber'

/** So long a notice about the load's insurance stands before its sheet closes. */
const noticeTime = 1000

/** What the customer chooses in the form and its sheets, all but the pick-up point. */
export function useChoices() {
  const [form, set, now] = useScreenState<BookingForm>(emptyForm)
  const [sheet, showSheet] = useState<ChoiceSheet>()
  const [isLoadClicked, setIsLoadClicked] = useState(false)
  const latest = useLatest()

  /** Whoever goes on does not wait for the notice about his load. */
  const stopWaiting = () => {
    latest()
    setIsLoadClicked(false)
  }
  const setSheet = (next: ChoiceSheet | undefined) => {
    stopWaiting()
    showSheet(next)
  }
  const closeSheet = () => setSheet(undefined)

  const onSelectTruckSize = (size: TruckSize) => set(withTruckSize(now(), size))

  const onSelectTruckType = (type: TruckType) => {
    set(withTruckType(now(), type))
    void getTimeSlots(type)
  }

  const getTimeSlots = async (type: TruckType) => {
    const truckSize = now().selectedTruckSize?.eng ?? ''
    const reply = await ifAnswered(bookingApi.getTimeSlots({ truckSize, truckType: type.name }))
    if (reply?.success && now().selectedTruckType === type) set(withSlots(now(), reply.success))
  }

  /** Without slots there is nothing to choose from: they are asked for again. */
  const onTime = () => {
    const { dynamicTimeSltos, selectedTruckType } = now()
    if (dynamicTimeSltos.length > 0) setSheet('time')
    else if (selectedTruckType) void getTimeSlots(selectedTruckType)
  }

  const selectionHandler = (day: TimeSlotDay, slot: { value: string }) => set(withSlot(now(), day, slot))

  const onSelectLoad = (load: LoadType) => {
    stopWaiting()
    set(withLoad(now(), load))
  }

  const changeHandler = (field: TypedField, text: string) =>
    set({ [field]: acceptText(now()[field], text, field === 'otherLoadType' ? undefined : digitsPattern) })

  const doneWithLoad = async () => {
    const { selectedLoad, error } = now()
    if (!selectedLoad) return closeSheet()
    const missing = missingOfLoad(now())
    if (missing) return set({ error: marked(error, missing) })
    set({ error: unmarked(error, 'selectedLoad', 'loadQuantity', 'otherLoadType') })
    await insuranceMsgForLoad(selectedLoad)
  }

  /** A press outside asks for the text of an "other" load, but for no quantity. */
  const closeLoadModal = () => {
    if (isOtherLoad(now().selectedLoad) && !isLoadClicked) return void doneWithLoad()
    set({ error: unmarked(now().error, 'otherLoadType') })
    closeSheet()
  }

  const insuranceMsgForLoad = async (load: LoadType) => {
    const isLatest = latest()
    setIsLoadClicked(true)
    const loadType = (isOtherLoad(load) && now().otherLoadType) || load.nameen
    const reply = await ifAnswered(bookingApi.getLoadInsuranceCoveredStatus({ loadType }))
    if (!isLatest()) return
    const insuranceMsg = (reply?.success ? reply.message : undefined) ?? null
    set({ insuranceMsg })
    if (insuranceMsg) await new Promise((resolve) => setTimeout(resolve, noticeTime))
    if (isLatest()) closeSheet()
  }

  const onHelperSwitch = () => {
    if (now().isHelper) return set(withoutHelper)
    if (!getState().labour) void getHelpers()
    set({ isHelper: true })
    setSheet('helper')
  }

  const helperModalCloseHandler = () => {
    if (!hasHelper(now())) set(withoutHelper)
    setSheet('load')
  }

  return {
    form,
    set,
    now,
    sheet,
    setSheet,
    closeSheet,
    isLoadClicked,
    onSelectTruckSize,
    onSelectTruckType,
    onTime,
    selectionHandler,
    onSelectLoad,
    changeHandler,
    doneWithLoad,
    closeLoadModal,
    onHelperSwitch,
    onSelectHelper: (selectedHelper: LabourOption) => set({ selectedHelper }),
    onHelperTerms: () => set({ isHelperTerms: !now().isHelperTerms }),
    helperModalCloseHandler,
    incTruckCount: () => set({ truckCount: now().truckCount + 1 }),
    decTruckCount: () => set({ truckCount: Math.max(now().truckCount - 1, 1) }),
    /** The slots of the last truck stay, so that a press on the time can ask for a new one. */
    reset: () => set({ ...emptyForm, dynamicTimeSltos: now().dynamicTimeSltos }),
  }
}

export type Choices = ReturnType<typeof useChoices>
