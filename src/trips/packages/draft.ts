import type { LoadType, LocalizedName, TruckSize, TruckType } from '#/core/records'

/** What a customer chose for a trip package, on its way from the form to the payment. */
export type PackageDraft = {
  selectedCity: LocalizedName
  selectedTruckSize: TruckSize
  selectedTruckType: TruckType
  selectedLoad: LoadType
  otherLoadType: string | null
  /** As typed. */
  tripsPerMonth: string
  selectedTripDate: Date
}
