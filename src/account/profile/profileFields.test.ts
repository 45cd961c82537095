import { expect, test } from 'vitest'
import { checkProfile } from '#/account/profile/profileFields'

const full = {
  userName: 'Sara',
  mobileNumber: '0512345678',
  emailId: 'sara@example.sa',
  stcMobileNumber: '0512345678',
  storeName: 'Sara Furniture',
  storeLocation: null,
}

test.each([
  ['an individual with all he needs', 'individual', { stcMobileNumber: null, storeName: null }, undefined, []],
  ['an individual without a number', 'individual', { mobileNumber: null }, 'Please_fill_all_details', ['mobileNumber']],
  ['an unfinished e-mail', 'individual', { emailId: 'sara@' }, 'Please_enter_valid_Email_Id', []],
  ['a partner without a store location', 'partner', {}, undefined, []],
  ['a partner without a store', 'partner', { storeName: null }, 'Please_fill_all_details', ['storeName']],
  ['a partner without a number', 'partner', { mobileNumber: null }, 'Please_fill_all_details', []],
] as const)('%s', (_, registeredAs, changes, warning, marked) => {
  const check = checkProfile({ ...full, ...changes }, registeredAs)
  expect(check.warning).toBe(warning)
  expect(Object.keys(check.error)).toEqual(marked)
})
