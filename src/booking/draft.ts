import type {
  LabourOption,
  LoadType,
  LocationEntry,
  PartialOrder,
  PickupTime,
  SelectedTruckSize,
  SentTruckType,
  TruckSize,
  TruckType,
} from '#/core/records'
import type { AddressComponent } from '#/places/geocoder'
import type { Position, Region } from '#/platform/types'

/** The chosen truck size, as the booking carries it. */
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
export type SelectedTruckType = SentTruckType & Partial<TruckType>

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

/** The draft with its one or two drop points. */
export type RoutedDraft = BookingDraft & {
  dropLoc: LocationEntry[]
  refDropLoc: AddressComponent[][]
  totalListOfCountries: string[]
}

export const spanOfStreet = { latitudeDelta: 0.0019, longitudeDelta: 0.0014 }

/** The customer goes on where the partner stopped. */
export function draftFromPartialOrder(order: PartialOrder): BookingDraft {
  const pickupLoc = order.pickupLocation[0] as LocationEntry
  return {
    pickupLoc,
    selectedTruckSize: order.truckSize,
    selectedTruckType: order.truckType,
    truckCount: order.trucksCount,
    pickupObj: order.pickupTime,
    selectedLoad: typeof order.typeOfLoad === 'string' ? loadNamed(order.typeOfLoad) : order.typeOfLoad,
    region: { latitude: pickupLoc.lat, longitude: pickupLoc.long, ...spanOfStreet },
    userLocation: order.location[0] ?? null,
    refferencePickupLoc: order.refPickupLoc,
    otherLoadType: order.exactLoadType ?? null,
    loadQuantity: order.loadQuanitity || null,
    valueOfGoods: order.valueOfGoods || '0',
    selectedHelper: order.selectedHelper,
    orderID: order.orderID,
    userID: order.userID,
    actualCustomerMobileNumber: order.actualCustomerMobileNumber,
    actualCustomerName: order.actualCustomerName,
    actualCustomerEmail: order.actualCustomerEmail,
  }
}

const loadNamed = (name: string): LoadType => ({
  label: name,
  nameen: name,
  nameara: name,
  nameurd: name,
  packetPrice: 0,
})

/** Loads that ask what they are. */
export const isOtherLoad = (load: Pick<LoadType, 'nameen'> | null | undefined) => /other/i.test(load?.nameen ?? '')
