import dayjs from 'dayjs'
import { DropDownHolder } from '#/core/DropDownHolder'
import { dateText } from '#/core/days'
import { riyals } from '#/core/money'
import type { MonthlyPriceQuote, Profile, TruckSize } from '#/core/records'
import { language, t } from '#/core/translations'

/** What monthly contracts and packages of trips have in common. */

/** Who may buy: guests and individuals, and of a company its owner and whom he has given the right. */
export function canStartMonthlyPlan({ registeredAs, roleInCompany = 'superAdmin', ...profile }: Profile) {
  if (!registeredAs) return !profile.userID
  if (registeredAs !== 'company') return registeredAs === 'individual'
  return roleInCompany === 'superAdmin' || profile.accessPermissions?.monthlyTripRegistration?.write === true
}

/** The price of one truck or trip, and of all: both without VAT, with two decimals. */
export function planPriceLines({ totalPrice, vatAmount }: MonthlyPriceQuote, quantity: number) {
  const subTotal = riyals(totalPrice, -vatAmount)
  return { one: (subTotal / quantity).toFixed(2), subTotal: subTotal.toFixed(2) }
}

/** "5-1-2025": the day as the plans show it. */
export const planDay = (date: Date | string | undefined, separator = '-') =>
  date ? dateText(date, ['D', 'M', 'YYYY'].join(separator)) : ''

/** "2025-1-5": the day as the services read it. */
export const serviceDay = (date: Date) => dayjs(date).format('YYYY-M-D')

/** The trucks that a kind of plan offers. A size none of whose types is on offer stays, without types. */
export const planTrucks = (trucks: TruckSize[] | null, isAllowed: 'allowedMonthlyContracts' | 'allowedMonthlyTrips') =>
  trucks
    ?.filter((size) => size[isAllowed] === 'true')
    .map((size) => ({ ...size, truckDetails: size.truckDetails.filter((type) => type[isAllowed] === 'true') })) ?? null

/** The days on which a plan can begin: so many of them, the first one so many days from now. */
export const startDays = (now: Date, { first, count }: { first: number; count: number }) =>
  Array.from({ length: count }, (_, index) =>
    dayjs(now)
      .add(first + index, 'days')
      .toDate(),
  )

/** The first day of a plan may come while its form lies open: then the customer hears that he needs another one. */
export function needsAnotherDay(first: Date) {
  if (dayjs(first).isAfter(new Date(), 'day')) return false
  DropDownHolder.alert('warn', t('Please_choose_another_day'))
  return true
}

/** "1 Month", "1.5 Months". Arabic has a word of its own for two of them. */
export const tenureText = (months: number) =>
  months === 2 && language() === 'ara' ? 'شهران' : `${months} ${t(months === 1 ? 'Month' : 'Months')}`

/** "Tomorrow", or "Wed  5 Mar". */
export const startDayText = (day: Date, now: Date) =>
  dayjs(day).isSame(dayjs(now).add(1, 'day'), 'day') ? t('Tomorrow') : dateText(day, 'ddd  D MMM')
