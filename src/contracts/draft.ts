import type { LoadType, LocationEntry, SelectedTruckSize, TruckType } from '#/core/records'

/** The customer's choices for a monthly contract, handed from the form to the payment screen. */
export type ContractDraft = {
  pickupLoc: LocationEntry
  withinCity: boolean
  selectedTruckSize: SelectedTruckSize
  selectedTruckType: TruckType
  selectedLoad: LoadType
  otherLoadType: string | null
  truckCount: number
  selectedContractDate: Date
  /** In months. */
  selectedContractTenure: number
}
