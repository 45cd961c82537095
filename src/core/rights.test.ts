import { expect, it } from 'vitest'
import type { Profile } from '#/core/records'
import { canStartMonthlyPlan, isBlocked, isOwner } from '#/core/rights'

const withRight = (write: unknown) => ({ accessPermissions: { monthlyTripRegistration: { write } } })
const employee = { userID: '1', registeredAs: 'company', roleInCompany: 'subUser' } as const

it.each<[Profile, boolean]>([
  [{}, true],
  [{ userID: '1' }, false],
  [{ userID: '1', registeredAs: 'individual' }, true],
  [{ userID: '1', registeredAs: 'partner' }, false],
  [{ userID: '1', registeredAs: 'company' }, true],
  [{ userID: '1', registeredAs: 'company', roleInCompany: '' }, true],
  [{ userID: '1', registeredAs: 'company', roleInCompany: 'superAdmin' }, true],
  [employee, false],
  [{ ...employee, ...withRight(false) }, false],
  [{ ...employee, ...withRight(true) }, true],
  [{ ...employee, ...withRight('yes') }, true],
  [{ ...employee, ...withRight(1) }, true],
])('%j may buy a plan: %s', (profile, isAllowed) => expect(canStartMonthlyPlan(profile)).toBe(isAllowed))

it.each<[Profile, { owner: boolean; blocked: boolean }]>([
  [{}, { owner: true, blocked: false }],
  [
    { userID: '1', roleInCompany: '', status: 'active' },
    { owner: true, blocked: false },
  ],
  [
    { ...employee, status: 'tsuspend' },
    { owner: false, blocked: true },
  ],
])('%j is %j', (profile, { owner, blocked }) => {
  expect([isOwner(profile), isBlocked(profile)]).toEqual([owner, blocked])
})
