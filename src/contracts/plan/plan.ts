import dayjs from 'dayjs'
import { riyals } from '#/core/money'
import type { MonthlyPriceQuote, Profile } from '#/core/records'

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
  date ? dayjs(date).format(['D', 'M', 'YYYY'].join(separator)) : ''

/** "2025-1-5": the day as the services read it. */
export const serviceDay = (date: Date) => dayjs(date).format('YYYY-M-D')
