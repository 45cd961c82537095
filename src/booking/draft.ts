import type {
  LabourOption,
  LoadType,
  LocationEntry,
  PickupTime,
  SelectedTruckSize,
  SentTruckType,
  TruckSize,
  TruckType,
} from '#/core/records'
import type { AddressComponent } from '#/places/geocoder'
import type { DropPoints } from '#/places/useDropPoints'
import type { Position, Region } from '#/platform/types'

export const selectedTruckSizeOf = ({
  name,
  namear,
  nameurdu,
  imagePaths,
  label,
  id,
}: TruckSize): SelectedTruckSize => ({
  eng: name,
  ar: namear,
  urdu: nameurdu,
  imagePaths,
  label,
  id,
})

/** The truck type of a booking. If a partner has prepared the order, it lacks the rules for pick-up times. */
type SelectedTruckType = SentTruckType & Partial<TruckType>

/** The customer's choices for an order, handed from screen to screen. */
export type BookingDraft = {
  pickupLoc: LocationEntry
  selectedTruckSize: SelectedTruckSize
  selectedTruckType: SelectedTruckType
  truckCount: number
  pickupObj: PickupTime
  selectedLoad: LoadType
  region: Region
  userLocation: Position | null
  userCity?: string | null
  userAddress?: string | null
  /**
   * The geocoder's components of the pick-up point. If a partner has prepared the order, it has the names of the
   * regions instead.
   */
  refPickupLoc?: AddressComponent[]
  refferencePickupLoc?: string[]
  listOfCountries?: string[]
  otherLoadType: string | null
  loadQuantity: string | null
  valueOfGoods: string
  selectedHelper?: LabourOption | null

  /** Set when the customer completes an order that a partner has prepared. */
  orderID?: string
  userID?: string
  actualCustomerMobileNumber?: string
  actualCustomerName?: string
  actualCustomerEmail?: string
}

/** The draft with its drop points. */
export type RoutedDraft = BookingDraft & DropPoints
