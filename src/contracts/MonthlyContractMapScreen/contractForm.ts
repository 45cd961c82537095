import { type BookingForm, emptyForm } from '#/booking/choices/bookingForm'
import type { ContractDraft } from '#/contracts/draft'
import type { LocationEntry } from '#/core/records'
import { t } from '#/core/translations'

/** What the customer has chosen for a contract so far; the address is kept apart. */
export type ContractForm = BookingForm & {
  finalSelectedWithinCity: boolean | null
  selectedContractDate: Date | null
  /** Months. */
  selectedContractTenure: number | null
}

export const emptyContract: ContractForm = {
  ...emptyForm,
  finalSelectedWithinCity: null,
  selectedContractDate: null,
  selectedContractTenure: null,
}

export type MissingChoice = 'address' | 'useArea' | 'truckSize' | 'truckType' | 'load' | 'dates'

/** What can be priced, or the first choice that it still lacks. */
export function completeContract(
  form: ContractForm,
  pickupLoc: LocationEntry | undefined,
): ContractDraft | MissingChoice {
  const { finalSelectedWithinCity: withinCity, selectedTruckSize, selectedTruckType, selectedLoad } = form
  const { selectedContractDate, selectedContractTenure, otherLoadType, truckCount } = form
  if (!pickupLoc?.city || !pickupLoc.address) return 'address'
  if (withinCity === null) return 'useArea'
  if (!selectedTruckSize) return 'truckSize'
  if (!selectedTruckType) return 'truckType'
  if (!selectedLoad) return 'load'
  if (!selectedContractDate || !selectedContractTenure) return 'dates'
  const truck = { selectedTruckSize, selectedTruckType, truckCount, selectedLoad, otherLoadType }
  return { pickupLoc, withinCity, ...truck, selectedContractDate, selectedContractTenure }
}

export const areaText = (isWithinCity: boolean) => t(isWithinCity ? 'Within_the_city' : 'Within_city_OutSide_City')
