import type { BookingForm } from '#/booking/choices/bookingForm'
import { isOtherLoad } from '#/booking/choices/loads'
import type { Helper } from '#/booking/choices/workers'
import {
  codeOf,
  type GeoPoint,
  type InvoiceDetails,
  type PlaceOrderBody,
  type PriceRequest,
} from '#/booking/placement/order'
import type { LoadType, OrderRecord } from '#/core/records'
import { type PaymentChoice, paymentModeList } from '#/payments/rules'
import type { CityRegions } from '#/places/geocoder'

/** A past booking. The order service gets most of these fields back unchanged. */
export type PastBooking = Pick<
  OrderRecord,
  | 'orderID'
  | 'orderName'
  | 'date'
  | 'logo'
  | 'truckSize'
  | 'truckType'
  | 'exactLoadType'
  | 'pickupLocation'
  | 'targetLocation'
> & {
  truckTypear?: string
  truckTypeurdu?: string
  truckSizeID: string | number
  maxLoad: string
  truckSizeInQty: string
  typeOfLoad: string
  distance: number
  listOfCities: CityRegions[]
  listOfMinutes: number[]
  location?: { latitude: number; longitude: number }[]
  pickupPoints: GeoPoint
  deliveryPoints1: GeoPoint
  deliveryPoints2?: GeoPoint
}

/** The customer for whom a partner books. */
type ActualCustomer = {
  actualCustomerName: string | null
  actualCustomerMobileNumber: string | null
  actualCustomerEmail: string | null
}

type Repeat = {
  booking: PastBooking
  /** The choices for the new order. */
  form: BookingForm
  userID: string
}

/**
 * Finds the load of last time among those that the truck carries now. A load that the customer had typed for an earlier
 * repetition is none of them: it is an "other" load.
 */
export function formerLoad({ typeOfLoad, exactLoadType }: PastBooking, loads: LoadType[] = []) {
  const selectedLoad =
    loads.find(({ nameen }) => nameen === typeOfLoad) ?? (exactLoadType ? loads.find(isOtherLoad) : undefined) ?? null
  return { selectedLoad, otherLoadType: isOtherLoad(selectedLoad) ? (exactLoadType ?? null) : null }
}

const loadOf = ({ booking, form: { selectedLoad, otherLoadType } }: Repeat) =>
  isOtherLoad(selectedLoad) ? (otherLoadType ?? '') : (selectedLoad?.nameen ?? booking.typeOfLoad)

export const repeatPriceRequest = (repeat: Repeat, isWallet: boolean, helper?: Helper): PriceRequest => {
  const { booking, form, userID } = repeat
  return {
    userID,
    truckSize: booking.truckSize,
    truckType: booking.truckType,
    trucksCount: form.truckCount,
    distance: booking.distance,
    paymentMode: isWallet ? ['cash', 'wallet'] : ['cash'],
    typeOfLoad: loadOf(repeat),
    listOfCities: booking.listOfCities,
    listOfMinutes: booking.listOfMinutes,
    valueOfGoods: form.valueOfGoods || '0',
    loadQuanitity: form.loadQuantity || '0',
    labourPriceOptionID: helper?.laborID ?? null,
    labourPrice: helper?.price ?? null,
    fromWhichApplication: 'UserMobileApp',
  }
}

type Placement = Repeat & {
  invoice: InvoiceDetails
  choice: PaymentChoice
  /** Set for a partner only. */
  customer?: ActualCustomer
}

/** The part of a repeated order that is the same for all ways to pay. */
export function repeatedOrder({ invoice, choice, customer, ...repeat }: Placement) {
  const { booking, form, userID } = repeat
  const paymentMode = paymentModeList(choice)
  return {
    userID,
    lat: booking.location?.[0]?.latitude ?? null,
    long: booking.location?.[0]?.longitude ?? null,
    pickupLocation: booking.pickupLocation,
    pickupPoints: booking.pickupPoints,
    targetLocation: booking.targetLocation,
    deliveryPoints1: booking.deliveryPoints1,
    pickupDate: form.pickupObj as NonNullable<typeof form.pickupObj>,
    truckSize: booking.truckSize,
    truckType: booking.truckType,
    maxLoad: booking.maxLoad,
    truckSizeInQty: booking.truckSizeInQty,
    trucksCount: form.truckCount,
    distance: booking.distance,
    price: invoice.totalPrice,
    paymentMode,
    typeOfLoad: loadOf(repeat),
    logo: booking.logo,
    invoiceDetails: { ...invoice, paymentMode },
    listOfCities: booking.listOfCities,
    listOfMinutes: booking.listOfMinutes,
    truckSizeID: booking.truckSizeID,
    valueOfGoods: form.valueOfGoods || '0',
    insuranceAmount: invoice.insuranceAmount,
    priceToken: invoice.priceToken,
    deliveryPoints2: booking.deliveryPoints2,
    // Invoices print this text instead of the load, so it is only sent for an "other" load.
    exactLoadType: isOtherLoad(form.selectedLoad) ? form.otherLoadType : undefined,
    ...customer,
  } satisfies PlaceOrderBody
}

export const repeatOrderBody = (
  placement: Placement,
  stcPayDetails?: PlaceOrderBody['stcPayDetails'],
): PlaceOrderBody => ({
  ...repeatedOrder(placement),
  version: 'V2',
  cvv: codeOf(placement.choice),
  stcPayDetails,
})
