import { chooseContactNumber } from '#/platform/ContactList'
import { ask } from '#/platform/permission'
import { phone } from '#/platform/phone'

export async function pickContactNumber(): Promise<string | undefined> {
  if (phone.os === 'android' && !(await ask('contacts'))) return undefined
  return chooseContactNumber()
}
