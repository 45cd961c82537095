import type { LoadType, LocationEntry, SelectedTruckSize, TruckType } from '#/core/records'

/** What a customer chose for a monthly contract, on its way from the form to the payment. */
export type ContractDraft = {
  pickupLoc: LocationEntry
  withinCity: boolean
  selectedTruckSize: SelectedTruckSize
  selectedTruckType: TruckType
  selectedLoad: LoadType
  otherLoadType: string | null
  truckCount: number
  selectedContractDate: Date
  /** Months. */
  selectedContractTenure: number
}
