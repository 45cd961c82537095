import { tripsApi } from '#/trips/api'
import { find, pickup, standHere } from './bookingForm'
import { expect, type Phone, test } from './phone'

test.use({ signedInAs: '0500000003' })

const openPackages = async (phone: Phone) => {
  await phone.button(/^Trips package/i).click()
  await expect(phone.getByText('Monthly Trip No. - 20261204')).toBeVisible()
}

const searchPickup = async (phone: Phone, place: string) => {
  await phone.field('Enter Pickup location').fill(place)
  await phone
    .button(new RegExp(`^${place}`))
    .first()
    .click()
  await expect(pickup(phone)).toBeVisible()
}

test('a company books a trip of its package, sees what is left, and finds the trip', async ({ phone, services }) => {
  await openPackages(phone)
  await phone.button('Schedule Trips').first().click()

  // A package serves one city.
  await phone.button('Enter Pickup Location').click()
  await searchPickup(phone, 'Jeddah')
  await phone.button('Confirm Pickup').click()
  await expect(phone.getByText("You can't place the order out side of Riyadh")).toBeVisible()

  await standHere(phone)
  await phone.button('More').click()
  await phone.button('Confirm Pickup').click()
  await phone.button('Drop Location').click()
  await find(phone, 'Kingdom Centre')
  await phone.button('Confirm Drop Location').click()

  services.fail(tripsApi.placeMonthlyTripOrder, 'broken', 1)
  await phone.button('Confirm Booking').click()
  await expect(phone.getByText('Server Issue')).toBeVisible()
  await phone.button('Confirm Booking').dblclick()
  await expect(phone.getByText('Sending request to drivers')).toBeVisible()

  const numbers = phone.getByRole('dialog', { name: /^Add contact numbers/ })
  await numbers.getByRole('textbox').first().fill('0551234567')
  await numbers.getByRole('textbox').last().fill('0557654321')
  await numbers.getByRole('button', { name: 'Submit' }).click()
  await expect(phone.getByText('Numbers Updated successfully')).toBeVisible()
  await expect(numbers).toHaveCount(0)
  const [, placed, ...more] = services.received(tripsApi.placeMonthlyTripOrder)
  expect(more).toEqual([])
  expect(placed).toMatchObject({ tripID: '20261204', cityName: 'Riyadh', trucksCount: 2, truckSize: 'Dyna' })
  const [order] = services.received(tripsApi.addMobileNumberInMonthlyTripsOrders)
  expect(order).toMatchObject({
    tripID: '20261204',
    mobileNumber: { pickupLocation: '0551234567', deliveryLocation1: '0557654321' },
  })

  // The way back leads over an empty form to the packages.
  await phone.back()
  await expect(phone.button('Enter Pickup Location')).toBeVisible()
  await phone.back()
  await phone.button(/20261204/).click()
  await expect(phone.getByText('Available Trips7')).toBeVisible()
  const card = phone.button(`Order No. - ${order?.orderID}`)
  await expect(phone.getByText('Current Trip', { exact: true })).toBeVisible()
  await card.click()
  await expect(phone.getByText(`Order # ${order?.orderID}`)).toBeVisible()
  await phone.back()

  await expect(phone.getByText('Current Trip', { exact: true })).toBeVisible()
  for (const step of ['accept', 'accept', 'finish'] as const) services.drive(order?.orderID ?? '', step)
  await expect(phone.getByText('Current Trip', { exact: true })).toHaveCount(0)
  await expect(phone.getByText('Completed Trip', { exact: true })).toHaveCount(3)
})
