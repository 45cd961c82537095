import { presentContactPickerAsync } from 'expo-contacts/legacy'
import { chooseNumber } from '#/platform/contactNumber'
import { askAndroid } from '#/platform/permissions'

/** Lets the customer choose a phone number from his contacts, and returns it as it is written there. */
export async function pickContactNumber(): Promise<string | undefined> {
  if (!(await askAndroid('android.permission.READ_CONTACTS'))) return undefined
  const contact = await presentContactPickerAsync()
  if (!contact) return undefined
  const { name, firstName, lastName, company = '', phoneNumbers = [] } = contact
  const numbers = phoneNumbers.flatMap(({ number }) => number ?? [])
  // iPhones give no full name.
  return chooseNumber(name || [firstName, lastName].filter(Boolean).join(' ') || company, numbers)
}
