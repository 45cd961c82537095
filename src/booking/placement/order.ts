import { isOtherLoad } from '#/booking/choices/loads'
import type { Helper } from '#/booking/choices/workers'
import type { RoutedDraft } from '#/booking/draft'
import type { LocationEntry, PickupTime } from '#/core/records'
import { isCard, type PaymentChoice, paymentModeList } from '#/payments/rules'
import { type AddressComponent, type CityRegions, getRefKeys } from '#/places/geocoder'

/** The bodies of the requests that price an order and place it. */

export type GeoPoint = { type: 'Point'; coordinates: [long: number, lat: number] }

export type PriceRequest = {
  userID?: string
  truckSize: string
  truckType: string
  trucksCount: number
  distance: number
  paymentMode: string[]
  typeOfLoad: string
  listOfCities: CityRegions[]
  listOfMinutes: number[]
  valueOfGoods: string
  listOfCountries?: string[]
  loadQuanitity: string
  labourPriceOptionID?: string | null
  labourPrice?: number | null
  fromWhichApplication: 'UserMobileApp'
}

export type InvoiceDetails = {
  /** VAT included. */
  totalPrice: number
  calculatedVatAmount: number
  /** In percent. */
  vat: number
  /** The price of the trucks with their workers. */
  userPrice: number
  trucksCount: number
  discount?: number
  insuranceAmount?: number
  /** Sent back unchanged with the order. */
  priceToken: string
  paymentMode?: string[]
}

/** The length of a route in whole kilometres, and the driving time of each leg in minutes. */
export type Route = { distance: number; minutes: number[] }

/** The names of the city and the regions of each stop, starting with the pick-up. */
export const listOfCities = ({ refPickupLoc = [], refferencePickupLoc, refDropLoc }: RoutedDraft): CityRegions[] => [
  { regions: refferencePickupLoc ?? getRefKeys(refPickupLoc) },
  ...refDropLoc.map((components: AddressComponent[]) => ({ regions: getRefKeys(components) })),
]

export const priceRequest = (
  draft: RoutedDraft,
  route: Route,
  { userID, helper }: { userID?: string; helper?: Helper },
): PriceRequest => ({
  userID,
  truckSize: draft.selectedTruckSize.eng,
  truckType: draft.selectedTruckType.name,
  trucksCount: draft.truckCount,
  distance: route.distance,
  paymentMode: ['cash'],
  typeOfLoad: draft.selectedLoad.nameen,
  listOfCities: listOfCities(draft),
  listOfMinutes: route.minutes,
  valueOfGoods: draft.valueOfGoods,
  listOfCountries: draft.totalListOfCountries,
  loadQuanitity: draft.loadQuantity || '0',
  labourPriceOptionID: helper?.laborID,
  labourPrice: helper?.price,
  fromWhichApplication: 'UserMobileApp',
})

export type StcPayDetails = {
  wallet: string
  amount: number
  mobileNumber: string
  otp: string
  stcPayPmtReference: string
  otpReference: string
}

export type PlaceOrderBody = {
  userID: string
  pickupDate: PickupTime
  lat: number | null
  long: number | null
  userCity?: string | null
  userAddress?: string | null
  pickupLocation: LocationEntry[]
  pickupPoints: GeoPoint
  targetLocation: LocationEntry[]
  distance: number
  truckSize: string
  truckType: string
  maxLoad: string
  truckSizeInQty: string
  trucksCount: number
  typeOfLoad: string
  price: number
  paymentMode: string[]
  logo: string
  invoiceDetails: InvoiceDetails
  listOfCities: CityRegions[]
  listOfMinutes: number[]
  truckSizeID: string | number
  valueOfGoods: string
  insuranceAmount?: number
  version?: 'V2'
  priceToken: string
  orderPlacedBy?: 'UserMobileApp'
  deliveryPoints1: GeoPoint
  deliveryPoints2?: GeoPoint
  cvv?: string | null
  stcPayDetails?: StcPayDetails
  exactLoadType?: string | null
  actualCustomerMobileNumber?: string | null
  actualCustomerName?: string | null
  actualCustomerEmail?: string | null
  actualOrderID?: string
  actualCustomerUserID?: string
}

