import { isDeepStrictEqual } from 'node:util'
import type { bookingApi } from '#/booking/api'
import {
  getIntervals,
  getIntervalsFromParticularDate,
  getTimeIntervals,
  pickupTimeOf,
  startOf,
  type TimeSlotDay,
} from '#/booking/timeSlots'
import { truckTypeOf } from '#/booking/trucks'
import type { LocalizedName, PartialOrder } from '#/core/records'
import { checkActive, nationalNumber } from '../auth/handlers'
import { type Books, table } from '../books'
import { beside, type Handlers, Refused } from '../handlers'
import { packageOf } from '../trips/packages'
import { catalogue, workerOffers } from './catalogue'
import { pastBookingsOf } from './pastBookings'

const labour = table(workerOffers)

/** Orders that partners prepared and whose customers have not completed them yet. */
export const partialOrders = table((): PartialOrder[] => [])

const customerOf = (books: Books, order: PartialOrder) => books.userOf(order.actualCustomerMobileNumber)?.userID

/** The prepared orders in a user's list: a partner's own ones, or those that wait for this customer. */
export const partialOrdersOf = (books: Books, userID: string) =>
  partialOrders(books).filter((order) => order.userID === userID || customerOf(books, order) === userID)

const daysOnOffer = 7

/** The pick-up times that can be chosen for a truck. A trip of a package must lie between its first and last day. */
function slotsOf(books: Books, truckSize: string, truckType: string, tripID = ''): TimeSlotDay[] {
  const type = truckTypeOf(catalogue(books), { truckSize, truckType })
  if (!type) throw new Refused('This truck is not available.')
  const now = books.now()
  const { tripStartDate = now, tripEndDate } = packageOf(books, tripID) ?? {}
  const start = new Date(tripStartDate)
  const { dates, times } = start > now ? getIntervalsFromParticularDate(now, type, start) : getIntervals(now, type)
  const isInPackage = ({ value }: { value: string }) =>
    !tripEndDate || startOf(pickupTimeOf(value, '')) <= new Date(tripEndDate)
  return dates
    .filter(isInPackage)
    .slice(0, daysOnOffer)
    .map(({ label, value }, index) => {
      const slots = index === 0 ? times : getTimeIntervals(startOf(pickupTimeOf(value, '')), type.timeGap)
      const { day, month, year } = pickupTimeOf(value, '')
      return { label, value: `${day}-${month}-${year}`, timeSlots: slots.map((slot) => ({ value: slot })) }
    })
    .filter((day) => day.timeSlots.length > 0)
}

const bookingHours: LocalizedName = {
  eng: 'Trucks are loaded daily from 8:30 AM to 2:30 PM and from 8:20 PM to 2:00 AM, on Fridays from 1:00 PM.',
  ar: 'يتم التحميل يومياً من 8:30 صباحاً إلى 2:30 ظهراً ومن 8:20 مساءً إلى 2:00 صباحاً، ويوم الجمعة من 1:00 ظهراً.',
  urdu: 'لوڈنگ روزانہ صبح 8:30 سے دوپہر 2:30 تک اور رات 8:20 سے 2:00 بجے تک ہوتی ہے، جمعہ کو دوپہر 1:00 بجے سے۔',
}

/** Notices for loads with special insurance terms, by the load's English name. */
const insuranceNotices: Record<string, LocalizedName> = Object.fromEntries([
  ...['cattle', 'vegetables and fruit', 'scrap'].map((load) => [
    load,
    {
      eng: 'Insurance does not cover this type of load.',
      ar: 'التأمين لا يغطي هذا النوع من الحمولة.',
      urdu: 'اس قسم کے سامان کی انشورنس نہیں ہوتی۔',
    },
  ]),
  [
    'electronics',
    {
      eng: 'Insurance covers electronics in their original packaging only.',
      ar: 'يغطي التأمين الإلكترونيات في عبواتها الأصلية فقط.',
      urdu: 'الیکٹرانکس کی انشورنس صرف اصل پیکنگ میں ہوتی ہے۔',
    },
  ],
])

export const bookingHandlers: Handlers<typeof bookingApi> = {
  getAllFleetDetails: (_, books) => catalogue(books),
  workerPrice: (_, books) => labour(books),
  getOrderBookingTimingsMessage: () => bookingHours,

  getTimeSlots: ({ truckSize, truckType, tripID }, books) => slotsOf(books, truckSize, truckType, tripID),

  validateOrderPickupTime: ({ pickupDateTime }, books) => {
    if (startOf(pickupDateTime) <= books.now()) throw new Refused('This pickup time has passed. Please select another.')
    return true
  },

  getLoadInsuranceCoveredStatus: ({ loadType }) => {
    const message = insuranceNotices[loadType.toLowerCase()]
    return message ? beside(true, { message }) : true
  },

  placePartialOrderByPartnerV2: (order, books) => {
    checkActive(order.userID, books)
    const { pickupDate, lat, long, ...rest } = order
    // Refuses a mistyped number: no customer could complete the order.
    nationalNumber(order.actualCustomerMobileNumber)
    const location = lat === null || long === null ? [] : [{ latitude: lat, longitude: long }]
    const prepared = { ...rest, pickupTime: pickupDate, location }
    // A partner who got no answer may send the same order again. It is stored once.
    const isKnown = partialOrders(books).some((known) => isDeepStrictEqual({ ...known, ...prepared }, known))
    if (!isKnown) partialOrders(books).push({ ...prepared, orderID: books.nextID(''), date: books.now().toISOString() })
    return true
  },

  /** Returns a single order itself, but of several only the number: the customer then chooses one from the list. */
  getPartialOrderDetailsOfAUser: ({ userID }, books) => {
    const waiting = partialOrders(books).filter((order) => customerOf(books, order) === userID)
    const order = waiting.at(-1)
    if (!order) return {}
    const partnerName = books.user(order.userID)?.userName
    return beside(waiting.length === 1 ? order : waiting.length, { partnerName })
  },

  userUniqueOrders: ({ userID }, books) => {
    const bookings = pastBookingsOf(books, userID)
    return bookings.length > 0 ? bookings : 'There are no Orders on this UserID'
  },
}
