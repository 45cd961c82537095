import en from '#/core/translations/en.json' with { type: 'json' }
import { expect, type Phone } from './phone'

/** The steps of a booking, from the booking form to the page of the placed order. */

export const choose = async (phone: Phone, field: string | RegExp, option: string) => {
  await phone.button(field).click()
  // The name of a truck also says how much it carries.
  await phone.getByRole('radio', { name: new RegExp(`^${option}(,|$)`) }).click()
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

/** Chooses the phone's position as the pick-up point. */
export const standHere = async (phone: Phone) => {
  await phone.button('My location').click()
  await expect(pickup(phone)).toBeVisible()
}

/** Drags the map under its pin. */
export const drag = async (phone: Phone, by: { x: number; y: number }) => {
  await phone.mouse.move(200, 300)
  await phone.mouse.down()
  await phone.mouse.move(200 + by.x, 300 + by.y, { steps: 5 })
  await phone.mouse.up()
}

/** Fills the booking form: a truck with furniture, picked up at the phone's position. */
export async function fillForm(phone: Phone, truck = 'Dyna') {
  await standHere(phone)
  await chooseTruck(phone, truck, 'Regular')
  await chooseLoad(phone, 'Furniture')
  await phone.button('Confirm Pickup').click()
}

/** Searches for a place, and chooses the first one that is found. */
export async function find(phone: Phone, place: string) {
  await phone.field('Enter Drop location').fill(place)
  await phone
    .button(new RegExp(`^${place}`))
    .first()
    .click()
}

/** Chooses a place as the drop point. */
export async function sendTo(phone: Phone, place = 'Kingdom Centre') {
  await phone.button('Drop Location').click()
  await find(phone, place)
  await phone.button('Confirm Drop Location').click()
}

/** Goes from the price through the invoice to the payment sheet, with double taps. */
export async function openPayment(phone: Phone) {
  await phone.button(/SR Confirm$/).dblclick()
  const invoice = phone.getByRole('dialog', { name: 'Invoice' })
  await invoice.getByRole('button', { name: 'Confirm' }).dblclick({ delay: 150 })
  await paymentSheet(phone)
}

/** Goes from the summary of a monthly plan through its terms to the payment sheet. */
export async function openPlanPayment(
  phone: Phone,
  words: Pick<typeof en, 'Pay' | 'Accept_terms' | 'Tovrak_Pay'> = en,
) {
  await phone.button(words.Pay).click()
  await phone.getByRole('checkbox').check()
  await phone.button(words.Accept_terms).click()
  return paymentSheet(phone, words)
}

export async function paymentSheet(phone: Phone, words: Pick<typeof en, 'Tovrak_Pay'> = en) {
  const sheet = phone.getByRole('dialog', { name: words.Tovrak_Pay })
  await expect(sheet).toBeVisible()
  return sheet
}

/** Chooses how to pay. The button of the sheet then pays. */
export const payBy = (phone: Phone, mode: string | RegExp) => phone.getByRole('radio', { name: mode }).click()

/**
 * Returns the bank's page, or the one for a new card, once it accepts presses: at first the app covers it against
 * double taps.
 */
export async function bankPage(phone: Phone) {
  const inTheMiddle = () => document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.localName
  await expect.poll(() => phone.evaluate(inTheMiddle)).toBe('iframe')
  return phone.frameLocator('iframe')
}

/** Ends the bank's page by a button, checks the result that the page shows, and waits until the app closes it. */
export async function endBankPage(phone: Phone, button: string, result: string) {
  const page = await bankPage(phone)
  await phone.still(async () => {
    await page.getByRole('button', { name: button }).click()
    await expect(page.getByText(result)).toBeVisible()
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

/** The question before a purchase if the answer to an earlier one was lost. */
export const lostAnswerQuestion = (phone: Phone) =>
  phone.getByRole('alertdialog', { name: 'An earlier request of yours got no answer.' })

/** Pays although the answer to an earlier payment was lost. */
export const continueWithoutAnswer = (phone: Phone) =>
  lostAnswerQuestion(phone).getByRole('button', { name: 'Continue' }).click()

/** Checks that the page of the placed order is open. */
export const expectPlacedOrder = (phone: Phone) => expect(phone.getByText(/^Order # \d+$/)).toBeVisible()
