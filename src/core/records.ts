/** Records of the services that the store and several rooms share, with the fields that the app reads. */

import type { Section } from '#/core/days'

/** Compares ids: the services send the same one as a number or as a text. */
export const same = (one: unknown, other: unknown) => one !== undefined && String(one) === String(other)

/** The new data, or the old one if both hold the same: what shows it is then not drawn again. */
export const keptIfSame = <Data>(held: Data | null | undefined, data: Data): Data =>
  held && JSON.stringify(held) === JSON.stringify(data) ? held : data

/** One text in the three languages. */
export type LocalizedName = { eng: string; ar?: string; urdu?: string }

/** A pick-up or drop-off place. The contact person is there once the customer has named one. */
export type LocationEntry = {
  city: string
  address: string
  lat: number
  long: number
  mobileNumber?: string
  responsiblePersonName?: string
}

export type UserType = 'individual' | 'partner' | 'company'

/** The signed-in user. For a guest the store has none. */
export type UserRecord = {
  userID: string
  userName: string
  /** 966 and nine digits. */
  mobileNumber: string
  email: string
  /** Absent while the registration is unfinished. */
  registeredAs?: UserType
  /** "superAdmin" is the company's owner. Absent or empty for customers without a company: see `core/rights`. */
  roleInCompany?: string
  /** "active", "tsuspend" (blocked for a time) or another value (blocked). */
  status: string
  reason?: string
  /** Belongs to the newest sign-in of the account: phones with another token sign out. */
  token: string
  imagePaths?: { profilePic: string }
  accessPermissions?: { monthlyTripRegistration?: { write?: unknown } }
  creditBasedOrders?: string
  stcMobileNumber?: string
  storeName?: string
  storeLocation?: string
  companyName?: string
  address?: string
  city?: string
  zipCode?: string
  vatNumber?: string
}

export type Profile = Partial<UserRecord>

export type SupportCenter = { contactNumber: string; contactMail: string; contactAddress?: string }

/** Names of trucks: `name` in English, `namear`, `nameurdu`. */
export type TruckName = { name: string; namear?: string; nameurdu?: string }

export type TruckSize = TruckName & {
  id: string | number
  /** "pickUp" marks the small truck, whose route may be at most 75 km long. */
  label: string
  imagePaths: { logo: string }
  allowedMonthlyContracts: string
  allowedMonthlyTrips: string
  truckDetails: TruckType[]
}

export type TruckType = TruckName & {
  id: string | number
  label: string
  imagePaths: { logo: string }
  maximumLoad: string
  size: string
  /** Minutes from now before the first pick-up slot. */
  delay?: number
  /** Length of a pick-up slot in minutes. */
  timeGap?: number
  /** Whether `delay` counts only working hours. */
  workingHours: boolean | 'true' | 'false'
  allowedMonthlyContracts: string
  allowedMonthlyTrips: string
  loadTypeArray: LoadType[]
}

export type LoadType = {
  label: string
  nameen: string
  nameara?: string
  nameurd?: string
  /** Price of one piece. Above 0, the booking form asks for the number of pieces. */
  packetPrice: number
}

/** A price for a number of workers, on a route inside one city or between two. */
export type LabourOption = {
  laborID: string
  truckSize: string
  truckType: string
  truckSizeID: string | number
  truckTypeID: string | number
  status: string
  numberOfWorkers: number
  city: 'same' | 'different'
  price: number
  /** Set if `bothData` holds the prices of both kinds of route, which the form offers as one choice. */
  isBoth?: boolean
  bothData?: LabourOption[]
}

export type Labour = {
  oldData: (LocalizedName & { laborID: string; noOfLabours: number; price: number })[]
  newData: LabourOption[]
}

export type PacketCity = LocalizedName & { type: 'pickup' | 'delivery' }
export type PacketLimit = { packetType: BoxSize; maximumPacketsAllowed: number }

/** What the customer has entered so far for an express shipment. */
export type ShipmentInfo = {
  /** "DD/MM/YYYY" */
  selectedDate?: string | null
  /** "8:00 AM - 3:30 PM" */
  selectedTime?: string | null
  itemDescription?: string | null
  /** Digits. */
  declaredValue?: string | null
  itemImg?: { path: string; type: string }
  selectedTruck?: 'normal' | 'cold'
}