export type Placement = {
  draft: RoutedDraft
  route: Route
  invoice: InvoiceDetails
  choice: PaymentChoice
  /** The signed-in customer. */
  userID: string
  /** The customer's position, if the order was prepared by a partner. */
  customerPlace?: LocationEntry
  stcPayDetails?: StcPayDetails
}

export const geoPoint = ({ lat, long }: LocationEntry): GeoPoint => ({ type: 'Point', coordinates: [long, lat] })

/** The part of an order that is the same for all ways to pay. */
function orderOf({ draft, route, invoice, choice, userID }: Placement) {
  const paymentMode = paymentModeList(choice)
  const [first, second] = draft.dropLoc.map(geoPoint)
  return {
    userID: draft.userID ?? userID,
    pickupDate: draft.pickupObj,
    lat: draft.userLocation?.latitude ?? null,
    long: draft.userLocation?.longitude ?? null,
    userCity: draft.userCity ?? null,
    userAddress: draft.userAddress ?? null,
    pickupLocation: [draft.pickupLoc],
    pickupPoints: geoPoint(draft.pickupLoc),
    targetLocation: draft.dropLoc,
    distance: route.distance,
    truckSize: draft.selectedTruckSize.eng,
    truckType: draft.selectedTruckType.name,
    maxLoad: draft.selectedTruckType.maximumLoad,
    truckSizeInQty: draft.selectedTruckType.size,
    trucksCount: draft.truckCount,
    typeOfLoad: draft.selectedLoad.nameen,
    price: invoice.totalPrice,
    paymentMode,
    logo: draft.selectedTruckType.imagePaths.logo,
    invoiceDetails: { ...invoice, paymentMode },
    listOfCities: listOfCities(draft),
    listOfMinutes: route.minutes,
    truckSizeID: draft.selectedTruckSize.id,
    valueOfGoods: draft.valueOfGoods,
    insuranceAmount: invoice.insuranceAmount,
    priceToken: invoice.priceToken,
    deliveryPoints1: first as GeoPoint,
    deliveryPoints2: second,
    exactLoadType: isOtherLoad(draft.selectedLoad) ? draft.otherLoadType : undefined,
    actualCustomerMobileNumber: draft.actualCustomerMobileNumber,
    actualCustomerName: draft.actualCustomerName,
    actualCustomerEmail: draft.actualCustomerEmail,
    actualOrderID: draft.orderID,
    actualCustomerUserID: draft.userID && userID,
  } satisfies PlaceOrderBody
}

/** The code of the card. A payment without a card has none. */
export const codeOf = ({ mode, cvv }: PaymentChoice) => (mode === null || isCard(mode) ? cvv : undefined)

export function placeOrderBody(placement: Placement): PlaceOrderBody {
  const { draft, choice, customerPlace, stcPayDetails } = placement
  return {
    ...orderOf(placement),
    ...(draft.orderID && {
      lat: customerPlace?.lat ?? null,
      long: customerPlace?.long ?? null,
      userCity: customerPlace?.city ?? null,
      userAddress: customerPlace?.address ?? null,
    }),
    version: 'V2',
    orderPlacedBy: 'UserMobileApp',
    cvv: codeOf(choice),
    stcPayDetails,
  }
}

export const applePayBody = (placement: Placement, token: unknown, balance: number) =>
  applePayOrder(orderOf(placement), { token, choice: placement.choice, balance })

type ApplePaid = { token: unknown; choice: PaymentChoice; balance: number }

export const applePayOrder = (placeOrderDetails: PlaceOrderBody, { token, choice, balance }: ApplePaid) => ({
  token,
  placeOrderDetails,
  amount: placeOrderDetails.price,
  walletAmount: String(balance),
  wallet: choice.isWallet ? ('yes' as const) : ('no' as const),
})
