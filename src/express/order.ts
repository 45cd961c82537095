import { codeOf, geoPoint, type StcPayDetails } from '#/booking/placement/order'
import { pickupTimeOf } from '#/booking/timeSlots'
import type { BoxCount, LocationEntry, PriceDetails, ShipmentInfo } from '#/core/records'
import type { ExpressDraft } from '#/express/draft'
import { type PaymentChoice, paymentModeList } from '#/payments/rules'
import type { CityRegions } from '#/places/geocoder'
import type { FileToSend } from '#/platform/types'

/** The requests that price a shipment and place it. */

export type FilledInfo = { [Answer in keyof ShipmentInfo]-?: NonNullable<ShipmentInfo[Answer]> }

export type PacketPriceRequest = {
  userID: string
  size: BoxCount[]
  typeOfTruck: string
  valueOfGoods: string
  listOfCities: CityRegions[]
  listOfCountries: string[]
}

/** The distance in whole kilometres and the driving time in minutes, as far as they are known. */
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
  /** The position of the customer's phone. */
  place?: LocationEntry
}

/** The order as it is sent with an Apple Pay token. What is not known is null. */
function applePayRecord({ draft, info, price, route, choice, userID, place }: Shipment) {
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

const imageOf = ({ itemImg: { path, type } }: FilledInfo): FileToSend => ({ uri: path, type, name: 'packetImg.png' })

/** The same order as a form, for all other ways to pay. Only a card, or the wallet alone, comes with a `cvv`. */
export function placePacketForm(shipment: Shipment, stcPayDetails?: StcPayDetails) {
  const { userID, lat, long, userCity, userAddress, invoiceDetails, paymentMode, ...shipped } = applePayRecord(shipment)
  const { info, price, choice } = shipment
  const cvv = codeOf(choice)
  return withoutNulls({
    userID,
    lat,
    long,
    userCity,
    userAddress,
    ...shipped,
    image: imageOf(info),
    invoiceDetails,
    paymentMode,
    priceToken: price.priceToken,
    ...(cvv !== undefined && { cvv }),
    ...(stcPayDetails && { stcPayDetails }),
  })
}

/** A form leaves out missing values, but the service expects them as the text "null". */
const withoutNulls = <Form extends object>(form: Form) =>
  Object.fromEntries(Object.entries(form).map(([name, value]) => [name, value ?? 'null'])) as {
    [Name in keyof Form]: null extends Form[Name] ? Exclude<Form[Name], null> | 'null' : Form[Name]
  }

export const applePayForm = (shipment: Shipment, token: object, balance: number) => ({
  token,
  placeOrderDetails: applePayRecord(shipment),
  amount: shipment.price.totalPrice,
  walletAmount: String(balance),
  wallet: shipment.choice.isWallet ? ('yes' as const) : ('no' as const),
  image: imageOf(shipment.info),
})
