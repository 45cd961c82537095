import { chooseContactNumber } from '#/platform/browser/ContactList'
import { ask } from '#/platform/browser/permission'
import { phone } from '#/platform/phone'

export async function pickContactNumber(): Promise<string | undefined> {
  if (phone.os === 'android' && !(await ask('contacts'))) return undefined
  return chooseContactNumber()
}
