import { isOtherLoad } from '#/booking/choices/loads'
import type { BookingDraft } from '#/booking/draft'
import { type GeoPoint, geoPoint } from '#/booking/placement/order'
import type {
  LabourOption,
  LoadType,
  LocationEntry,
  PartialOrder,
  PickupTime,
  SelectedTruckSize,
  SentTruckType,
} from '#/core/records'
import { type AddressComponent, getRefKeys } from '#/places/geocoder'
import { positionOf, regionAt } from '#/places/points'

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

/**
 * The order that a partner prepares for a customer. It has no drop points, no price and no payment yet. Unlike a placed
 * order it carries the whole records of its truck and its load.
 */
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
    pickupPoints: geoPoint(pickupLoc),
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

/** Turns an order that a partner has prepared into a booking that the customer can complete. */
export function draftFromPartialOrder(order: PartialOrder): BookingDraft {
  const pickupLoc = order.pickupLocation[0] as LocationEntry
  return {
    pickupLoc,
    selectedTruckSize: order.truckSize,
    selectedTruckType: order.truckType,
    truckCount: order.trucksCount,
    pickupObj: order.pickupTime,
    selectedLoad: typeof order.typeOfLoad === 'string' ? loadNamed(order.typeOfLoad) : order.typeOfLoad,
    region: regionAt(positionOf(pickupLoc)),
    userLocation: order.location?.[0] ?? null,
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
