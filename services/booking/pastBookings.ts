import { geoPoint } from '#/booking/placement/order'
import type { PastBooking } from '#/booking/repeat/order'
import type { LocationEntry } from '#/core/records'
import { getRefKeys } from '#/places/geocoder'
import type { Books } from '../books'
import { distanceMatrix } from '../map/directions'
import { geocode } from '../map/geocode'
import { type Order, ordersOf, truckNamesOf, truckTypeOf } from '../orders/orderBook'
import { truckSizes } from './catalogue'

/** The bookings that a customer can repeat: the latest one for each route and truck. Named ones come first. */
export function pastBookingsOf(books: Books, userID: string): PastBooking[] {
  const kinds = new Map<string, Order[]>()
  const newestFirst = ordersOf(books, userID).sort((one, other) => other.date.localeCompare(one.date))
  for (const order of newestFirst) {
    // Shipments and trips of a package cannot be repeated: they are booked on other screens.
    if (order.type === 'packet' || order.tripID) continue
    const route = [...order.pickupLocation, ...order.targetLocation].map(({ address }) => address)
    const kind = JSON.stringify([order.truckSize, order.truckType, route])
    kinds.set(kind, [...(kinds.get(kind) ?? []), order])
  }
  return [...kinds.values()]
    .map((orders) => bookingOf(orders[0] as Order, orders.map(({ names }) => names[userID]).find(Boolean)))
    .sort((one, other) => Number(!!other.orderName) - Number(!!one.orderName))
}

function bookingOf(order: Order, orderName: string | undefined): PastBooking {
  const { orderID, date, logo, truckSize, truckType, exactLoadType, distance, pickupLocation, targetLocation } = order
  const { typeOfLoad, location = [] } = order
  const { truckTypeAr, truckTypeUrdu } = truckNamesOf(order)
  const type = truckTypeOf(order)
  const [pickup, ...drops] = [...pickupLocation, ...targetLocation] as [LocationEntry, ...LocationEntry[]]
  const [first, second] = drops.map(geoPoint)
  return {
    orderID,
    orderName,
    date,
    logo,
    truckSize,
    truckType,
    truckTypear: truckTypeAr,
    truckTypeurdu: truckTypeUrdu,
    truckSizeID: truckSizes().find(({ name }) => name === truckSize)?.id ?? '',
    maxLoad: type?.maximumLoad ?? '',
    truckSizeInQty: type?.size ?? '',
    typeOfLoad: typeof typeOfLoad === 'string' ? typeOfLoad : typeOfLoad.nameen,
    exactLoadType,
    distance,
    listOfCities: [pickup, ...drops].map(({ lat, long }) => ({
      regions: getRefKeys(geocode({ latlng: `${lat},${long}` }).results[0]?.address_components ?? []),
    })),
    listOfMinutes: drops.map((drop, index) =>
      minutesBetween(index === 0 ? pickup : (drops[index - 1] as LocationEntry), drop),
    ),
    location: location.length > 0 ? location : [{ latitude: pickup.lat, longitude: pickup.long }],
    pickupLocation,
    targetLocation,
    pickupPoints: geoPoint(pickup),
    deliveryPoints1: first as NonNullable<typeof first>,
    deliveryPoints2: second,
  }
}

function minutesBetween(from: LocationEntry, to: LocationEntry) {
  const [leg] = distanceMatrix({
    origins: `${from.lat},${from.long}`,
    destinations: `${to.lat},${to.long}`,
  }).rows[0].elements
  return Math.round((leg?.duration?.value ?? 0) / 60)
}
