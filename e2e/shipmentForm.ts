import { paymentSheet } from './bookingForm'
import { expect, type Phone } from './phone'

/** The steps of an express shipment, up to the payment sheet. */

/** Fills in the pick-up time, the goods and the kind of truck. */
export async function describeGoods(phone: Phone) {
  await phone.getByRole('radio', { name: '22 Tuesday' }).click()
  await expect(phone.getByRole('radio', { name: /^Morning/ })).toBeDisabled()
  await phone.getByRole('radio', { name: /^Evening/ }).click()
  await phone.field('Item Description').fill('Shoes')
  await phone.field('Declared Value').fill('١٥٠٠')
  const chooser = phone.waitForEvent('filechooser')
  await phone.button('Upload Picture').click()
  await phone.button('Gallery').click()
  await (await chooser).setFiles({ name: 'shoes.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('a picture') })
  await phone.getByRole('radio', { name: 'Cold' }).click()
}

/** Goes from the filled form through the price to the payment sheet. */
export async function openShipmentPayment(phone: Phone) {
  await phone.button('Deliver Before 25-12-2026 Confirm').dblclick()
  await phone.button('Pay now').dblclick({ delay: 150 })
  return paymentSheet(phone)
}
