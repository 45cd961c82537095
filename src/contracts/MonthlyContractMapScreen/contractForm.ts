import { type BookingForm, emptyForm } from '#/booking/choices/bookingForm'
import type { ContractDraft } from '#/contracts/draft'
import type { LocationEntry } from '#/core/records'
import { t } from '#/core/translations'

/** The customer's choices for a contract, except for its address. */
export type ContractForm = BookingForm & {
  finalSelectedWithinCity: boolean | null
  selectedContractDate: Date | null
  /** In months. */
  selectedContractTenure: number | null
}

export const emptyContract: ContractForm = {
  ...emptyForm,
  finalSelectedWithinCity: null,
  selectedContractDate: null,
  selectedContractTenure: null,
}

export type MissingChoice = 'address' | 'useArea' | 'truckSize' | 'truckType' | 'load' | 'dates'

/** Returns the draft that can be priced, or the first choice that is missing. */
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
