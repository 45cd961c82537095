import { useRef, useState } from 'react'
import type { ScrollView } from 'react-native'
import { DropDownHolder } from '#/core/DropDownHolder'
import type { ShipmentInfo } from '#/core/records'
import { dispatch, getState, shipmentInfoAction, useStore } from '#/core/store'
import { t } from '#/core/translations'
import type { FilledInfo } from '#/express/order'
import { isSlotOpen, offeredDays, withAnswer } from '#/express/shipmentInfo'

const nothing: ShipmentInfo = {}

/** The customer's answers about a shipment. The store keeps them, so that they are still there after a way back. */
export function useShipmentInfo() {
  const info = useStore((state) => state.shipmentInfo) ?? nothing
  const [dates, setDates] = useState(() => offeredDays(new Date()))
  /** Whether the customer has tried to go on. Missing answers are marked from then on. */
  const [isChecked, setIsChecked] = useState(false)
  const page = useRef<ScrollView>(null)

  /** Scrolls to the first missing answer, which may be out of sight on a low phone. */
  const showMissing = () => {
    const { selectedDate, selectedTime, itemDescription, declaredValue } = getState().shipmentInfo ?? nothing
    if (selectedDate && selectedTime && itemDescription && declaredValue) page.current?.scrollToEnd()
    else page.current?.scrollTo({ y: 0 })
  }

  const saveShipmentInfo = <Field extends keyof ShipmentInfo>(field: Field, answer: ShipmentInfo[Field]) =>
    dispatch(shipmentInfoAction(withAnswer(getState().shipmentInfo, field, answer)))

  /** Returns the answers. If one is missing, warns the customer and returns nothing. */
  const detailsValidation = (): FilledInfo | undefined => {
    setIsChecked(true)
    const { selectedDate, selectedTime, itemDescription, declaredValue, itemImg, selectedTruck } = info
    if (selectedDate && selectedTime && itemDescription && declaredValue && itemImg && selectedTruck)
      return { selectedDate, selectedTime, itemDescription, declaredValue, itemImg, selectedTruck }
    DropDownHolder.alert('warn', t('please_fill_all_details'))
    showMissing()
    return undefined
  }

  /** Whether the chosen pick-up time is still available. If it has passed, clears it and tells the customer. */
  const keepOpenSlot = ({ selectedDate, selectedTime }: FilledInfo) => {
    if (isSlotOpen(selectedDate, selectedTime, new Date())) return true
    saveShipmentInfo('selectedDate', null)
    setDates(offeredDays(new Date()))
    DropDownHolder.alert('warn', t('Sorry_Selected_slot_is_not_Available'), t('Please_select_new_slot_and_continue'))
    showMissing()
    return false
  }

  return {
    /** The page that scrolls. */
    page,
    info,
    dates,
    isMissing: (field: keyof ShipmentInfo) => isChecked && !info[field],
    saveShipmentInfo,
    detailsValidation,
    keepOpenSlot,
  }
}
