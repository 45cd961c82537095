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

test.describe('at the code for a new number', () => {
  test.use({ signedInAs: '0500000003' })

  test('the back key leaves the number as it was', async ({ phone }) => {
    await phone.button('Menu').click()
    await phone.button('Profile').click()
    await phone.button('Edit').click()
    await phone.field('Mobile Number').fill('0577777777')
    await phone.button('Save').click()
    await expect(phone.field('Enter OTP 1')).toBeVisible()
    await phone.mouse.click(10, 10)
    await phone.field('Enter OTP 1').fill('1')
    await phone.back()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await expect(phone.getByText('+966500000003')).toBeVisible()
  })
})

test.describe('between two sheets', () => {
  test.use({ signedInAs: '0500000001' })

  test('the back key closes the sheet that is about to open, not the screen', async ({ phone }) => {
    await chooseTruck(phone, 'Dyna', 'Regular')
    await phone.button(/^Load Type/).click()
    const workers = phone.getByRole('switch', { name: 'Include Worker' })
    await workers.click()
    await phone.back()
    // Closing the workers' sheet returns to the sheet of the load.
    await expect(workers).not.toBeChecked()
    await expect(phone.getByRole('dialog', { name: 'Select Type of load' })).toBeVisible()
  })
})
