import type { LabourOption, LoadType, LocalizedName, LocationEntry, TruckSize, TruckType } from '#/core/records'

/** An order that a partner prepared for a customer, who completes it with drop points and pays. */
export type PartialOrder = {
  orderID: string
  /** The partner. */
  userID: string
  pickupLocation: LocationEntry[]
  location: { latitude: number; longitude: number }[]
  refPickupLoc: string[]
  truckSize: LocalizedName & Pick<TruckSize, 'id' | 'label' | 'imagePaths'>
  truckType: Pick<TruckType, 'name' | 'namear' | 'nameurdu' | 'label' | 'imagePaths' | 'maximumLoad' | 'size'>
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

/** Month 1 to 12; times as "h:mm A". */
export type PickupTime = { day: number; month: number; year: number; startTime: string; endTime: string }
