import { chooseContact } from '#/platform/browser/ContactList'
import { ask } from '#/platform/browser/permission'
import { chooseNumber } from '#/platform/contactNumber'
import { phone } from '#/platform/phone'

export async function pickContactNumber(): Promise<string | undefined> {
  if (phone.os === 'android' && !(await ask('contacts'))) return undefined
  const contact = await chooseContact()
  return contact && chooseNumber(contact.name, contact.numbers)
}
