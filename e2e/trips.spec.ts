import { tripsApi } from '#/trips/api'
import { partialOrders } from '../services/booking/handlers'
import { recordOf } from '../services/orders/orderBook'
import { addOrder } from '../services/orders/pastOrders'
import { packageOf, tripsOf } from '../services/trips/packages'
import { expectPlacedOrder, find, openPayment, payBy, pickup, sendTo, standHere } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, geocoder, glimpse, hold, lookElsewhere, openList, type Phone, test } from './phone'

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

test('a company books the last trips of its package, and finds them in its list', async ({ phone, services }) => {
  // Three trips are used already, so two are left.
  Object.assign(packageOf(services.books, '20261204') ?? {}, { trips: 5 })
  await openPackages(phone)
  await phone.button('Schedule Trips').first().click()

  // A package is valid in one city only.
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

  const sending = glimpse(phone, 'Sending request to drivers')
  await phone.button('Confirm Booking').dblclick()
  await sending

  const numbers = phone.getByRole('dialog', { name: /^Add contact numbers/ })
  await numbers.getByRole('textbox').first().fill('0551234567')
  await numbers.getByRole('textbox').last().fill('0557654321')
  await numbers.getByRole('button', { name: 'Submit' }).click()
  await expect(phone.getByText('Numbers Updated successfully')).toBeVisible()
  await expect(numbers).toHaveCount(0)
  const [placed, ...more] = services.received(tripsApi.placeMonthlyTripOrder)
  expect(more).toEqual([])
  expect(placed).toMatchObject({ tripID: '20261204', cityName: 'Riyadh', trucksCount: 2, truckSize: 'Dyna' })
  const [order] = services.received(tripsApi.addMobileNumberInMonthlyTripsOrders)
  expect(order).toMatchObject({
    tripID: '20261204',
    mobileNumber: { pickupLocation: '0551234567', deliveryLocation1: '0557654321' },
  })

  // Going back leads to an empty form, and from there to the packages.
  await phone.back()
  await expect(phone.button('Enter Pickup Location')).toBeVisible()
  await phone.back()
  await phone.button('- 20261204').click()
  await expect(phone.getByText('Available Trips0')).toBeVisible()
  const card = phone.button(`Order No. - ${order?.orderID}`)
  await expect(phone.getByText('Current Trip', { exact: true })).toBeVisible()
  await card.click()
  await expect(phone.getByText(`Order # ${order?.orderID}`)).toBeVisible()
  await phone.back()

  // Whoever gets the trip's link sees how its package was paid, and the invoice of this trip.
  await phone.evaluate((link) => postMessage({ link }), `${services.url}/order/sharedOrder/${order?.orderID}`)
  await expect(phone.getByText('Payment Mode :')).toBeVisible()
  await expect(phone.getByText('Card', { exact: true })).toBeVisible()
  await phone.button('View Invoice').click()
  await expect(phone.getByText('Kingdom Centre').last()).toBeVisible()
  await phone.back()
  await expect(phone.getByText('Payment Mode :')).toBeVisible()
  await phone.back()

  await expect(phone.getByText('Current Trip', { exact: true })).toBeVisible()
  for (const step of ['accept', 'accept', 'finish'] as const) services.drive(order?.orderID ?? '', step)
  await expect(phone.getByText('Current Trip', { exact: true })).toHaveCount(0)
  await expect(phone.getByText('Completed Trip', { exact: true })).toHaveCount(3)
  await expect(phone.getByText('Used Trips5')).toBeVisible()
  await expect(phone.getByText('Current Trips0')).toBeVisible()
})

test('does not open a trip that was cancelled meanwhile, nor one after a change of tabs', async ({
  phone,
  services,
}) => {
  const order = addOrder(services.books, { userID: 'USR1003', more: { tripID: '20261204' } })
  await openPackages(phone)
  await phone.button('- 20261204').click()
  await expect(phone.getByText('Current Trip', { exact: true })).toBeVisible()
  order.list = 'cancelled'
  await phone.button(`Order No. - ${order.orderID}`).click()
  await expect(phone.getByText('Cancelled Trip')).toBeVisible()
  await expect(phone.getByRole('alertdialog')).toHaveCount(0)

  const answer = hold(phone, services, tripsApi.getMonthlyTripOrderStatus)
  await phone
    .button(/^Order No\. - /)
    .last()
    .click()
  await phone.tab('Wallet').click()
  await expect(phone.getByText('All Transactions')).toBeVisible()
  await answer()
  await phone.tab('Home').click()
  await expect(phone.getByText('Used Trips')).toBeVisible()
})

const cancellations = [
  {
    title: 'a trip that is cancelled after its driver has set out is used up, and nothing is refunded',
    cancelled: { type: 'Cancel Order', label: 'Cancel_Order' },
    cancel: async (phone: Phone) => {
      await phone.button('Cancel Order').click()
      await expect(phone.getByText('Your order cancelled successfully')).toBeVisible()
    },
    usedTrips: 4,
  },
  {
    title: 'a trip whose driver is cancelled goes back to its package, and no refund is promised',
    cancelled: { type: 'Cancel Driver', label: 'Cancel_Driver' },
    cancel: async (phone: Phone) => {
      await phone.button('Cancel Driver').click()
      const choices = phone.getByRole('dialog', { name: 'Cancel Driver' }).getByRole('button', { name: /^Cancel/ })
      await expect(choices).toHaveText(['Cancel Driver', 'Cancel driver and Search for another driver'])
      await choices.first().click()
      await expect(phone.getByText('Driver is cancelled successfully')).toBeVisible()
    },
    usedTrips: 3,
  },
] as const

