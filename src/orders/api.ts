import { get, post, postForm } from '#/core/client'
import type {
  BoxSize,
  DetailsReply,
  HelpOption,
  LocationEntry,
  OrderRecord,
  PickupTime,
  RequestedOrder,
  SubHelpOption,
  TruckNames,
} from '#/core/records'
import type { FileToSend } from '#/platform/types'

type User = { userID: string }
type OfOrder = User & { orderID: string }
/** The trip of one driver for an order. */
type OfTrip = OfOrder & { driverID: string | number; tripCode: string }

/** The notification about missing drivers, if there was one. The change has removed it. */
type RemovedNotice = { notificationID?: string }

export const ordersApi = {
  userCurrentOrdersCount: get<User, number>('BASE_API_ORDERS', '/api/v1/order/userCurrentOrdersCount', {
    isCount: true,
  }),
  /** How many orders are still to be paid on delivery. */
  getUserPADOrders: get<User, number>('BASE_API_ORDERS', '/api/v1/order/getUserPADOrders', { isCount: true }),
  userRequestedOrders: get<User, RequestedOrder[]>('BASE_API_ORDERS', '/api/v1/order/userRequestedOrders'),
  currentOrdersOfSpecificUser: get<User, OrderRecord[]>('BASE_API_ORDERS', '/api/v1/order/currentOrdersOfSpecificUser'),
  completedOrdersOfSpecificUser: get<User & { page: number }, OrderRecord[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/completedOrdersOfSpecificUser',
  ),
  allUserCancelledOrders: get<User & { page: number }, OrderRecord[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/allUserCancelledOrders',
  ),
  /** Orders of every status. */
  getAllOrdersOfSpecificUser: get<User, OrderRecord[]>('BASE_API_ORDERS', '/api/v1/order/getAllOrdersOfSpecificUser'),
  truckSizeTypeLanguageTranslation: get<{ orderID: string }, TruckNames>(
    'BASE_API_ORDERS',
    '/api/v1/order/truckSizeTypeLanguageTranslation',
  ),

  addOrderName: post<User & { orderName: string; orderID: string }, unknown>(
    'BASE_API_ORDERS',
    '/api/v1/order/addOrderName',
  ),
  /** Returns a text to show, or the id of the removed notification. */
  changeOrderPickupDateTime: post<OfOrder & { pickupDate: PickupTime }, string | RemovedNotice>(
    'BASE_API_ORDERS',
    '/api/v1/order/changeOrderPickupDateTime',
  ),
  /** Cancels the trucks that no driver has accepted. If no truck has a driver, the whole order is cancelled. */
  changeOfRequiredDriversByUser: post<OfOrder, RemovedNotice>(
    'BASE_API_ORDERS',
    '/api/v1/order/changeOfRequiredDriversByUser',
  ),
  getOrderDetailsToChangeTrucksCountByUser: get<OfOrder, TrucksCountDetails>(
    'BASE_API_ORDERS',
    '/api/v1/order/getOrderDetailsToChangeTrucksCountByUser',
  ),
  userCancellationOfOrder: post<{ orderID: string; userID: string; reasonForCancellation: string }, unknown>(
    'BASE_API_ORDERS',
    '/api/v1/order/userCancellationOfOrder',
  ),
  /** Cancels a driver and searches for another one. */
  cancelSpecificDriver: post<DriverCancellation, unknown>('BASE_API_ORDERS', '/api/v1/order/cancelSpecificDriver'),
  /** Cancels a driver and refunds the price of the truck. */
  userCancelSpecificDriverRefundAmount: post<DriverCancellation, unknown>(
    'BASE_API_ORDERS',
    '/api/v1/order/userCancelSpecificDriverRefundAmount',
  ),
  /** A truck order and a shipment have different answers. */
  detailsOfCancelledOrder: get<OfOrder, CancelledTruckOrder | CancelledExpressOrder>(
    'BASE_API_ORDERS',
    '/api/v1/order/detailsOfCancelledOrder',
  ),
}

type DriverCancellation = {
  driverID: string | number
  orderID: string
  userID: string
  reasonForCancellation: string
}

/** An order whose pick-up time has come while trucks still lack drivers. */
export type TrucksCountDetails = {
  remainingDriversCount: number
  acceptedDriversCount: number
  pickupLocation: LocationEntry[]
  targetLocation: LocationEntry[]
  truckSize: string
  truckType: string
}

/** The refund is the sub-total plus VAT, less the cancellation charges. */
type Receipt = { vat: number; calculatedVatAmount: number; cancellationCharges?: number; refundedAmount: number }

export type CancelledTruckOrder = Receipt & {
  truckSize: string
  truckType: string
  maximumLoad: string
  qty: number
  /** Without VAT, unlike in all other records. */
  totalPrice: number
}

