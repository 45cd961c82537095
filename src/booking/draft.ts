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

/** What a partial order keeps of a truck type; a catalogue's type has all of it and the rules for its times. */
type SelectedTruckType = SentTruckType & Partial<TruckType>

/** A booking on its way from screen to screen. */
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
  /** The geocoder's components of the pick-up point; a partial order brings the names of its regions instead. */
  refPickupLoc?: AddressComponent[]
  refferencePickupLoc?: string[]
  listOfCountries?: string[]
  otherLoadType: string | null
  loadQuantity: string | null
  valueOfGoods: string
  selectedHelper?: LabourOption | null

  /** Set when the booking completes a partner's partial order. */
  orderID?: string
  userID?: string
  actualCustomerMobileNumber?: string
  actualCustomerName?: string
  actualCustomerEmail?: string
}

/** The draft with its drop points. */
export type RoutedDraft = BookingDraft & DropPoints