for (const { title, cancelled, cancel, usedTrips } of cancellations)
  test(title, async ({ phone, services }) => {
    const order = addOrder(services.books, { userID: 'USR1003', list: 'current', more: { tripID: '20261204' } })
    await openPackages(phone)
    await expect(phone.getByText('Scheduled1')).toBeVisible()
    await openRoute(phone, 'CancelOrder', {
      ...cancelled,
      order: recordOf(order),
      driverID: order.trips[0]?.offer.driverID ?? '',
      driverCount: 1,
      subject: { id: 'HLP13', eng: 'I no longer need this truck', ar: '', urdu: '' },
    })
    await cancel(phone)
    await openList(phone, 'Cancelled')
    await phone.button(`Order No. - ${order.orderID}`).click()
    await expect(phone.getByText('Total Refund Amount - 0 SR')).toBeVisible()
    await expect(phone.getByText('Order placed using pay at delivery')).toHaveCount(0)

    await phone.tab('Home').click()
    await phone.button(/^Trips package/i).click()
    await expect(phone.getByText(`Used${usedTrips}`)).toBeVisible()
    await expect(phone.getByText('Scheduled0').first()).toBeVisible()
  })

test('can search for a pick-up point before the map has found its city', async ({ phone, services }) => {
  await openPackages(phone)
  const answerForCity = hold(phone, services, geocoder)
  await phone.button('Schedule Trips').first().click()
  await expect(phone.getByRole('heading', { name: 'Pickup Location' })).toBeVisible()
  await phone.button('Enter Pickup Location').click()
  await searchPickup(phone, 'King Khalid International Airport')
  await answerForCity()
  await expect(pickup(phone)).toContainText('King Khalid International Airport')
  await phone.button('Confirm Pickup').click()

  await phone.button('Drop Location').click()
  services.fail(geocoder, 'dropped', 1)
  await find(phone, 'Kingdom Centre')
  await expect(phone.getByText('Something went wrong. Please try again later')).toBeVisible()
  await expect(phone.button('Drop Location')).toBeVisible()
})

test('completes an order that a partner has prepared as a normal order, not as a trip', async ({ phone, services }) => {
  for (const order of partialOrders(services.books)) order.actualCustomerMobileNumber = '0500000003'
  await openPackages(phone)
  await phone.button('Schedule Trips').first().click()
  await phone.button('Select Drop Locations').click()
  await sendTo(phone)
  await openPayment(phone)
  await payBy(phone, 'Pay at delivery')
  await phone.button('Continue').click()
  await expectPlacedOrder(phone)
  expect(partialOrders(services.books)).toEqual([])
  expect(services.received(tripsApi.placeMonthlyTripOrder)).toEqual([])
})

test.describe('in Arabic, on an iPhone', () => {
  test.use({ language: 'ara', os: 'ios' })

  test('follows a trip to its delivery, and sees how many are left', async ({ phone, services }) => {
    await phone.button(/^باقة رحلات/).click()
    await phone.button('جدولة الرحلات').first().click()
    await phone.button('موقعي').click()
    await phone.button('تأكيد موقع التحميل').click()
    await phone.button('موقع التفريغ').last().click()
    await phone.field('أدخل موقع التفريغ').fill('برج المملكة')
    await phone.button(/^برج المملكة/).click()
    await phone.button('تأكيد موقع التفريغ').click()
    // Waits in another app until no truck can be there at the chosen time.
    await phone.pass({ hours: 3 })
    await lookElsewhere(phone)
    await expect(phone.getByRole('alert')).toHaveCount(0)
    await phone.button('تأكيد الحجز').dblclick()
    await expect(phone.getByRole('alert')).toContainText('أقرب وقت متاح الآن')
    expect(services.received(tripsApi.placeMonthlyTripOrder)).toEqual([])
    await phone.button('تأكيد الحجز').dblclick()
    // An iPhone has no back key to close this sheet. Submitted empty, it takes the customer's own number.
    await phone.getByRole('dialog').getByRole('button', { name: 'إرسال' }).click()
    await phone.getByRole('alertdialog').getByRole('button', { name: 'موافق' }).click()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    const [order] = tripsOf(services.books, '20261204').slice(-1)
    services.drive(order?.orderID ?? '', 'start')
    await phone.back()
    await expect(phone.button('أدخل موقع التحميل')).toBeVisible()
    await phone.back()

    await phone.button('- 20261204').click()
    const shows = (...counts: string[]) =>
      Promise.all(counts.map((count) => expect(phone.getByText(count, { exact: true })).toBeVisible()))
    await shows('الرحلات المستخدمة3', 'الرحلات المتاحة8', 'الرحلات الحالية1')
    services.breakLines('USR1003')
    services.drive(order?.orderID ?? '', 'finish')
    await shows('الرحلات المستخدمة4', 'الرحلات المتاحة8', 'الرحلات الحالية0')
  })
})
