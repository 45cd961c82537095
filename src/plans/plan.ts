import dayjs from 'dayjs'
import { DropDownHolder } from '#/core/DropDownHolder'
import { dateText } from '#/core/days'
import { riyals, sumText } from '#/core/money'
import type { MonthlyPriceQuote, TruckSize } from '#/core/records'
import { language, t } from '#/core/translations'

/** What monthly contracts and packages of trips have in common. */

/** The price of one truck or trip and the price of all, without VAT. */
export function planPriceLines({ totalPrice, vatAmount }: MonthlyPriceQuote, quantity: number) {
  const subTotal = riyals(totalPrice, -vatAmount)
  return { one: sumText(subTotal / quantity), subTotal: sumText(subTotal) }
}

/** A day as plans show it: "5-1-2025". */
export const planDay = (date: Date | string | undefined, separator = '-') =>
  dateText(date, ['D', 'M', 'YYYY'].join(separator))

/** A day as the services expect it: "2025-1-5". */
export const serviceDay = (date: Date) => dayjs(date).format('YYYY-M-D')

/** The trucks that are offered for this kind of plan. A size without any offered type stays in the list. */
export const planTrucks = (trucks: TruckSize[] | null, isAllowed: 'allowedMonthlyContracts' | 'allowedMonthlyTrips') =>
  trucks
    ?.filter((size) => size[isAllowed] === 'true')
    .map((size) => ({ ...size, truckDetails: size.truckDetails.filter((type) => type[isAllowed] === 'true') })) ?? null

/** The days on which a plan can start: `count` days, the first of them `first` days from now. */
export const startDays = (now: Date, { first, count }: { first: number; count: number }) =>
  Array.from({ length: count }, (_, index) =>
    dayjs(now)
      .add(first + index, 'days')
      .toDate(),
  )

/** Whether a plan's first day has come while its form was open. The customer is then told to choose another day. */
export function needsAnotherDay(first: Date) {
  if (dayjs(first).isAfter(new Date(), 'day')) return false
  DropDownHolder.alert('warn', t('Please_choose_another_day'))
  return true
}

/** "1 Month", "1.5 Months". Arabic has its own word for two months. */
export const tenureText = (months: number) =>
  months === 2 && language() === 'ara' ? 'شهران' : `${months} ${t(months === 1 ? 'Month' : 'Months')}`

/** "Tomorrow", or "Wed  5 Mar". */
export const startDayText = (day: Date, now: Date) =>
  dayjs(day).isSame(dayjs(now).add(1, 'day'), 'day') ? t('Tomorrow') : dateText(day, 'ddd  D MMM')
