import { type BookingDraft, isOtherLoad } from '#/booking/draft'
import type { GeoPoint } from '#/booking/placement/order'
import type {
  LabourOption,
  LoadType,
  LocationEntry,
  PickupTime,
  SelectedTruckSize,
  SentTruckType,
} from '#/core/records'
import { type AddressComponent, getRefKeys } from '#/places/geocoder'

export type PartialOrderRequest = {
  userID: string
  pickupDate: PickupTime
  lat: number | null
  long: number | null
  pickupLocation: LocationEntry[]
  pickupPoints: GeoPoint
  truckSize: SelectedTruckSize
  truckType: SentTruckType
  maxLoad: string
  truckSizeInQty: string
  trucksCount: number
  typeOfLoad: LoadType
  logo: string
  truckSizeID: string | number
  valueOfGoods: string
  actualCustomerMobileNumber: string
  refPickupLoc: string[]
  listOfCountries?: string[]
  loadQuanitity: string
  selectedHelper?: LabourOption
  exactLoadType?: string
}

/** A partner's booking without drop points, price and payment. Unlike a placed order it names truck and load by their whole records. */
export function partialOrderBody(
  draft: BookingDraft,
  partner: { userID: string; actualCustomerMobileNumber: string },
): PartialOrderRequest {
  const { pickupLoc, selectedTruckSize, selectedTruckType, selectedLoad, selectedHelper } = draft
  const { name, namear, nameurdu, label, imagePaths, maximumLoad, size } = selectedTruckType
  return {
    userID: partner.userID,
    pickupDate: draft.pickupObj,
    lat: draft.userLocation?.latitude ?? null,
    long: draft.userLocation?.longitude ?? null,
    pickupLocation: [pickupLoc],
    pickupPoints: { type: 'Point', coordinates: [pickupLoc.long, pickupLoc.lat] },
    truckSize: selectedTruckSize,
    truckType: { name, namear, nameurdu, label, imagePaths, maximumLoad, size },
    maxLoad: maximumLoad,
    truckSizeInQty: size,
    trucksCount: draft.truckCount,
    typeOfLoad: selectedLoad,
    logo: imagePaths.logo,
    truckSizeID: selectedTruckSize.id,
    valueOfGoods: draft.valueOfGoods,
    actualCustomerMobileNumber: partner.actualCustomerMobileNumber,
    refPickupLoc: getRefKeys(draft.refPickupLoc as AddressComponent[]),
    listOfCountries: draft.listOfCountries,
    loadQuanitity: draft.loadQuantity || '0',
    ...(selectedHelper && { selectedHelper }),
    ...(isOtherLoad(selectedLoad) && draft.otherLoadType && { exactLoadType: draft.otherLoadType }),
  }
}
