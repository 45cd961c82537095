import { contractsApi } from '#/contracts/api'
import { orderDetailsApi } from '#/orders/api'
import { contracts } from '../services/contracts/contracts'
import { choose, chooseLoad, confirmAtBank, drag, openPlanPayment, payBy } from './bookingForm'
import { expect, geocoder, hold, lookElsewhere, type Phone, test } from './phone'
import { readPdf } from './readPdf'

/** A company rents trucks by the month. */

test.use({ signedInAs: '0500000003' })

const address = (phone: Phone) => phone.button(/^Address, /)

/** Confirms the city, chooses an address on the map, and returns to the form. */
async function chooseAddress(phone: Phone, place: string) {
  await phone.getByRole('dialog', { name: 'Select Rental City' }).getByRole('button', { name: 'Confirm' }).click()
  await expect(phone.button('Confirm')).toBeEnabled()
  await phone.field('Search').fill(place)
  await phone
    .button(new RegExp(`^${place}`))
    .first()
    .click()
  await expect(phone.getByText(new RegExp(place)).filter({ visible: true })).toBeVisible()
  await phone.button('Confirm').dblclick()
  await expect(address(phone)).toContainText(place)
}

async function fillForm(phone: Phone, { trucks = 1, tenure = '1 Month' } = {}) {
  await phone.button('Monthly Rent').click()
  await phone.button('Confirm').click()
  await phone.button('Select rental city').click()
  await chooseAddress(phone, 'Kingdom Centre')
  await phone.button('Where will be truck used?').click()
  await phone.getByRole('radio', { name: 'Within the city' }).click()
  await phone.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  await choose(phone, 'Truck Size', 'Pickup')
  await choose(phone, 'Truck Type', 'Regular')
  await chooseLoad(phone, 'Furniture')
  for (let more = 1; more < trucks; more++) await phone.button('More').click()
  await phone.button('Select Start date & Tenure').click()
  await phone.getByRole('dialog', { name: 'Contract Starting date' }).getByRole('button', { name: 'Next' }).click()
  const wheel = phone.getByRole('dialog', { name: 'Contract Tenure' })
  await expect(wheel.getByRole('radio', { name: '2 Months' })).toBeChecked()
  await wheel.getByRole('radio', { name: tenure }).click()
  await expect(wheel.getByRole('radio', { name: tenure })).toBeChecked()
  await wheel.getByRole('button', { name: 'Next' }).click()
  await expect(phone.button(`Select Start date & Tenure, 24 Dec 2026, ${tenure}`)).toBeVisible()
}

test('rents a truck for a month, and finds the contract in the list', async ({ phone, services }) => {
  await fillForm(phone)

  // The address is changed while the price is loading: that price must not be used.
  const answer = hold(phone, services, contractsApi.priceOfAMonthlyContract)
  await phone.button('Confirm').click()
  await answer.asked
  await address(phone).click()
  await chooseAddress(phone, 'King Khalid International Airport')
  await answer()
  await expect(phone.getByRole('heading', { name: 'Request Truck For Month' })).toBeVisible()

  // The cities are only looked at while the price is loading: it still counts.
  const answerAnew = hold(phone, services, contractsApi.priceOfAMonthlyContract)
  await phone.button('Confirm').click()
  await answerAnew.asked
  await address(phone).click()
  await expect(phone.getByRole('dialog', { name: 'Select Rental City' })).toBeVisible()
  await answerAnew()
  await phone.back()
  await expect(phone.getByText('4830')).toBeVisible()
  expect(services.received(contractsApi.priceOfAMonthlyContract).at(-1)).toMatchObject({
    userID: 'USR1003',
    from: 'Riyadh',
    address: expect.stringContaining('King Khalid International Airport'),
    contractStartingDate: '2026-12-24',
    contractTenure: 30,
    withinCity: true,
  })
  await openPlanPayment(phone)
  await phone.getByRole('switch', { name: 'Tovrak Pay' }).click()
  await phone.button('Continue').click()
  await expect(phone.getByText('Your monthly contract has been placed.')).toBeVisible()
  await expect(phone.getByText('Start Date: 24/12/2026')).toBeVisible()
})

test('asks for the price in the city as the service names it, also after the pin has moved', async ({
  phone,
  services,
}) => {
  await fillForm(phone)
  await address(phone).click()
  const makkah = phone.getByRole('radio', { name: 'Makkah' })
  await makkah.click()
  await expect(makkah).toBeChecked()
  await chooseAddress(phone, 'Makkah Mall')
  // A screen that has just come to the front can miss the first drag.
  await expect(async () => {
    await drag(phone, { x: 0, y: 60 })
    await expect(address(phone)).not.toContainText('Makkah Mall', { timeout: 2000 })
  }).toPass()
  // The map calls this city "Mecca".
  await expect(address(phone)).toContainText('Mecca')
  await phone.button('Confirm').click()
  await expect
    .poll(() => services.received(contractsApi.priceOfAMonthlyContract))
    .toMatchObject([{ from: 'Makkah', to: 'Makkah' }])
})

test('can choose an address before the map has found the city', async ({ phone, services }) => {
  await expect(phone.button('Monthly Rent')).toBeVisible()
  // A contract does not need the position of the phone, so the form does not wait for its address.
  const answerForPhone = hold(phone, services, geocoder)
  await phone.button('Monthly Rent').click()
  await expect(phone.button('Confirm')).toBeEnabled()
  await answerForPhone()

  const answerForCity = hold(phone, services, geocoder)
  await phone.button('Select rental city').click()
  await phone.getByRole('dialog', { name: 'Select Rental City' }).getByRole('button', { name: 'Confirm' }).click()
  await phone.field('Search').fill('Kingdom Centre')
  await phone.button(/^Kingdom Centre/).click()
  await expect(phone.button('Confirm')).toBeEnabled()
  await answerForCity()
  await phone.button('Confirm').click()
  await expect(address(phone)).toContainText('Kingdom Centre')
})

