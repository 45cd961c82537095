import { phone } from '#/platform/phone'
import { randomId } from '#/platform/randomId'

const key = `${phone.os}.phoneID`

/** Identifies this simulated phone at the local services, to which several can be connected. */
export function phoneID(): string {
  const id = localStorage.getItem(key) ?? randomId()
  localStorage.setItem(key, id)
  return id
}
