import { bookingApi } from '#/booking/api'
import { placementApi } from '#/booking/placement/api'
import {
  chooseLoad,
  chooseTruck,
  expectPlacedOrder,
  openPayment,
  payBy,
  pickup,
  sendTo,
  standHere,
} from './bookingForm'
import { expect, geocoder, goIndoors, hold, type Phone, test } from './phone'

/** Phones that find no position, or find it late. */

const timedOut = (phone: Phone) => phone.getByRole('alertdialog', { name: 'Note' })

const fillIndoors = async (phone: Phone) => {
  await phone.button('Enter Pickup Location').click()
  await phone.field('Enter Pickup location').fill('Al Malaz')
  await phone.button(/^Al Malaz/).click()
  await expect(pickup(phone)).toContainText('Al Malaz')
  await chooseTruck(phone, 'Dyna', 'Regular')
  await chooseLoad(phone, 'Furniture')
  await phone.button('Confirm Pickup').click()
}

test.describe('an individual indoors', () => {
  test.use({ signedInAs: '0500000001' })
  test.beforeEach(async ({ phone }) => {
    await goIndoors(phone)
    await phone.open()
  })

  test('books a truck, and is priced by the last known position', async ({ phone, services }) => {
    await fillIndoors(phone)
    await sendTo(phone)
    await openPayment(phone)
    await payBy(phone, 'Pay at delivery')
    await phone.button('Continue').click()
    await expectPlacedOrder(phone)
    expect(services.received(placementApi.placeOrder)).toMatchObject([
      { lat: 24.774265, long: 46.738586, pickupLocation: [{ address: expect.stringContaining('Al Malaz') }] },
    ])
  })

  test('is told once that his position is not found, and only where he has asked for it', async ({ phone }) => {
    await phone.pass({ minutes: 1 })
    await expect(phone.button('Enter Pickup Location')).toBeVisible()
    await expect(timedOut(phone)).toHaveCount(0)

    for (let presses = 0; presses < 3; presses += 1) await phone.button('My location').click()
    await phone.pass({ minutes: 0.2 })
    await timedOut(phone).getByRole('button', { name: 'Retry' }).click()
    await expect(timedOut(phone)).toHaveCount(0)
    await phone.pass({ minutes: 0.2 })
    await timedOut(phone).getByRole('button', { name: 'Cancel' }).click()
    await expect(timedOut(phone)).toHaveCount(0)

    await phone.button('My location').click()
    await phone.tab('Orders').click()
    await phone.pass({ minutes: 1 })
    await expect(phone.getByRole('heading', { name: 'My Orders' })).toBeVisible()
    await expect(timedOut(phone)).toHaveCount(0)
    await phone.tab('Home').click()
    // The position of hours ago is no pick-up point.
    await expect(phone.getByText('Enter Pickup Location')).toBeVisible()
  })
})

test.describe('a partner indoors', () => {
  test.use({ signedInAs: '0500000002' })

  test('prepares an order without a position', async ({ phone, services }) => {
    await goIndoors(phone)
    await phone.open()
    await fillIndoors(phone)
    await phone.field('Customer mobile number').fill('0500000001')
    await phone.button('Confirm').click()
    await expect(phone.getByText('New order has been placed')).toBeVisible()
    expect(services.received(bookingApi.placePartialOrderByPartnerV2)).toMatchObject([{ lat: null, long: null }])
  })
})

test.describe('a customer whose own address is not found', () => {
  test.use({ signedInAs: '0500000001' })

  test('does not wait for it', async ({ phone, services }) => {
    const lookUps = () => services.requests.filter(({ path }) => path === geocoder).length
    await expect.poll(lookUps).toBe(2)
    hold(phone, services, geocoder, 2)
    await phone.open()
    await expect.poll(lookUps).toBe(4)
    await standHere(phone)
    await chooseTruck(phone, 'Dyna', 'Regular')
    await chooseLoad(phone, 'Furniture')
    await phone.button('Confirm Pickup').click()
    await expect(phone.getByRole('heading', { name: /Drop Location/ })).toBeVisible()
  })
})
