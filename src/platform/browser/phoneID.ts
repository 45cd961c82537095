import { phone } from '#/platform/phone'
import { randomId } from '#/platform/randomId'

const key = `${phone.os}.phoneID`

/** Tells the phones that browsers play from one another. */
export function phoneID(): string {
  const id = localStorage.getItem(key) ?? randomId()
  localStorage.setItem(key, id)
  return id
}
