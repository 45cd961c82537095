import { type CityRegions, type GeoPoint, geoPoint, type StcPayDetails } from '#/booking/placement/order'
import { pickupTimeOf } from '#/booking/timeSlots'
import type { FileToSend } from '#/core/client'
import type { BoxCount, BoxSize, LocationEntry, ShipmentInfo } from '#/core/records'
import type { ExpressDraft } from '#/express/draft'
import { isCard, type PaymentChoice, paymentModeList } from '#/payments/rules'

/** What the order service is asked for the price of a shipment, and what it is told when it is placed. */

export type FilledInfo = { [Answer in keyof ShipmentInfo]-?: NonNullable<ShipmentInfo[Answer]> }

export type PacketPriceRequest = {
  userID: string
  size: BoxCount[]
  typeOfTruck: string
  valueOfGoods: string
  listOfCities: CityRegions[]
  listOfCountries: string[]
}

/** In riyals. */
export type PriceDetails = {
  eachSizeParams: { [Size in BoxSize]?: { quantity: number } }
  basePrice: number
  commissionOnPackets: number
  insuranceAmount: number
  discountOnPackets: number
  /** Percent. */
  vat: number
  vatAmount: number
  /** To pay. */
  totalPrice: number
  /** Goes back unchanged with the order. */
  priceToken: string
  paymentMode?: string[]
}

/** The way as far as it is known: whole kilometres, and the minutes of its one leg. */
export type ShipmentRoute = { distance: number | null; listOfMinutes: number[] }

const countriesOf = ({ pickUpDetails, dropDetails }: ExpressDraft) => [
  ...pickUpDetails.listOfCountries,
  ...dropDetails.listOfCountries,
]

export const packetPriceRequest = (draft: ExpressDraft, info: FilledInfo, userID: string): PacketPriceRequest => ({
  userID,
  size: draft.selectedPackets,
  typeOfTruck: info.selectedTruck,
  valueOfGoods: info.declaredValue,
  listOfCities: [{ regions: draft.pickUpDetails.listOfCities }, { regions: draft.dropDetails.listOfCities }],
  listOfCountries: countriesOf(draft),
})

export type Shipment = {
  draft: ExpressDraft
  info: FilledInfo
  price: PriceDetails
  route: ShipmentRoute
  choice: PaymentChoice
  userID: string
  /** Where the customer's phone is. */
  place?: LocationEntry
}

/** The shipment as it travels with an Apple Pay token: one record, in which nothing known is null. */
export function applePayRecord({ draft, info, price, route, choice, userID, place }: Shipment) {
  const { selectedPackets, pickUpDetails: from, dropDetails: to } = draft
  const paymentMode = paymentModeList(choice)
  return {
    userID,
    size: selectedPackets,
    fromCity: from.city.eng,
    fromLocation: [from.selectedLocation],
    toCity: to.city.eng,
    toLocation: [to.selectedLocation],
    responsiblePersonName: to.name ?? null,
    responsiblePersonMobileNumber: to.mobileNumber ?? null,
    pickupDate: pickupTimeOf(info.selectedDate, info.selectedTime),
    pickupTimeSlot: info.selectedTime,
    description: info.itemDescription,
    loadValue: info.declaredValue,
    typeOfTruck: info.selectedTruck,
    listOfCountries: countriesOf(draft),
    lat: place?.lat ?? null,
    long: place?.long ?? null,
    userCity: place?.city ?? null,
    userAddress: place?.address ?? null,
    pickupPoints: geoPoint(from.selectedLocation),
    deliveryPoints1: geoPoint(to.selectedLocation),
    price: price.totalPrice,
    insuranceAmount: price.insuranceAmount,
    distance: route.distance,
    listOfMinutes: route.listOfMinutes,
    invoiceDetails: { ...price, paymentMode },
    paymentMode,
  }
}
