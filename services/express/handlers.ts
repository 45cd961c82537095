import type { PriceDetails } from '#/core/records'
import type { expressApi } from '#/express/api'
import type { PacketPriceRequest } from '#/express/order'
import { isSlotOpen } from '#/express/shipmentInfo'
import type { Books } from '../books'
import { type Handlers, type Received, Refused } from '../handlers'
import { geocode } from '../map/geocode'
import { airDistance } from '../map/places'
import { cancelOrder } from '../orders/cancelling'
import { openOrder } from '../orders/handlers'
import { orders, positionOf } from '../orders/orderBook'
import { besideApplePay } from '../payments/paying'
import { openQuotes } from '../payments/quotes'
import { servedCity } from '../places/cities'
import { priceOfBoxes } from './prices'

const served = {
  pickup: ['riyadh', 'jeddah', 'dammam'],
  delivery: ['riyadh', 'jeddah', 'dammam', 'makkah', 'madinah', 'taif'],
}

const quotes = openQuotes<PacketPriceRequest, PriceDetails>(
  'This order has already been placed. You find it among your orders.',
)

/** The distance between the two cities, of which the request only has the names in the customer's language. */
function kilometresOf({ listOfCities }: PacketPriceRequest) {
  const [from, to] = listOfCities.map(({ regions: [city = ''] }) => geocode({ address: city }).results[0])
  return from && to ? airDistance(from.geometry.location, to.geometry.location) / 1000 : 0
}

/** Forms send "null" for what is not known. */
const unlessNull = (text: string | null) => (text === null || text === 'null' ? undefined : text)

type Form = Received<Parameters<typeof expressApi.placePacket>[0]>
type ApplePayForm = Received<Parameters<typeof expressApi.placeApplePayCompletePacket>[0]>

function place(
  books: Books,
  details: Form | ApplePayForm['placeOrderDetails'],
  how: Pick<Form, 'cvv' | 'stcPayDetails'> & { fromWallet?: number },
) {
  const { userID, paymentMode, invoiceDetails } = details
  const check = () => {
    const { day, month, year } = details.pickupDate
    // The customer may have been long on the page of the bank, or in another app with Apple's sheet open.
    if (!isSlotOpen(`${day}/${month}/${year}`, details.pickupTimeSlot, books.now()))
      throw new Refused('This pickup time has passed. Please select another.')
  }
  const payment = { userID, priceToken: invoiceDetails.priceToken, paymentMode, check, ...how }
  return quotes.sell(books, payment, ({ id: orderID, request, invoice: price }) => {
    orders(books).push({
      orderID,
      invoiceID: books.nextID('INV'),
      userID,
      list: 'requested',
      date: books.now().toISOString(),
      type: 'packet',
      pickupLocation: details.fromLocation,
      targetLocation: details.toLocation.map((location) => ({
        ...location,
        responsiblePersonName: unlessNull(details.responsiblePersonName),
        mobileNumber: unlessNull(details.responsiblePersonMobileNumber),
      })),
      location: positionOf(details),
      refPickupLoc: request.listOfCities[0]?.regions,
      pickupTime: details.pickupDate,
      pickupTimeSlot: details.pickupTimeSlot,
      size: request.size,
      description: details.description,
      typeOfLoad: details.description,
      valueOfGoods: request.valueOfGoods,
      truckSize: '',
      truckType: '',
      logo: '',
      trucksCount: 1,
      userPrice: price.basePrice,
      price: price.totalPrice,
      totalPrice: price.totalPrice,
      vat: price.vat,
      calculatedVatAmount: price.vatAmount,
      insuranceAmount: price.insuranceAmount,
      distance: Number(details.distance) || 0,
      paymentMode,
      isPaid: true,
      invoiceDetails: price,
      names: {},
      trips: [],
    })
    return { success: 'Your order has been placed successfully', orderID }
  })
}

export const expressHandlers: Handlers<typeof expressApi> = {
  getPacketConfigData: () => [
    { packetType: 'small', maximumPacketsAllowed: 10 },
    { packetType: 'medium', maximumPacketsAllowed: 6 },
    { packetType: 'large', maximumPacketsAllowed: 3 },
  ],
  getPacketAllowedCities: () =>
    (['pickup', 'delivery'] as const).flatMap((type) => served[type].map((id) => ({ type, ...servedCity(id) }))),

  priceOfPacket: (request, books) => {
    const { size: boxes, typeOfTruck, valueOfGoods } = request
    const isCold = typeOfTruck === 'cold'
    const price = priceOfBoxes({ boxes, valueOfGoods, kilometres: kilometresOf(request), isCold })
    return quotes.offer(books, request, price)
  },

  placePacket: ({ cvv, stcPayDetails, ...form }, books) => place(books, form, { cvv, stcPayDetails }),
  placeApplePayCompletePacket: ({ placeOrderDetails, ...payment }, books) =>
    place(books, placeOrderDetails, { fromWallet: besideApplePay(payment) }),
  addMobileNumberInOrdersForPackets({ mobileNumber, nameForPickupAndDelivery, ...names }, books) {
    const order = openOrder(books, names)
    order.targetLocation = order.targetLocation.map((stop, index) => ({
      ...stop,
      mobileNumber: mobileNumber[`deliveryLocation${index + 1}`] ?? stop.mobileNumber,
      responsiblePersonName: nameForPickupAndDelivery[`deliveryLocation${index + 1}`] ?? stop.responsiblePersonName,
    }))
  },
  userCancellationOfPacket: (names, books, context) =>
    cancelOrder(books, context, openOrder(books, names), { isCharged: true }),
  stcPayRequestForPacketPlacement: quotes.askStcPay,
}
