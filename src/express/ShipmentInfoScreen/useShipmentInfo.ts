import { useRef, useState } from 'react'
import type { ScrollView } from 'react-native'
import { DropDownHolder } from '#/core/DropDownHolder'
import type { ShipmentInfo } from '#/core/records'
import { dispatch, getState, shipmentInfoAction, useStore } from '#/core/store'
import { t } from '#/core/translations'
import type { FilledInfo } from '#/express/order'
import { isSlotOpen, offeredDays, withAnswer } from '#/express/shipmentInfo'

const nothing: ShipmentInfo = {}

/** What the customer tells of his goods. Each answer is kept at once, and is still there when he comes back. */
export function useShipmentInfo() {
  const info = useStore((state) => state.shipmentInfo) ?? nothing
  const [dates, setDates] = useState(() => offeredDays(new Date()))
  /** He wanted to go on: what is missing is marked. */
  const [isChecked, setIsChecked] = useState(false)
  const page = useRef<ScrollView>(null)

  /** On a low phone the first of what is missing may be out of sight. */
  const showMissing = () => {
    const { selectedDate, selectedTime, itemDescription, declaredValue } = getState().shipmentInfo ?? nothing
    if (selectedDate && selectedTime && itemDescription && declaredValue) page.current?.scrollToEnd()
    else page.current?.scrollTo({ y: 0 })
  }

  const saveShipmentInfo = <Field extends keyof ShipmentInfo>(field: Field, answer: ShipmentInfo[Field]) =>
    dispatch(shipmentInfoAction(withAnswer(getState().shipmentInfo, field, answer)))

  /** The answers, once all of them are there. */
  const detailsValidation = (): FilledInfo | undefined => {
    setIsChecked(true)
    const { selectedDate, selectedTime, itemDescription, declaredValue, itemImg, selectedTruck } = info
    if (selectedDate && selectedTime && itemDescription && declaredValue && itemImg && selectedTruck)
      return { selectedDate, selectedTime, itemDescription, declaredValue, itemImg, selectedTruck }
    DropDownHolder.alert('warn', t('please_fill_all_details'))
    showMissing()
    return undefined
  }

  /** A slot that has passed while the customer hesitated is given up, and he hears why. */
  const dateTimeValidation = ({ selectedDate, selectedTime }: FilledInfo) => {
    if (isSlotOpen(selectedDate, selectedTime, new Date())) return true
    saveShipmentInfo('selectedDate', null)
    setDates(offeredDays(new Date()))
    DropDownHolder.alert('warn', t('Sorry_Selected_slot_is_not_Available'), t('Please_select_new_slot_and_continue'))
    showMissing()
    return false
  }

  return {
    /** What scrolls. */
    page,
    info,
    dates,
    isMissing: (field: keyof ShipmentInfo) => isChecked && !info[field],
    saveShipmentInfo,
    detailsValidation,
    dateTimeValidation,
  }
}
