import { type BookingForm, emptyForm } from '#/booking/choices/bookingForm'
import { type RoutedDraft, selectedTruckSizeOf } from '#/booking/draft'
import { geoPoint, listOfCities, type Route } from '#/booking/placement/order'
import type { LocalizedName, LocationEntry, MonthlyTripPackage } from '#/core/records'
import { isCity } from '#/places/cities'

/** One trip of a package: what the form begins with, and what the order service gets. */

export const formOfPackage = (bought: MonthlyTripPackage): BookingForm => ({
  ...emptyForm,
  selectedTruckSize: selectedTruckSizeOf(bought.selectedTruckSize),
  selectedTruckType: bought.selectedTruckType,
  selectedLoad: bought.selectedLoad,
  loadQuantity: Number(bought.loadQuanitity) > 0 ? String(bought.loadQuanitity) : null,
})

/** Whether a pick-up lies in the city of a package, which is one of those that are served. */
export const isInCity = (cities: LocalizedName[], city: string, pickupCity = '') =>
  cities.some((served) => isCity(served, city) && isCity(served, pickupCity))

/** A trip has been paid with its package: neither a price nor a payment goes along. */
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

/** The service's answer to a placed trip ends with the order's id. */
export const orderIdOf = (answer: string) => answer.slice(-8)
