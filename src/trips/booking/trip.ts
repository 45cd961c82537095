import { type BookingForm, emptyForm } from '#/booking/choices/bookingForm'
import { type RoutedDraft, selectedTruckSizeOf } from '#/booking/draft'
import { geoPoint, listOfCities, type Route } from '#/booking/placement/order'
import type { LocalizedName, LocationEntry, MonthlyTripPackage } from '#/core/records'
import { cityAround, cityNamed } from '#/places/cities'
import type { FoundPlace } from '#/places/geocoder'

/** One trip of a package: the form that it starts with, and the order that is sent. */

export const formOfPackage = (bought: MonthlyTripPackage): BookingForm => ({
  ...emptyForm,
  selectedTruckSize: selectedTruckSizeOf(bought.selectedTruckSize),
  selectedTruckType: bought.selectedTruckType,
  selectedLoad: bought.selectedLoad,
  loadQuantity: Number(bought.loadQuanitity) > 0 ? String(bought.loadQuanitity) : null,
})

/** Whether the pick-up point lies in the package's city, and the service still offers that city. */
export async function isInCity(cities: LocalizedName[], city: string, pickup: FoundPlace) {
  const served = cityNamed(cities, city)
  return served !== undefined && (await cityAround([served], pickup)) !== undefined
}

/** The order for a trip. It carries no price and no payment, since the package is already paid. */
export const tripOrderBody = (
  draft: RoutedDraft,
  { tripID, city }: Pick<MonthlyTripPackage, 'tripID' | 'city'>,
  { distance, minutes }: Route,
  userID: string | null,
) => ({
  userID,
  tripID,
  truckSize: draft.selectedTruckSize.eng,
  truckType: draft.selectedTruckType.name,
  cityName: city,
  trucksCount: draft.truckCount,
  loadType: draft.selectedLoad.nameen,
  exactLoadType: '',
  distance,
  maxLoad: draft.selectedTruckType.maximumLoad,
  truckSizeInQty: draft.selectedTruckType.size,
  pickupDate: draft.pickupObj,
  lat: draft.userLocation?.latitude ?? null,
  long: draft.userLocation?.longitude ?? null,
  userCity: draft.userCity,
  userAddress: draft.userAddress,
  pickupLocation: [draft.pickupLoc],
  pickupPoints: geoPoint(draft.pickupLoc),
  targetLocation: draft.dropLoc,
  listOfCities: listOfCities(draft),
  listOfMinutes: minutes,
  truckSizeID: draft.selectedTruckSize.id,
  valueOfGoods: draft.valueOfGoods,
  source: 'mobile' as const,
  logo: draft.selectedTruckType.imagePaths.logo,
  deliveryPoints1: geoPoint(draft.dropLoc[0] as LocationEntry),
})

/** Reads the id of the new order, which ends the service's answer. */
export const orderIdOf = (answer: string) => answer.slice(-8)
