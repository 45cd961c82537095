import { expect, it } from 'vitest'
import { canStartMonthlyPlan, planDay, planPriceLines, serviceDay } from '#/contracts/plan/plan'
import type { MonthlyPriceQuote, Profile } from '#/core/records'

const mayBuy = { monthlyTripRegistration: { write: true } }

it.each<[Profile, boolean]>([
  [{}, true],
  [{ userID: '1' }, false],
  [{ userID: '1', registeredAs: 'individual' }, true],
  [{ userID: '1', registeredAs: 'partner' }, false],
  [{ userID: '1', registeredAs: 'company' }, true],
  [{ userID: '1', registeredAs: 'company', roleInCompany: 'superAdmin' }, true],
  [{ userID: '1', registeredAs: 'company', roleInCompany: 'subUser' }, false],
  [{ userID: '1', registeredAs: 'company', roleInCompany: 'subUser', accessPermissions: mayBuy }, true],
])('%j may buy a plan: %s', (profile, isAllowed) => expect(canStartMonthlyPlan(profile)).toBe(isAllowed))

it.each([
  [575, 75, 5, '100.00', '500.00'],
  [345, 45, 3, '100.00', '300.00'],
  [0.3, 0.1, 1, '0.20', '0.20'],
])('shares %d with %d VAT among %d', (totalPrice, vatAmount, quantity, one, subTotal) =>
  expect(planPriceLines({ totalPrice, vatAmount } as MonthlyPriceQuote, quantity)).toEqual({ one, subTotal }),
)

it('writes days without leading zeros, for the customer and for the services', () => {
  const day = new Date(2025, 0, 5, 1, 30)
  expect([planDay(day), planDay(day, '/'), planDay(undefined), serviceDay(day)]).toEqual([
    '5-1-2025',
    '5/1/2025',
    '',
    '2025-1-5',
  ])
})
