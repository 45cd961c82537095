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

/** What the customer has chosen, and which choice clears which others. The pick-up point is in `usePickupPoint`. */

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
  /** The days and slots of the truck type that was selected last. */
  dynamicTimeSltos: TimeSlotDay[]
  pickupObj: PickupTime | null
  selectedLoad: LoadType | null
  /** The customer's description of an "other" load. */
  otherLoadType: string | null
  /** How many pieces there are, in digits. Only for a load that is priced by the piece. */
  loadQuantity: string | null
  insuranceMsg: LocalizedName | null
  /** In digits. */
  valueOfGoods: string | null
  isHelper: boolean
  selectedHelper: LabourOption | null
  isHelperTerms: boolean
  /** The number of the customer for whom a partner books. */
  actualCustomerMobileNumber: string | null
  /** The fields that are marked as wrong. */
  error: ReadonlySet<Field>
}

/** Reads and changes the form. */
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

/** Another size clears the truck type, the load and the workers. The pick-up time stays until a new type is chosen. */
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

/** Only the description of a load takes letters. All other fields take digits. */
export const withText = (form: BookingForm, field: TypedField, text: string): Partial<BookingForm> => ({
  [field]: acceptText(form[field], text, field === 'otherLoadType' ? undefined : digitsPattern),
})

/** Another load clears the quantity and the description, which belonged to the load before. */
export const withLoad = ({ error }: BookingForm, load: LoadType): Partial<BookingForm> => ({
  selectedLoad: load,
  otherLoadType: null,
  insuranceMsg: null,
  loadQuantity: null,
  error: unmarked(error, 'selectedLoad', 'loadQuantity'),
})

export const withoutHelper = { isHelper: false, selectedHelper: null, isHelperTerms: false }

/** Workers are only booked if an offer is chosen and its terms are accepted. */
export const hasHelper = ({ selectedHelper, isHelperTerms }: BookingForm) => !!selectedHelper && isHelperTerms

/**
 * Stores the slots of a truck type and selects the first one. `before` is the pick-up time when the slots were
 * requested: if the customer has chosen another one since, it stays. It also stays if there are no slots.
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

/** The field of the load sheet that is still missing. */
export function missingOfLoad({ selectedLoad, otherLoadType, loadQuantity }: BookingForm): Field | undefined {
  if (isOtherLoad(selectedLoad)) return otherLoadType?.trim() ? undefined : 'otherLoadType'
  return isPricedByPiece(selectedLoad) && !(Number(loadQuantity) > 0) ? 'loadQuantity' : undefined
}

export const marked = (error: ReadonlySet<Field>, ...fields: Field[]) => new Set([...error, ...fields])
export const unmarked = (error: ReadonlySet<Field>, ...fields: Field[]) =>
  fields.some((field) => error.has(field)) ? new Set([...error].filter((field) => !fields.includes(field))) : error

/** The draft for the screen with the drop points. The form must be complete. */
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