export type CancelledExpressOrder = Receipt & {
  qty?: { [size in BoxSize]?: { quantity: number } }
  basePrice: number
  commissionOnPackets: number
  insuranceAmount?: number
  discountOnPackets?: number
}

/** The calls for the page of a single order. */
export const orderDetailsApi = {
  requestedOrderOfSpecificUser: get<OfOrder, OrderRecord[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/requestedOrderOfSpecificUser',
  ),
  specificCurrentOrderOfSpecificUser: get<OfOrder, DetailsReply>(
    'BASE_API_ORDERS',
    '/api/v1/order/specificCurrentOrderOfSpecificUser',
  ),
  specificCompletedOrderOfSpecificUser: get<OfOrder, DetailsReply>(
    'BASE_API_ORDERS',
    '/api/v1/order/specificCompletedOrderOfSpecificUser',
  ),
  /** Reads any completed order of the customer's company. */
  detailsOfSpecificCompletedOrderOfACompany: get<OfOrder, DetailsReply>(
    'BASE_API_ORDERS',
    '/api/v1/order/detailsOfSpecificCompletedOrderOfACompany',
  ),
  /** Returns an empty list once the order is completed or cancelled. */
  shareOrderDetails: get<{ orderID: string }, DetailsReply<OrderRecord>>(
    'BASE_API_ORDERS',
    '/api/v1/order/shareOrderDetails',
  ),

  /** Sends the drivers a note and up to three documents. */
  uploadInvoiceImagesInRequestedOrders: postForm<
    { userID: string; orderID: string; invoiceNumber?: string; invoice?: FileToSend[] },
    unknown
  >('BASE_API_ORDERS', '/api/v1/order/uploadInvoiceImagesInRequestedOrders'),
  addMobileNumbersInOrders: post<
    {
      orderID: string
      userID: string
      mobileNumber: { pickupLocation: string; [stop: `deliveryLocation${number}`]: string }
    },
    unknown,
    { orderCancelled: true }
  >('BASE_API_ORDERS', '/api/v1/order/addMobileNumbersInOrders'),

  getUserRatingsOnDriver: get<OfTrip, { comment: string; rating: number }[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/getUserRatingsOnDriver',
  ),
  /** Rates one trip, with its `tripCode` and the rating as a text, or all drivers of the order. */
  userCommentsAndRatings: post<
    {
      userID: string
      orderID: string
      feedback: { driverID: string | number; rating: string | number; comment?: string; tripCode?: string }[]
    },
    unknown
  >('BASE_API_ORDERS', '/api/v1/order/userCommentsAndRatings', { payload: 'none' }),
  driverDetailsForFeedbackByUser: get<{ orderID: string }, FeedbackDriver[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/driverDetailsForFeedbackByUser',
  ),

  getDriverCurrentLocationForUser: get<
    { userID: string; driverID: string | number },
    { coordinates: [longitude: number, latitude: number] }
  >('BASE_API_CRNT_LOC', '/api/v1/location/getDriverCurrentLocationForUser'),

  /** These calls serve a link that asks a customer to confirm a delivery. They send the values of the link as texts. */
  getOrderPickupPointAndDeliveryPointImages: get<{ orderID: string; driverID: string; tripCode: string }, object>(
    'BASE_API_ORDERS',
    '/api/v1/order/getOrderPickupPointAndDeliveryPointImages',
    { forAnyone: true, payload: 'body' },
  ),
  customerApprovedDriverTrip: post<LinkedTrip, { message?: string }>(
    'BASE_API_ORDERS',
    '/api/v1/order/customerApprovedDriverTrip',
    { forAnyone: true, payload: 'body' },
  ),
  notesOnDriverTrip: post<LinkedTrip & { notes: string }, { message?: string }>(
    'BASE_API_ORDERS',
    '/api/v1/orders/notesOnDriverTrip',
    { forAnyone: true, payload: 'body' },
  ),
}

type LinkedTrip = { userID: string; orderID: string; driverID: string; tripCode: string }

export type FeedbackDriver = { driverID: string; driverName: string; driverProfilePic: string; plateNumber: string }

export const helpApi = {
  helpOptions: get<{ role: string; subRoleType: string }, HelpOption[]>('BASE_API_URL', '/api/v1/user/helpOptions'),
  subHelpOptions: get<{ mainOptionID: string }, SubHelpOption[]>('BASE_API_URL', '/api/v1/user/subHelpOptions'),
  userHelpConcern: postForm<
    {
      userID: string
      role: string
      orderID: string
      helpOption: string
      description: string
      subjectID: string
      image?: FileToSend
    },
    unknown
  >('BASE_API_URL', '/api/v1/user/userHelpConcern'),
}
