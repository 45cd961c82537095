import { bookingApi } from '#/booking/api'
import { placementApi } from '#/booking/placement/api'
import { orders } from '../services/orders/orderBook'
import { addOrder, type Told } from '../services/orders/pastOrders'
import type { Services } from '../services/server'
import { payBy } from './bookingForm'
import { expect, type Phone, test } from './phone'

/** A customer books again what he has booked before. */

function begin({ books }: Services, ...told: (Partial<Told> & { userID: string })[]) {
  orders(books).length = 0
  return told.map((one) => addOrder(books, { list: 'completed', daysAgo: 3, ...one }))
}

async function openFavourites(phone: Phone) {
  await phone.button('Menu').click()
  await phone.button('Favourite').click()
  await expect(phone.getByRole('heading', { name: 'Repeat My Bookings' })).toBeVisible()
}

const sheet = (phone: Phone, name: string) => phone.getByRole('dialog', { name })

test.describe('an individual', () => {
  test.use({ signedInAs: '0500000001' })

  test('gives it up in the middle: nothing late opens', async ({ phone, services }) => {
    begin(services, { userID: 'USR1001' })
    let answer = () => {}
    services.fail(bookingApi.getLoadInsuranceCoveredStatus, { late: new Promise<void>((done) => (answer = done)) }, 1)
    await openFavourites(phone)
    await phone.button('Send Request').click()
    await phone.button('DONE').click()
    await expect(sheet(phone, 'Select Type of load')).toBeVisible()
    await phone.button('DONE').click()
    await phone.back()
    const isAnswered = phone.waitForResponse(/getLoadInsuranceCoveredStatus/)
    answer()
    await isAnswered
    await phone.pass({ minutes: 1 })
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await expect(phone.button('Send Request')).toBeVisible()
  })
})

test.describe('a partner', () => {
  test.use({ signedInAs: '0500000002' })

  test('names his customer, and mends a wrong code of STC Pay', async ({ phone, services }) => {
    begin(services, { userID: 'USR1002' })
    await openFavourites(phone)
    await phone.button('Send Request').click()
    const customer = sheet(phone, 'Actual Customer details')
    await phone.field('Customer Email').fill('huda@')
    await customer.getByRole('button', { name: 'Confirm' }).click()
    await expect(phone.field('Customer Email')).toHaveAttribute('aria-invalid', 'true')
    await phone.field('Customer Email').fill('')
    await phone.field(/^Customer mobile number/).fill('0555123456')
    await customer.getByRole('button', { name: 'Confirm' }).click()
    await phone.button('DONE').click()
    await expect(sheet(phone, 'Select Type of load')).toBeVisible()
    await phone.button('DONE').click()
    await phone.button('Confirm').click()

    await payBy(phone, 'STC PAY')
    await phone.button('DONE').click()
    await phone.field('Phone Number').fill('500000002')
    await phone.button('Confirm').click()
    await phone.field('Verification Code').fill('0')
    await phone.button('Confirm').click()
    await expect(phone.getByText('Wrong code')).toBeVisible()
    await phone.field('Verification Code').fill(await phone.code())
    await phone.button('Confirm').click()
    await expect(phone.getByText('Your order has been placed successfully')).toBeVisible()
    expect(services.received(placementApi.placeOrder).at(-1)).toMatchObject({
      actualCustomerName: null,
      actualCustomerMobileNumber: '0555123456',
      actualCustomerEmail: null,
    })
  })
})
