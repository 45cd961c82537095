import type { DeliveryProgress, DetailsReply, OrderRecord } from '#/core/records'
import type { orderDetailsApi } from '#/orders/api'
import type { Books, StoredFile } from '../books'
import { colleaguesOf } from '../company/people'
import { contractDriverAt } from '../contracts/contracts'
import { type Handlers, Refused } from '../handlers'
import { openOrder, ownOrder, unsettledOrder } from './handlers'
import { type Order, orderOf, recordOf, type Trip } from './orderBook'
import { whereIs } from './ways'

/** The calls of an order's page: what it shows, and what customers add to the order. */

const progressOf = ({ offer, pickup, deliveries }: Trip): DeliveryProgress => ({
  driverID: offer.driverID,
  tripCode: offer.tripCode,
  pickupPoints: pickup ? [{ pickupPoint: pickup }] : [],
  deliveryPoints: deliveries.map((stop, index) => ({ [`deliveryPoint${index + 1}`]: stop })),
})

const bundleOf = <Shape>(order: Order, orderDetails: Shape): DetailsReply<Shape> => [
  { orderDetails },
  { offerDetails: order.trips.map(({ offer }) => offer) },
  { deliveryInformation: order.trips.filter(({ pickup }) => pickup).map(progressOf) },
]

/** Finds the trip to which a rating or a delivery link refers. Links carry the driver's id as text. */
function tripNamed(books: Books, names: { orderID: string; driverID: string | number; tripCode: string }) {
  const trip = orderOf(books, names.orderID)?.trips.find(
    ({ offer }) => String(offer.driverID) === String(names.driverID) && offer.tripCode === names.tripCode,
  )
  if (!trip) throw new Refused('This trip is not known.')
  return trip
}

/** Stores a file of an order. By its address the app distinguishes documents from pictures. */
function addressOfKind(books: Books, file: StoredFile) {
  const address = `/files/${books.nextID('')}/${file.type.includes('pdf') ? 'document.pdf' : 'picture'}`
  books.files.set(address, file)
  return address
}

export const orderDetailsHandlers: Handlers<typeof orderDetailsApi> = {
  requestedOrderOfSpecificUser: (names, books) => [recordOf(ownOrder(books, names, 'requested'), names.userID)],
  specificCurrentOrderOfSpecificUser(names, books) {
    const order = ownOrder(books, names, 'current')
    return bundleOf(order, [recordOf(order, names.userID)])
  },
  specificCompletedOrderOfSpecificUser(names, books) {
    const order = ownOrder(books, names, 'completed')
    return bundleOf(order, [recordOf(order, names.userID)])
  },
  detailsOfSpecificCompletedOrderOfACompany({ userID, orderID }, books) {
    const order = orderOf(books, orderID)
    if (order?.list !== 'completed' || !colleaguesOf(books, userID).includes(order.userID))
      throw new Refused('This order is not among yours.')
    return bundleOf(order, [recordOf(order, userID)])
  },
  shareOrderDetails({ orderID }, books): DetailsReply<OrderRecord> {
    const order = orderOf(books, orderID)
    return order?.list === 'requested' || order?.list === 'current' ? bundleOf(order, recordOf(order, '')) : []
  },

  uploadInvoiceImagesInRequestedOrders({ invoiceNumber, invoice, ...names }, books) {
    const order = unsettledOrder(books, names)
    if (invoiceNumber) order.invoiceNumber = invoiceNumber
    const images = { ...order.imagePaths }
    for (const file of [invoice ?? []].flat())
      images[`invoice${Object.keys(images).length}`] = addressOfKind(books, file)
    order.imagePaths = images
  },

  addMobileNumbersInOrders({ mobileNumber, ...names }, books) {
    const order = openOrder(books, names)
    // The drivers call these numbers. Landlines and foreign numbers are allowed, so only the length is checked.
    if (Object.values(mobileNumber).some((number) => number && number.length < 9))
      throw new Refused('Please enter a valid mobile number')
    const [pickup] = order.pickupLocation
    if (pickup) order.pickupLocation = [{ ...pickup, mobileNumber: mobileNumber.pickupLocation }]
    order.targetLocation = order.targetLocation.map((stop, index) => ({
      ...stop,
      mobileNumber: mobileNumber[`deliveryLocation${index + 1}`] ?? stop.mobileNumber,
    }))
  },

  getUserRatingsOnDriver({ userID, ...names }, books) {
    const rating = tripNamed(books, names).ratings[userID]
    return rating ? [rating] : []
  },
  userCommentsAndRatings({ feedback, userID, orderID }, books) {
    const { trips } = ownOrder(books, { userID, orderID })
    for (const { driverID, tripCode, rating, comment = '' } of feedback)
      for (const trip of trips.filter(({ offer }) => offer.driverID === driverID))
        if (!tripCode || trip.offer.tripCode === tripCode) trip.ratings[userID] = { comment, rating: Number(rating) }
  },
  driverDetailsForFeedbackByUser: ({ orderID }, books) =>
    (orderOf(books, orderID)?.trips ?? []).map(({ offer: { driverID, driverName, profilePic = '', plateNumber } }) => ({
      driverID: String(driverID),
      driverName,
      driverProfilePic: profilePic,
      plateNumber,
    })),

  getDriverCurrentLocationForUser({ userID, ...names }, books) {
    const driverID = String(names.driverID)
    const position = whereIs(books, { userID, driverID }) ?? contractDriverAt(books, driverID)
    if (!position) throw new Refused('The position of this driver is not known.')
    return { coordinates: [position.longitude, position.latitude] }
  },

  getOrderPickupPointAndDeliveryPointImages: (names, books) => progressOf(tripNamed(books, names)),
  customerApprovedDriverTrip(names, books) {
    tripNamed(books, names).verdict = { isApproved: true }
    return { message: 'Thank you for confirming the delivery.' }
  },
  notesOnDriverTrip({ notes, ...names }, books) {
    tripNamed(books, names).verdict = { isApproved: false, notes }
    return { message: 'Thank you. We will look into it and call you.' }
  },
}