test.describe('a guest', () => {
  test.use({ signedInAs: undefined })

  test('signs in to pay, and sees drivers join and leave the contract', async ({ phone, services }) => {
    await phone.button('Skip').click()
    await phone.button('Don’t allow').click()
    await fillForm(phone, { trucks: 2, tenure: '3 Months' })
    await phone.button('Confirm').click()
    await expect(phone.getByText('28980')).toBeVisible()
    expect(services.received(contractsApi.priceOfAMonthlyContract)[0]).not.toHaveProperty('userID')
    await phone.button('Pay').click()
    await phone.field('Mobile Number').fill('500000003')
    await phone.button('Get OTP').click()
    await expect(phone.getByText('Hello, Khalid Al Otaibi')).toBeVisible()
    await expect(phone.getByRole('dialog')).toHaveCount(0)

    await openPlanPayment(phone)
    await payBy(phone, 'STC PAY')
    await phone.button('Continue').click()
    await phone.field('Phone Number').fill('500000003')
    await phone.button('Confirm').click()
    await expect.poll(() => services.textMessages.at(-1)?.text).toContain('23980.00')
    await phone.field('Verification Code').fill(await phone.code())
    await phone.button('Confirm').click()
    await phone
      .button(/^Contract NO/)
      .first()
      .click()
    await expect(phone.getByText('3 Months')).toBeVisible()

    const { contractID = '' } = contracts(services.books).at(-1) ?? {}
    const sees = async (...names: string[]) => {
      await expect(phone.getByText(/^Driver Code/)).toHaveCount(names.length)
      for (const name of names) await expect(phone.getByText(name)).toBeAttached()
    }
    await expect.poll(() => services.listeners('USR1003')).toBe(1)
    services.contract(contractID, 'assign')
    await sees('Hamad Al Shammari')
    // The connection breaks, so the phone gets no event for the second driver.
    services.breakLines('USR1003')
    services.contract(contractID, 'assign')
    await sees('Hamad Al Shammari', 'Bilal Ahmed')
    services.contract(contractID, 'withdraw')
    await sees('Hamad Al Shammari')

    services.fail(orderDetailsApi.getDriverCurrentLocationForUser, 'dropped', 1)
    await phone.button('Driver Location').click()
    await expect(phone.getByText('Something went wrong')).toBeVisible()
    await lookElsewhere(phone)
    await expect(phone.getByRole('button', { name: 'Zoom in' })).toBeVisible()
    services.contract(contractID, 'withdraw')
    await phone.back()
    await sees()

    const file = phone.waitForEvent('download')
    await phone.button('Download agreement and invoice').dblclick()
    const { text } = await readPdf(await (await file).path())
    expect(services.received(contractsApi.monthlyContractInvoice)).toHaveLength(1)
    expect(text).toMatch(
      new RegExp(
        `${contractID}.*Rimal Trading.*Riyadh.*Pickup.*Number of trucks 2 Days 90 Area Within the city .*VAT \\(15%\\) .* SR Total .* SR Payment Mode `,
      ),
    )
    services.contract(contractID, 'close')
    await expect(phone.getByRole('heading', { name: 'Monthly Contract' })).toBeVisible()
  })
})

test('confirms the payment with the bank, and begins the next contract in another city', async ({
  phone,
  services,
}) => {
  await fillForm(phone)
  // The first day of the contract passes while the form is open.
  await phone.pass({ days: 2 })
  await phone.button('Confirm').click()
  await expect(phone.getByText('This day has passed')).toBeVisible()
  for (const name of ['Contract Starting date', 'Contract Tenure'])
    await phone.getByRole('dialog', { name }).getByRole('button', { name: 'Next' }).click()
  await expect(phone.button(/^Select Start date & Tenure, 26 Dec 2026/)).toBeVisible()
  await phone.button('Confirm').click()
  await openPlanPayment(phone)
  await payBy(phone, /3507$/)
  await phone.field('Enter CVV').fill('123')
  await phone.button('Continue').click()
  await confirmAtBank(phone)
  await expect(phone.getByRole('button', { name: 'Truck Size', exact: true })).toBeVisible()

  const cities = phone.getByRole('dialog', { name: 'Select Rental City' })
  services.fail(contractsApi.monthlyContractsRequestedCity, 'dropped', 1)
  for (const answer of ['Server Issue', 'Thank you. We tell you when we serve this city.']) {
    await phone.button('Select rental city').click()
    await cities.getByRole('button', { name: 'CLICK HERE' }).click()
    await phone.field('City name').fill('Hail')
    await phone.button('SAVE').click()
    await phone.getByText(answer).click()
  }

  await phone.button('Select rental city').click()
  await cities.getByRole('radio', { name: 'Jeddah' }).click()
  await expect(cities.getByRole('radio', { name: 'Jeddah' })).toBeChecked()
  await cities.getByRole('button', { name: 'Confirm' }).click()
  await phone.field('Search').fill('Kingdom Centre')
  await phone.button(/^Kingdom Centre/).click()
  await expect(phone.getByText(/^Kingdom Centre/)).toBeVisible()
  await phone.button('Confirm').click()
  await expect(phone.getByText("You can't place the order out side of Jeddah")).toBeVisible()
  await phone.back()
  await expect(phone.button('Select rental city')).toBeVisible()
  expect(services.received(contractsApi.monthlyContractsRequestedCity).at(-1)).toEqual({
    userID: 'USR1003',
    cityName: 'Hail',
  })
})