export type SavedCard = {
  /** The card's last digits; also its payment-mode value in an order. */
  cardNumber: string
  first: string
  cardType: string
}

/** The chosen pick-up slot. Month 1 to 12; times as "h:mm A". */
export type PickupTime = { day: number; month: number; year: number; startTime: string; endTime: string }

/** An order of a truck or of an express shipment. Dates are ISO texts in UTC, amounts are in riyals. */
export type OrderRecord = {
  orderID: string
  /** The owner: for an order that a partner prepared, the partner. */
  userID: string
  invoiceID?: string
  /** Only an order inside a trip package has it. */
  tripID?: string
  /** "packet" for an express shipment, absent for trucks. */
  type?: 'packet'
  /** "completed" once it is delivered, paid or not. */
  status: string
  /** The customer's own name for a booking that he repeats. */
  orderName?: string
  date: string
  completedDate?: string
  cancel?: { cancelledDate: string }

  /** One point. */
  pickupLocation: LocationEntry[]
  targetLocation: LocationEntry[]
  location?: { latitude: number; longitude: number }[]
  refPickupLoc?: string[]
  pickupTime: PickupTime

  /** The catalogue's English names; empty for an express shipment. */
  truckSize: string
  truckType: string
  truckSizeAr?: string
  truckSizeUrdu?: string
  truckTypeAr?: string
  truckTypeUrdu?: string
  logo: string
  trucksCount: number
  typeOfLoad: LoadType | string
  exactLoadType?: string
  loadQuanitity?: string
  /** "0" for none. */
  valueOfGoods: string
  /** "-1", empty or absent: no workers. Ids with "LAB" belong to the old price list, `Labour.oldData`. */
  labourPriceOptionID?: string

  /** These fields belong to express shipments only. */
  size?: BoxCount[]
  pickupTimeSlot?: string
  description?: string

  /** "cash", "wallet", "credit", "stcpay", "applepay", "PayAfterDelivery", or a saved card's number. */
  paymentMode?: string[]
  /** "PayAfterDelivery" while such an order is unpaid. */
  finalPaymentMode?: string
  /** With VAT, like every price of an order. */
  price: number
  totalPrice: number
  /** What is still due. */
  cash?: number | '0'

  /** Drivers of a requested order. */
  acceptedDriversCount?: number
  /** Drivers of a current order, and its trucks without one. */
  acceptedDriver?: number
  pendingDrivers?: number

  actualCustomerMobileNumber?: string
  actualCustomerName?: string
  actualCustomerEmail?: string
  /** The customer's note to the drivers. */
  invoiceNumber?: string
  /** The documents for the drivers: name to address. */
  imagePaths?: Record<string, string>
}

export type BoxSize = 'small' | 'medium' | 'large'
export type BoxCount = { size: BoxSize; quantity: number }

/** The price of an express shipment; `basePrice` and `commissionOnPackets` make its sub-total. */
export type PriceDetails = {
  eachSizeParams?: { [size in BoxSize]?: { quantity: number } }
  basePrice: number
  commissionOnPackets: number
  insuranceAmount: number
  discountOnPackets: number
  /** In percent. */
  vat: number
  vatAmount: number
  totalPrice: number
  priceToken: string
}

/** The chosen truck size, as a booking and a partial order carry it. */
export type SelectedTruckSize = LocalizedName & Pick<TruckSize, 'id' | 'label' | 'imagePaths'>

/** The chosen truck type, as a partial order carries it. */
export type SentTruckType = Pick<
  TruckType,
  'name' | 'namear' | 'nameurdu' | 'label' | 'imagePaths' | 'maximumLoad' | 'size'
>

/**
 * An order that a partner prepared for a customer, who completes it with drop points and pays. Unlike a placed order
 * it holds the whole records of truck and load.
 */
export type PartialOrder = {
  orderID: string
  date: string
  /** The partner. */
  userID: string
  pickupLocation: LocationEntry[]
  targetLocation?: undefined
  type?: undefined
  location?: { latitude: number; longitude: number }[]
  refPickupLoc: string[]
  truckSize: SelectedTruckSize
  truckType: SentTruckType
  logo: string
  trucksCount: number
  pickupTime: PickupTime
  typeOfLoad: LoadType | string
  exactLoadType?: string
  loadQuanitity: string
  valueOfGoods?: string
  selectedHelper?: LabourOption
  actualCustomerMobileNumber: string
  actualCustomerName?: string
  actualCustomerEmail?: string
}

