import { expect, type Phone } from './phone'

/** What a customer does on the booking form. */

export const choose = async (phone: Phone, field: string | RegExp, option: string) => {
  await phone.button(field).click()
  await phone.getByRole('radio', { name: option, exact: true }).click()
}

export const chooseTruck = async (phone: Phone, size: string, type: string) => {
  await choose(phone, /^Truck Size/, size)
  await choose(phone, /^Truck Type/, type)
  await expect(phone.button(/^Pickup Time, /)).toBeVisible()
}

export const chooseLoad = async (phone: Phone, load: string) => {
  await choose(phone, /^Load Type/, load)
  await expect(phone.getByRole('radio', { name: load, exact: true })).toBeChecked()
  await phone.button('DONE').click()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
}

export const pickup = (phone: Phone) => phone.button(/^Pickup Location, /)

export const standHere = async (phone: Phone) => {
  await phone.button('My location').click()
  await expect(pickup(phone)).toBeVisible()
}
