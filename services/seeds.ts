import type { UserRecord } from '#/core/records'
import type { ServiceText } from './texts'

/** The sample accounts as the phone page lists them. */
export const seededAccounts = [
  { name: 'Faisal Al Harbi', kind: 'Individual', mobileNumber: '0500000001' },
  { name: 'Noura Al Qahtani', kind: 'Partner', mobileNumber: '0500000002' },
  { name: 'Khalid Al Otaibi', kind: 'Company, owner', mobileNumber: '0500000003' },
  { name: 'Sara Al Ghamdi', kind: 'Company, employee', mobileNumber: '0500000004' },
  { name: 'Majed Al Shehri', kind: 'Blocked account', mobileNumber: '0500000005' },
]

const rimalTrading = {
  companyName: 'Rimal Trading',
  address: 'King Fahd Road, Al Olaya',
  city: 'Riyadh',
  zipCode: '12211',
  vatNumber: '310122393500003',
}

/** The sample accounts. Signing in with any other mobile number creates a new customer. */
export function seedUsers(): UserRecord[] {
  return [
    {
      userID: 'USR1001',
      userName: 'Faisal Al Harbi',
      mobileNumber: '966500000001',
      email: 'faisal@example.sa',
      registeredAs: 'individual',
      status: 'active',
      token: 'signed-in-nowhere',
    },
    {
      userID: 'USR1002',
      userName: 'Noura Al Qahtani',
      mobileNumber: '966500000002',
      email: 'noura@example.sa',
      registeredAs: 'partner',
      status: 'active',
      token: 'signed-in-nowhere',
      stcMobileNumber: '0500000002',
      storeName: 'Noura Home Furniture',
      storeLocation: 'Al Olaya, Riyadh',
    },
    {
      userID: 'USR1003',
      userName: 'Khalid Al Otaibi',
      mobileNumber: '966500000003',
      email: 'khalid@rimaltrading.example.sa',
      registeredAs: 'company',
      roleInCompany: 'superAdmin',
      creditBasedOrders: 'yes',
      accessPermissions: { monthlyTripRegistration: { write: true } },
      status: 'active',
      token: 'signed-in-nowhere',
      ...rimalTrading,
    },
    {
      userID: 'USR1004',
      userName: 'Sara Al Ghamdi',
      mobileNumber: '966500000004',
      email: 'sara@rimaltrading.example.sa',
      registeredAs: 'company',
      roleInCompany: 'subUser',
      creditBasedOrders: 'yes',
      accessPermissions: { monthlyTripRegistration: { write: false } },
      status: 'active',
      token: 'signed-in-nowhere',
      ...rimalTrading,
    },
    {
      userID: 'USR1005',
      userName: 'Majed Al Shehri',
      mobileNumber: '966500000005',
      email: 'majed@example.sa',
      registeredAs: 'individual',
      status: 'blocked',
      reason: 'Three orders were not paid.' satisfies ServiceText,
      token: 'signed-in-nowhere',
    },
  ]
}