/** An entry of the requested orders: it waits for drivers, or as a partial order for its customer. */
export type RequestedOrder = OrderRecord | PartialOrder

export type OrderSection<Order = OrderRecord> = Section<Order>

/** An order's truck in all languages. */
export type TruckNames = Pick<
  OrderRecord,
  'truckSize' | 'truckSizeAr' | 'truckSizeUrdu' | 'truckType' | 'truckTypeAr' | 'truckTypeUrdu'
>

/**
 * An order with its drivers: a list of parts in any order, each found by its key. `orderDetails` is a list with one
 * order, or for a shared order the record itself.
 */
export type DetailsReply<Order = OrderRecord[]> = {
  orderDetails?: Order
  offerDetails?: DriverOffer[]
  deliveryInformation?: DeliveryProgress[]
}[]

/** A driver of an order. */
export type DriverOffer = {
  driverID: string | number
  driverName: string
  profilePic?: string
  plateNumber: string
  /** "completed" once this driver's trip has ended. */
  status: string
  tripCode: string
  orderID: string
  totalDriverAmount?: number
  /** When he accepted. */
  date: string
}

/** The progress of a driver, whose `DriverOffer` has the same `driverID` and `tripCode`. */
export type DeliveryProgress = {
  driverID: string | number
  tripCode: string
  /** Empty or absent until the pick-up is recorded. */
  pickupPoints?: { pickupPoint: PointProgress }[]
  /** The stops reached: { deliveryPoint1 }, { deliveryPoint2 }. */
  deliveryPoints?: DeliveryPoint[]
}
export type DeliveryPoint = { [stop: `deliveryPoint${number}`]: PointProgress }

export type PointProgress = {
  /** "approved" once the step is reached; "picked up" for express shipments. */
  status: string
  /** Photos by name; a stop's `signature` is the receiver's. */
  imagePaths?: Record<string, string>
  currentDate: string
  /** Who received the goods; the text "null" where nobody was named. */
  personName?: string
  personMobileNumber?: string
}

/** A reason to ask for help with an order. With `subOptions` it leads to a list of `SubHelpOption`. */
export type HelpOption = LocalizedName & { id: string; subOptions?: unknown; subjectid: string }
export type SubHelpOption = LocalizedName & { id: string }

export type NotificationRecord = {
  notificationID: string
  type: string
  message: string
  dateOfNotification: string
  /** Absent in notifications to all customers. */
  userID?: string
  orderID?: string
  pickupLocation?: LocationEntry[]
  targetLocation?: LocationEntry[]
}

/** A month, as the services list it and expect it back. `monthName` is English. */
export type StatementMonth = { monthName: string; year: number | string }

/** The price of a monthly contract or of a trip package. What the app does not show is sent back with the purchase. */
export type MonthlyPriceQuote = {
  /** With VAT. */
  totalPrice: number
  /** In percent. */
  vat: number
  vatAmount: number
  /** The basic price. */
  price: number
  priceToken?: string
  /** Kilometres. */
  range: number
  discount: number
  discountAmount: number
  commission: number
  commissionAmount: number
  priceAfterAddingLoadQuantity: number
  pricePerPkt: number
  loadQuantity: number | string
}

export type MonthlyContract = {
  contractID: string
  userID: string
  date: string
  status: string
  city: string
  cityArabic?: string
  cityUrdu?: string
  selectedTruckSize: TruckSize
  selectedTruckType: TruckType
  contractStartDate: string
  contractEndDate: string
}

/** A package of trips that a customer has bought for one city and one truck. */
export type MonthlyTripPackage = {
  tripID: string
  userID: string
  date: string
  city: string
  cityArabic?: string
  cityUrdu?: string
  selectedTruckSize: TruckSize
  selectedTruckType: TruckType
  selectedLoad: LoadType
  loadQuanitity: number | string
  tripStartDate: string
  tripEndDate: string
  usedTrips: number
  balance: number
  scheduledTrips: number
  /** The longest route of a trip, in kilometres. The app checks it only for the smallest truck. */
  range: number
}
