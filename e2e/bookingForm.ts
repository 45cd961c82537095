import en from '#/core/translations/en.json' with { type: 'json' }
import { expect, type Phone } from './phone'

/** What a customer does on the booking form and after it, up to the order's own page. */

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

/** Fills the booking form: a truck with furniture, from where the phone is. */
export async function fillForm(phone: Phone, truck = 'Dyna') {
  await standHere(phone)
  await chooseTruck(phone, truck, 'Regular')
  await chooseLoad(phone, 'Furniture')
  await phone.button('Confirm Pickup').click()
}

export async function find(phone: Phone, place: string) {
  await phone.field('Enter Drop location').fill(place)
  await phone
    .button(new RegExp(`^${place}`))
    .first()
    .click()
}

export async function sendTo(phone: Phone, place = 'Kingdom Centre') {
  await phone.button('Drop Location').click()
  await find(phone, place)
  await phone.button('Confirm Drop Location').click()
}

/** From the price over the invoice to the ways to pay, with a nervous finger. */
export async function openPayment(phone: Phone) {
  await phone.button(/SR Confirm$/).dblclick()
  const invoice = phone.getByRole('dialog', { name: 'Invoice' })
  await invoice.getByRole('button', { name: 'Confirm' }).dblclick({ delay: 150 })
  await paymentSheet(phone)
}

/** From the summary of a monthly plan over its terms to the ways to pay. */
export async function openPlanPayment(
  phone: Phone,
  words: Pick<typeof en, 'Pay' | 'Accept_terms' | 'Tovrak_Pay'> = en,
) {
  await phone.button(words.Pay).click()
  await phone.getByRole('checkbox').click()
  await phone.button(words.Accept_terms).click()
  return paymentSheet(phone, words)
}

export async function paymentSheet(phone: Phone, words: Pick<typeof en, 'Tovrak_Pay'> = en) {
  const sheet = phone.getByRole('dialog', { name: words.Tovrak_Pay })
  // A press on a row that still moves is lost: the sheet takes presses, and stands where it was measured.
  await expect(sheet).toHaveCSS('pointer-events', 'auto')
  await expect(sheet).toHaveCSS('transform', 'matrix(1, 0, 0, 1, 0, 0)')
  return sheet
}

export const payBy = (phone: Phone, mode: string | RegExp) => phone.getByRole('radio', { name: mode }).click()

/** The page of his bank, or for a new card. The app still catches the second press of a double tap as it comes. */
export async function bankPage(phone: Phone) {
  const inTheMiddle = () => document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.localName
  await expect.poll(() => phone.evaluate(inTheMiddle)).toBe('iframe')
  return phone.frameLocator('iframe')
}

/** Presses the button with which such a page ends, reads its last words, and comes back to the app. */
export async function endBankPage(phone: Phone, button: string, lastWords: string) {
  const page = await bankPage(phone)
  await phone.still(async () => {
    await page.getByRole('button', { name: button }).click()
    await expect(page.getByText(lastWords)).toBeVisible()
  })
  await phone.pass({ minutes: 0.1 })
}

export async function confirmAtBank(phone: Phone) {
  await phone
    .frameLocator('iframe')
    .getByLabel(/^Code/)
    .fill(await phone.code())
  await endBankPage(phone, 'Confirm', 'Payment confirmed')
}

/** The order's own page. */
export const arrived = (phone: Phone) => expect(phone.getByText(/^Order # \d+$/)).toBeVisible()
