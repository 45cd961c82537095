/** Records of the services that the store and several rooms share, with the fields that the app reads. */

/** One text in the three languages. */
export type LocalizedName = { eng: string; ar: string; urdu: string }

/** A point as the app stores and sends it; the contact is there once it is set. */
export type LocationEntry = {
  city: string
  address: string
  lat: number
  long: number
  mobileNumber?: string
  responsiblePersonName?: string
}

export type UserType = 'individual' | 'partner' | 'company'

/** The signed-in user. A guest is an empty record. */
export type UserRecord = {
  userID: string
  userName: string
  /** 966 and nine digits. */
  mobileNumber: string
  email: string
  /** Absent while the registration is unfinished. */
  registeredAs?: UserType
  /** "superAdmin" is the company's owner; an absent role counts as one. */
  roleInCompany?: string
  /** "active", "tsuspend" (blocked for a time) or another value (blocked). */
  status: string
  reason?: string
  /** Names the newest sign-in of the account: only one device stays signed in. */
  token: string
  imagePaths?: { profilePic: string }
  accessPermissions?: { monthlyTripRegistration?: { write: boolean } }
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
export type TruckName = { name: string; namear: string; nameurdu: string }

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
  /** The delay counts only minutes inside the working windows. */
  workingHours: boolean | 'true' | 'false'
  allowedMonthlyContracts: string
  allowedMonthlyTrips: string
  loadTypeArray: LoadType[]
}

export type LoadType = {
  label: string
  nameen: string
  nameara: string
  nameurd: string
  /** Above 0 the booking asks for a quantity. */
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
  /** Set where the prices of both kinds of route are folded into one choice. */
  isBoth?: boolean
  bothData?: LabourOption[]
}

export type Labour = {
  oldData: (LocalizedName & { laborID: string; noOfLabours: number })[]
  newData: LabourOption[]
}

export type PacketCity = LocalizedName & { type: 'pickup' | 'delivery' }
export type PacketLimit = { packetType: 'small' | 'medium' | 'large'; maximumPacketsAllowed: number }

export type SavedCard = {
  /** The card's last digits; also its payment-mode value in an order. */
  cardNumber: string
  first: string
  cardType: string
}

export type NotificationRecord = {
  notificationID: string
  type: string
  message: string
  dateOfNotification: string
  orderID: string
  userID: string
  pickupLocation: unknown
  targetLocation: unknown
}

/** Orders of one day; `title` is the day as "YYYY/MM/DD". */
export type OrderSection = { title: string; data: OrderRecord[] }

/** The dates by which every list sorts its orders; the whole record is `OrderRecord` in orders/record.ts. */
export type OrderRecord = {
  orderID: string
  date: string
  completedDate?: string
  cancel?: { cancelledDate: string }
}
