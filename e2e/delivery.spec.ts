import type { DeliveryProgress } from '#/core/records'
import { orderDetailsApi } from '#/orders/api'
import { orderDetailsHandlers } from '../services/orders/details'
import { type Order, ordersOf, recordOf } from '../services/orders/orderBook'
import type { Services } from '../services/server'
import { openRoute } from './openRoute'
import { expect, hold, type Phone, test } from './phone'

test.use({ signedInAs: '0500000001' })

/** Delivers an order of this customer, and returns it. */
function deliver({ books, drive }: Services): Order {
  const [order] = ordersOf(books, 'USR1001', 'requested').filter(({ type }) => type !== 'packet')
  if (!order) throw new Error('This customer has asked for no truck.')
  drive(order.orderID, 'finish')
  return order
}

const question = (phone: Phone) => phone.getByText('Please Confirm is Delivery')

test('a delivery is confirmed or disputed through its link', async ({ phone, services }) => {
  const { trips } = deliver(services)
  const link = `${services.url}${services.textMessages.findLast((message) => message.link)?.link}&phone=android`
  const trip = trips.at(-1)

  await phone.goto(link)
  await expect(phone.getByText('Delivery point 1 image')).toBeVisible()
  await phone.button('Pickup image').click()
  await expect(phone.getByRole('dialog', { name: 'Pickup image' }).getByRole('img')).toBeInViewport({ ratio: 1 })
  await phone.back()
  await expect(phone.getByRole('dialog')).toHaveCount(0)

  // Feedback that could not be sent is kept for another try.
  services.fail(orderDetailsApi.notesOnDriverTrip, 'dropped', 1)
  await phone.button('No').click()
  await phone.field('Type your feedback').fill('  ')
  await expect(phone.button('Submit')).toBeDisabled()
  await phone.field('Type your feedback').fill('One box is wet ')
  await phone.button('Submit').click()
  await expect(phone.getByText('Something went wrong')).toBeVisible()
  expect(trip?.verdict).toBeUndefined()
  await phone.button('No').click()
  await expect(phone.field('Type your feedback')).toHaveValue('One box is wet ')
  await phone.button('Submit').click()
  await expect(phone.getByText('We will look into it')).toBeVisible()
  expect(trip?.verdict).toEqual({ isApproved: false, notes: 'One box is wet ' })
  await phone.passSplash()
  await expect(phone.getByText('Truck Size')).toBeVisible()

  // Opens the link again while an amount is typed elsewhere: after a refusal or a success the app returns there.
  await phone.tab('Wallet').click()
  await phone.button('Add Amount').click()
  await phone.field('Enter the amount').fill('250')
  services.fail(orderDetailsApi.customerApprovedDriverTrip, { error: 'This link is too old' }, 1)
  for (const answer of ['This link is too old', 'Thank you for confirming']) {
    await phone.evaluate((link) => postMessage({ link }), link)
    await expect(question(phone)).toBeVisible()
    await phone.button('Yes').click()
    await expect(phone.getByText(answer)).toBeVisible()
    await expect(question(phone)).toHaveCount(0)
    await expect(phone.field('Enter the amount')).toHaveValue('250')
  }
  expect(trip?.verdict).toEqual({ isApproved: true })
})

test('a delivery is confirmed although its customer is signed out meanwhile', async ({ phone, services }) => {
  await expect.poll(() => services.listeners('USR1001')).toBe(1)
  const signOut = () => services.emit('USR1001', 'DEVICE_LOGOUT', { token: 'of another phone' })
  const { trips } = deliver(services)
  const link = `${services.url}${services.textMessages.findLast((message) => message.link)?.link}`
  const showPhotos = hold(phone, services, orderDetailsApi.getOrderPickupPointAndDeliveryPointImages)
  await phone.evaluate((link) => postMessage({ link }), link)
  await expect(phone.button('Yes')).toBeVisible()
  signOut()
  await expect.poll(() => phone.evaluate(() => localStorage.getItem('android.userID'))).toBeNull()
  await showPhotos()
  await expect(question(phone)).toBeVisible()
  await phone.button('Yes').click()
  await expect(phone.getByText('Thank you for confirming')).toBeVisible()
  expect(trips.at(-1)?.verdict).toEqual({ isApproved: true })
})

test('a double tap sends the ratings of an order’s drivers only once', async ({ phone, services }) => {
  const { orderID, trips } = deliver(services)
  const driverName = trips[0]?.offer.driverName ?? ''
  await phone.tab('Wallet').click()
  await openRoute(phone, 'NotificationScreen')
  await phone.button(`Order No.: ${orderID}`).click()
  const sheet = phone.getByRole('dialog', { name: 'Please give feedback to drivers' })
  await sheet.getByRole('button', { name: 'Submit' }).click()
  await phone.button('OK').click()

  for (const { offer } of trips) await sheet.getByRole('slider', { name: offer.driverName }).click()
  await sheet.getByRole('textbox', { name: driverName }).fill('Careful and friendly')
  services.fail(orderDetailsApi.userCommentsAndRatings, { error: 'Please wait a moment' }, 1)
  await sheet.getByRole('button', { name: 'Submit' }).click()
  await expect(phone.getByText('Please wait a moment')).toBeVisible()
  await phone.button('OK').click()

  const answer = hold(phone, services, orderDetailsApi.userCommentsAndRatings)
  await sheet.getByRole('button', { name: 'Submit' }).dblclick()
  await answer()
  await expect(phone.getByText('Your FeedBack submitted successfully')).toBeVisible()
  await expect(sheet).toHaveCount(0)
  expect(services.received(orderDetailsApi.userCommentsAndRatings)).toHaveLength(2)
  expect(trips[0]?.ratings.USR1001).toEqual({ comment: 'Careful and friendly', rating: 3 })
})

test('shows a driver’s photos, and the signature from the object storage', async ({ phone, services }) => {
  const order = deliver(services)
  const { driverID, tripCode, date } = order.trips[0]?.offer ?? {}
  const names = { orderID: order.orderID, driverID: String(driverID), tripCode: String(tripCode) }
  const progress = orderDetailsHandlers.getOrderPickupPointAndDeliveryPointImages(names, services.books, {} as never)
  const { pickupPoints, deliveryPoints } = (await progress) as Required<DeliveryProgress>
  await phone.tab('Wallet').click()
  await openRoute(phone, 'OrderUpdateScreen', {
    name: 'Details',
    pickUp: pickupPoints,
    delivery: deliveryPoints,
    isCompleted: true,
    acceptedDate: date,
    orderDetails: recordOf(order),
  })
  const signature = phone.getByRole('img', { name: "Recipient's signature" }).first()
  await expect(signature).toHaveAttribute('src', /^data:image\/png;base64,iVBOR/)
  // Also on large phones, an enlarged photo is not cut off.
  await phone.setViewportSize({ width: 440, height: 956 })
  await phone.button('Photos 1').first().click()
  const photo = phone.getByRole('dialog', { name: 'Photos' })
  await expect.poll(async () => (await photo.boundingBox())?.width).toBe(410)
  await phone.back()
  await expect(phone.getByText('Order Accepted')).toBeVisible()
  await expect(phone.getByText('Route Map')).toBeVisible()
})
