import { bookingApi } from '#/booking/api'
import { placementApi } from '#/booking/placement/api'
import { orders } from '../services/orders/orderBook'
import { addOrder, type SampleOrder } from '../services/orders/pastOrders'
import type { Services } from '../services/server'
import { payBy } from './bookingForm'
import { expect, hold, openList, type Phone, test } from './phone'

/** Customers repeat an earlier booking. */

function begin({ books }: Services, ...samples: (Partial<SampleOrder> & { userID: string })[]) {
  orders(books).length = 0
  return samples.map((sample) => addOrder(books, { list: 'completed', daysAgo: 3, ...sample }))
}

async function openFavourites(phone: Phone) {
  await phone.button('Menu').click()
  await phone.button('Favourite').click()
  await expect(phone.getByRole('heading', { name: 'Repeat My Bookings' })).toBeVisible()
}

const sheet = (phone: Phone, name: string) => phone.getByRole('dialog', { name })

test.describe('an individual', () => {
  test.use({ signedInAs: '0500000001' })

  test('sees the new name of a booking that was renamed in the list of orders', async ({ phone, services }) => {
    // The list shows the latest booking of a route, but the name may be that of an earlier one.
    begin(
      services,
      { userID: 'USR1001' },
      { userID: 'USR1001', daysAgo: 9, more: { names: { USR1001: 'Shop to flat' } } },
    )
    await openFavourites(phone)
    await expect(phone.getByText('Shop to flat')).toBeVisible()
    await phone.tab('Orders').click()
    await openList(phone, 'Completed')
    await phone.button('Add Name, Shop to flat').click()
    await phone.field('Name your Favourite Booking').fill('Shop to store')
    await phone.getByRole('dialog').getByRole('button', { name: 'DONE' }).click()
    await expect(phone.button('Add Name, Shop to store')).toBeVisible()
    await phone.tab('Home').click()
    await expect(phone.getByText('Shop to store')).toBeVisible()
  })

  test('repeats a booking with another load and workers, paid by wallet and card', async ({ phone, services }) => {
    const trip = { userID: 'USR1001', from: 'Al Olaya', to: 'Al Malqa' }
    begin(services, trip, { ...trip, daysAgo: 9 }, { ...trip, daysAgo: 5, to: 'An Narjis' })
    await openFavourites(phone)
    await expect(phone.button('Send Request')).toHaveCount(2)
    await phone.button('Add Name').first().dblclick()
    await phone.button('Save').click()
    await expect(phone.getByText('Order name is required')).toBeVisible()
    await phone.field('Name your Favourite Booking').fill('Shop to flat')
    await phone.button('Save').dblclick()
    await expect(phone.button('Edit')).toBeVisible()
    await phone.button('More, Shop to flat').click()

    await phone.button('Send Request, Shop to flat').dblclick()
    await phone.getByPlaceholder(/58000/).fill('٥٠٠٠')
    await phone.button('DONE').click()
    await expect(phone.getByRole('radio', { name: 'Furniture' })).toBeChecked()
    await phone.getByRole('radio', { name: 'Electronics' }).click()
    await phone.getByRole('switch', { name: 'Include Worker' }).click()
    await phone.getByRole('radio', { name: 'Two Workers' }).click()
    await phone.button('Terms').click()
    await expect(phone.getByRole('heading', { name: 'Worker Terms' })).toBeVisible()
    await phone.back()
    await phone.getByRole('checkbox').click()
    await phone.button('Add Worker').click()
    await phone.button('DONE').click()
    await expect(phone.getByText('Insurance covers electronics')).toBeVisible()
    services.fail(placementApi.priceOfOrder, 'dropped', 1)
    await phone.button('Confirm').click()
    await expect(phone.getByText('Server Issue')).toBeVisible()
    await phone.button('Confirm').dblclick()

    await payBy(phone, /4242$/)
    await phone.field('Enter CVV').fill('123')
    await phone.button('DONE').dblclick()
    await expect(phone.getByText('Your order has been placed successfully')).toBeVisible()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await expect(phone.getByText('Shop to flat')).toBeVisible()
    const [body, ...more] = services.received(placementApi.placeOrder)
    expect(more).toEqual([])
    expect(body).toMatchObject({
      userID: 'USR1001',
      trucksCount: 2,
      typeOfLoad: 'electronics',
      valueOfGoods: '5000',
      paymentMode: ['4242', 'wallet'],
      cvv: '123',
      version: 'V2',
      targetLocation: [{ address: 'Al Malqa, Riyadh' }],
    })
    expect(body).not.toHaveProperty('actualCustomerName')
    expect(services.received(placementApi.priceOfOrder).at(-1)).toMatchObject({ labourPrice: expect.any(Number) })
  })

  test('orders what is shown while answers are late, and finds the load again after a refused payment', async ({
    phone,
    services,
  }) => {
    begin(services, { userID: 'USR1001' })
    const trucks = hold(phone, services, bookingApi.getAllFleetDetails, 2)
    await phone.open()
    await openFavourites(phone)
    await phone.button('Send Request').click()
    await phone.button('More').click()
    await trucks()
    await phone.button('DONE').click()
    await phone.getByRole('radio', { name: 'Electronics' }).click()
    await phone.button('DONE').click()
    const price = hold(phone, services, placementApi.priceOfOrder)
    await phone.button('Confirm').click()
    await price.asked
    // Another time would be shown, but not sent.
    await expect(phone.getByRole('radio', { name: '23/12/2026' })).toHaveCSS('pointer-events', 'none')
    await price()
    await payBy(phone, /4242$/)
    await phone.field('Enter CVV').fill('123')
    services.fail(placementApi.placeOrder, { error: 'Your bank has refused' }, 1)
    await phone.button('DONE').click()
    await expect(phone.getByText('Your bank has refused')).toBeVisible()
    expect(services.received(placementApi.placeOrder)).toMatchObject([{ trucksCount: 2 }])
    await phone.button('Send Request').click()
    await phone.button('DONE').click()
    await expect(phone.getByRole('radio', { name: 'Electronics' })).toBeChecked()
  })

  test('gives up in the middle: a late answer opens nothing', async ({ phone, services }) => {
    begin(services, { userID: 'USR1001' })
    const answer = hold(phone, services, bookingApi.getLoadInsuranceCoveredStatus)
    // The list of trucks fails to load at the start of the app, and is requested again.
    const mend = services.fail(bookingApi.getAllFleetDetails, 'dropped')
    await phone.open()
    await openFavourites(phone)
    await phone.button('Send Request').click()
    await expect(phone.getByText('Server Issue')).toBeVisible()
    mend()
    await phone.button('Send Request').click()
    await phone.button('DONE').click()
    await expect(phone.getByRole('radio', { name: 'Furniture' })).toBeChecked()
    await phone.button('DONE').click()
    await phone.back()
    await answer()
    await phone.pass({ minutes: 1 })
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await expect(phone.button('Send Request')).toBeVisible()
  })
})

test.describe('a partner', () => {
  test.use({ signedInAs: '0500000002' })

  test('names the customer, and corrects a wrong code of STC Pay', async ({ phone, services }) => {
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
