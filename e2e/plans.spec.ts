import { packagesApi } from '#/trips/packages/api'
import { choose, chooseLoad, payBy } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, type Phone, test } from './phone'

/** Packages of trips and rented trucks, after they are bought too. */

test.use({ signedInAs: '0500000003' })

async function fillPackage(phone: Phone) {
  await expect(phone.getByRole('tab', { name: 'Home' })).toBeVisible()
  await openRoute(phone, 'MonthlyTripForm')
  await phone.button('Select City').click()
  await phone.button('Riyadh').click()
  await choose(phone, 'Truck Size', 'Dyna')
  await choose(phone, 'Truck Type', 'Regular')
  await phone.field('Trips per month').fill('٢')
  await chooseLoad(phone, 'Furniture')
  await phone.button('Select contract starting date').click()
  await phone.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
}

test('buys a package of trips by STC Pay and finds it among his packages', async ({ phone, services }) => {
  await fillPackage(phone)
  services.fail(packagesApi.priceOfAMonthlyTrip, 'dropped', 1)
  await phone.button('DONE').click()
  await expect(phone.getByText('Server Issue')).toBeVisible()
  await phone.button('DONE').dblclick()
  await expect(phone.getByText('483')).toBeVisible()

  await phone.button('Pay').click()
  await phone.getByRole('checkbox').click()
  await phone.button('Accept terms').click()
  await payBy(phone, 'STC PAY')
  await phone.button('Continue').click()
  await phone.field('Phone Number').fill('500000003')
  await phone.button('Confirm').dblclick()
  await phone.field('Verification Code').fill(await phone.code())
  await phone.button('Confirm').dblclick()
  await expect(phone.getByText('Start Date: 24/12/2026')).toBeVisible()
  expect(services.received(packagesApi.confirmMonthlyTripPaymentUsingSTCPay)).toHaveLength(1)
})

test('saves the agreement of his contract, whose page goes as it ends', async ({ phone, services }) => {
  await expect(phone.getByRole('tab', { name: 'Home' })).toBeVisible()
  await openRoute(phone, 'MonthlyContractListScreen')
  await phone.button(/30261207/).click()
  await expect(phone.getByText('Bilal Ahmed')).toBeAttached()
  const file = phone.waitForEvent('download')
  await phone.button('Download agreement and invoice').click()
  expect((await file).suggestedFilename()).toMatch(/30261207\.pdf$/)
  await expect.poll(() => services.listeners('USR1003')).toBe(1)
  services.contract('30261207', 'withdraw')
  await expect(phone.getByText('Bilal Ahmed')).toHaveCount(0)
  services.contract('30261207', 'close')
  await expect(phone.getByRole('heading', { name: 'Monthly Contract' })).toBeVisible()
})

test.describe('an employee', () => {
  test.use({ signedInAs: '0500000004' })

  test('without the right to buy sees what a package costs, and does not pay', async ({ phone }) => {
    await fillPackage(phone)
    await phone.button('DONE').click()
    await expect(phone.getByText('483')).toBeVisible()
    await expect(phone.button('Pay')).toBeDisabled()
  })
})
