import { chooseTruck } from './bookingForm'
import { expect, test } from './phone'

test.describe('the back key of an Android phone', () => {
  test.use({ permissions: [] })

  test('waits for the phone’s own questions, and leaves the app at one press also after a restart', async ({
    phone,
  }) => {
    const question = phone.getByRole('alertdialog')
    await expect(question).toBeVisible()
    await phone.back()
    await expect(question).toBeVisible()
    await phone.button('Don’t allow').click()

    await phone.reload()
    await phone.passSplash()
    await expect(phone.button('Get OTP')).toBeVisible()
    await phone.back()
    await phone.getByRole('button', { name: 'Tovrak', exact: true }).click()
    await phone.locator('#root svg').first().waitFor()
  })
})

test.describe('between two sheets', () => {
  test.use({ signedInAs: '0500000001' })

  test('the back key gives up the one that is coming, not the screen', async ({ phone }) => {
    await chooseTruck(phone, 'Dyna', 'Regular')
    await phone.button(/^Load Type/).click()
    const workers = phone.getByRole('switch', { name: 'Include Worker' })
    await workers.click()
    await phone.back()
    // The workers' sheet leads back to the load.
    await expect(workers).not.toBeChecked()
    await expect(phone.getByRole('dialog', { name: 'Select Type of load' })).toBeVisible()
  })
})
