import type { LoadType, LocalizedName, TruckSize, TruckType } from '#/core/records'

/** The customer's choices for a package of trips, handed from the form to the payment screen. */
export type PackageDraft = {
  selectedCity: LocalizedName
  selectedTruckSize: TruckSize
  selectedTruckType: TruckType
  selectedLoad: LoadType
  otherLoadType: string | null
  /** The text of the field. */
  tripsPerMonth: string
  selectedTripDate: Date
}
