import { isOtherLoad, isPricedByPiece } from '#/booking/choices/loads'
import { type BookingDraft, selectedTruckSizeOf } from '#/booking/draft'
import { pickupTimeOf, type TimeSlotDay } from '#/booking/timeSlots'
import type {
  LabourOption,
  LoadType,
  LocalizedName,
  PickupTime,
  SelectedTruckSize,
  TruckSize,
  TruckType,
} from '#/core/records'
import { acceptText, digitsPattern } from '#/core/typing'
import type { FoundPlace } from '#/places/geocoder'
import type { DevicePlace } from '#/places/usePickupPoint'
import type { Region } from '#/platform/types'

/** What the customer has chosen so far, and which choice empties which others. The pick-up point is kept apart. */

export type Field =
  | 'selectedTruckSize'
  | 'selectedTruckType'
  | 'pickupObj'
  | 'selectedLoad'
  | 'loadQuantity'
  | 'otherLoadType'
  | 'actualCustomerMobileNumber'

export type BookingForm = {
  selectedTruckSize: SelectedTruckSize | null
  truckTypes: TruckType[] | null
  selectedTruckType: TruckType | null
  truckCount: number
  /** The days and slots of the truck type that was chosen last. */
  dynamicTimeSltos: TimeSlotDay[]
  pickupObj: PickupTime | null
  selectedLoad: LoadType | null
  /** What an "other" load is. */
  otherLoadType: string | null
  /** Digits; asked for where a load is priced by the piece. */
  loadQuantity: string | null
  insuranceMsg: LocalizedName | null
  /** Digits. */
  valueOfGoods: string | null
  isHelper: boolean
  selectedHelper: LabourOption | null
  isHelperTerms: boolean
  /** Whom a partner books for. */
  actualCustomerMobileNumber: string | null
  /** The fields that failed a check. */
  error: ReadonlySet<Field>
}

/** The form as its steps read and change it. */
export type FormState = { now: () => BookingForm; set: (changes: Partial<BookingForm>) => void }

const noMarks: ReadonlySet<Field> = new Set()

const noLoadNorWorkers = {
  selectedLoad: null,
  otherLoadType: null,
  insuranceMsg: null,
  isHelper: false,
  selectedHelper: null,
  isHelperTerms: false,
}

export const emptyForm: BookingForm = {
  ...noLoadNorWorkers,
  selectedTruckSize: null,
  truckTypes: null,
  selectedTruckType: null,
  truckCount: 1,
  dynamicTimeSltos: [],
  pickupObj: null,
  loadQuantity: null,
  valueOfGoods: null,
  actualCustomerMobileNumber: null,
  error: noMarks,
}

/** The time stays until the slots of a new type arrive. */
export const withTruckSize = ({ error }: BookingForm, size: TruckSize): Partial<BookingForm> => ({
  ...noLoadNorWorkers,
  error: unmarked(error, 'selectedTruckSize'),
  selectedTruckSize: selectedTruckSizeOf(size),
  truckTypes: size.truckDetails,
  selectedTruckType: null,
})

export const withTruckType = ({ error }: BookingForm, type: TruckType): Partial<BookingForm> => ({
  ...noLoadNorWorkers,
  error: unmarked(error, 'selectedTruckType'),
  selectedTruckType: type,
})

export type TypedField = 'valueOfGoods' | 'loadQuantity' | 'otherLoadType' | 'actualCustomerMobileNumber'

/** All but the name of a load are digits. */
export const withText = (form: BookingForm, field: TypedField, text: string): Partial<BookingForm> => ({
  [field]: acceptText(form[field], text, field === 'otherLoadType' ? undefined : digitsPattern),
})

/** A quantity or a text belongs to the load it was typed for. */
export const withLoad = ({ error }: BookingForm, load: LoadType): Partial<BookingForm> => ({
  selectedLoad: load,
  otherLoadType: null,
  insuranceMsg: null,
  loadQuantity: null,
  error: unmarked(error, 'selectedLoad', 'loadQuantity'),
})

export const withoutHelper = { isHelper: false, selectedHelper: null, isHelperTerms: false }

/** Workers come along only with an offer chosen and its terms accepted. */
export const hasHelper = ({ selectedHelper, isHelperTerms }: BookingForm) => !!selectedHelper && isHelperTerms

/**
 * The first slot on offer is chosen at once, unless the customer has chosen a time since the slots were asked for:
 * `before` is the one of that moment. Without a slot the earlier time stays.
 */
export function withSlots(form: BookingForm, days: TimeSlotDay[], before = form.pickupObj): Partial<BookingForm> {
  if (form.pickupObj !== before) return { dynamicTimeSltos: days }
  const [day] = days
  const slot = day?.timeSlots[0]
  return { dynamicTimeSltos: days, ...(day && slot && withSlot(form, day, slot)) }
}

export const withSlot = ({ error }: BookingForm, day: TimeSlotDay, slot: { value: string }): Partial<BookingForm> => ({
  pickupObj: pickupTimeOf(day.value, slot.value),
  error: unmarked(error, 'pickupObj'),
})

const required = ['selectedTruckSize', 'selectedTruckType', 'pickupObj', 'selectedLoad'] as const

export const missingFields = (form: BookingForm): Field[] => required.filter((field) => !form[field])

/** What the load sheet still wants before it closes. */
export function missingOfLoad({ selectedLoad, otherLoadType, loadQuantity }: BookingForm): Field | undefined {
  if (isOtherLoad(selectedLoad)) return otherLoadType?.trim() ? undefined : 'otherLoadType'
  return isPricedByPiece(selectedLoad) && !(Number(loadQuantity) > 0) ? 'loadQuantity' : undefined
}

export const marked = (error: ReadonlySet<Field>, ...fields: Field[]) => new Set([...error, ...fields])
export const unmarked = (error: ReadonlySet<Field>, ...fields: Field[]) =>
  fields.some((field) => error.has(field)) ? new Set([...error].filter((field) => !fields.includes(field))) : error

/** What the drop-points screen gets: a form without missing fields and its pick-up point. */
export const draftOf = (form: BookingForm, pickup: FoundPlace, device: DevicePlace, region: Region): BookingDraft => ({
  pickupLoc: pickup.location,
  selectedTruckSize: form.selectedTruckSize as SelectedTruckSize,
  selectedTruckType: form.selectedTruckType as TruckType,
  truckCount: form.truckCount,
  pickupObj: form.pickupObj as PickupTime,
  selectedLoad: form.selectedLoad as LoadType,
  region,
  ...device,
  refPickupLoc: pickup.components,
  listOfCountries: pickup.countries,
  otherLoadType: form.otherLoadType,
  loadQuantity: form.loadQuantity,
  valueOfGoods: form.valueOfGoods || '0',
  selectedHelper: form.selectedHelper,
})
