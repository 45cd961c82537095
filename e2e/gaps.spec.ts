import { bookingApi } from '#/booking/api'
import type { Call } from '#/core/client'
import { homeApi } from '#/home/api'
import { orderDetailsApi, ordersApi } from '#/orders/api'
import { paymentsApi } from '#/payments/api'
import { tripsApi } from '#/trips/api'
import { packagesApi } from '#/trips/packages/api'
import { orders } from '../services/orders/orderBook'
import { addOrder } from '../services/orders/pastOrders'
import { choose, chooseTruck, openPayment, payBy } from './bookingForm'
import { everyRoute } from './everyRoute'
import { openRoute } from './openRoute'
import { expect, type Phone, test } from './phone'

/** Real services leave fields out now and then. Such a record harms only itself. */

/** Changes every answer of a call. Fields that become undefined are missing in the answer. */
const changeAnswer = <Payload>(phone: Phone, call: Call<never, Payload>, change: (payload: Payload) => void) =>
  phone.route(`**${call.path}*`, async (route) => {
    const response = await route.fetch()
    const answer = await response.json()
    change(answer.success)
    await route.fulfill({ response, json: answer })
  })

/** What a missing value looks like where nobody has thought of it. */
const gaps = (phone: Phone) => phone.getByText(/undefined|\bnull\b|NaN|Invalid Date/)

test.describe('an individual', () => {
  test.use({ signedInAs: '0500000001' })

  test('chooses a truck without pictures and measures, and reads a load that has no English name', async ({
    phone,
  }) => {
    await changeAnswer(phone, bookingApi.getAllFleetDetails, (trucks) => {
      for (const size of trucks) {
        Object.assign(size, { imagePaths: undefined })
        if (size.name !== 'Dyna') Object.assign(size, { truckDetails: null })
        for (const type of size.truckDetails ?? []) {
          Object.assign(type, { imagePaths: null, maximumLoad: undefined, size: undefined })
          Object.assign(type.loadTypeArray[0] ?? {}, { nameen: null, nameara: 'أثاث' })
        }
      }
    })
    await phone.open()
    await choose(phone, /^Truck Size/, 'Lorry')
    await chooseTruck(phone, 'Dyna', 'Regular')
    await phone.button(/^Load Type/).click()
    await expect(phone.getByRole('radio', { name: 'أثاث' })).toBeVisible()
    await expect(gaps(phone)).toHaveCount(0)
  })

  test('pays with a card of an unknown kind, and is offered none without a number', async ({ phone, services }) => {
    await changeAnswer(phone, paymentsApi.cardList, ([first, second]) => {
      Object.assign(first ?? {}, { cardType: undefined })
      Object.assign(second ?? {}, { cardNumber: null })
    })
    await phone.open()
    await expect(phone.button('Enter Pickup Location')).toBeVisible()
    await openRoute(phone, 'SubmitOrderScreen', everyRoute(services.books, 'USR1001').SubmitOrderScreen)
    await openPayment(phone)
    await expect(phone.getByRole('radio', { name: /\*{4}/ })).toHaveCount(1)
    await expect(gaps(phone)).toHaveCount(0)
    await payBy(phone, '****4242')
    await expect(phone.field('Enter CVV')).toBeVisible()
  })

  test('finds all orders, and opens the one that lacks most of its record', async ({ phone, services }) => {
    orders(services.books).length = 0
    const add = (sample = {}) => addOrder(services.books, { userID: 'USR1001', ...sample }).orderID
    const whole = add()
    const bare = add()
    const boxes = add({ truck: '', boxes: [{ size: 'small', quantity: 2 }] })
    const missing = { paymentMode: null, pickupTime: null, pickupLocation: null, trucksCount: null, price: null }
    const leaveOut = (list: { orderID: string }[]) => {
      for (const order of list) {
        if (order.orderID === bare) Object.assign(order, missing)
        if (order.orderID === boxes) Object.assign(order, { size: null, pickupTime: null, pickupTimeSlot: null })
      }
    }
    await changeAnswer(phone, ordersApi.userRequestedOrders, leaveOut)
    await changeAnswer(phone, orderDetailsApi.requestedOrderOfSpecificUser, leaveOut)
    await phone.tab('Orders').click()
    for (const order of [whole, bare, boxes]) await expect(phone.button(`Order No. - ${order}`)).toBeVisible()
    for (const order of [bare, boxes]) {
      await phone.button(`Order No. - ${order}`).click()
      await expect(phone.getByRole('heading', { name: order })).toBeVisible()
      await expect(phone.button('Need Help ?')).toBeVisible()
      await expect(gaps(phone)).toHaveCount(0)
      await expect(phone.getByText(/went wrong/)).toHaveCount(0)
      await phone.back()
    }
  })
})

test.describe('a company', () => {
  test.use({ signedInAs: '0500000003' })

  test('finds the dashboard without stories, a package without orders, and books a trip with a truck without pictures', async ({
    phone,
    services,
  }) => {
    services.fail(homeApi.getImages, { success: { general: [] } })
    await changeAnswer(phone, packagesApi.listOfMonthlyTrips, (packages) => {
      for (const { selectedTruckSize, selectedTruckType } of packages)
        for (const truck of [selectedTruckSize, selectedTruckType]) Object.assign(truck, { imagePaths: null })
    })
    await changeAnswer(phone, tripsApi.getMonthlyTripDetails, (trips) => {
      Object.assign(trips, { listOfOrders: null })
    })
    await phone.open()
    await phone.button(/^Trips package/i).click()
    await phone.button('- 20261204').click()
    await expect(phone.getByText('Used Trips')).toBeVisible()
    await phone.back()
    await phone.button('Schedule Trips').first().click()
    await expect(phone.getByText('Regular')).toBeVisible()
  })

  test('sees which truck size it has chosen for a package, although the catalogue has no ids', async ({ phone }) => {
    await changeAnswer(phone, bookingApi.getAllFleetDetails, (trucks) => {
      for (const size of trucks) Object.assign(size, { id: undefined })
    })
    await phone.open()
    await expect(phone.button('Monthly Rent')).toBeVisible()
    await openRoute(phone, 'MonthlyTripForm')
    await choose(phone, 'Truck Size', 'Dyna')
    await phone.button('Truck Size').click()
    await expect(phone.getByRole('radio', { checked: true })).toHaveCount(1)
  })

  test('finds its packages of trips, although one of them lacks its truck', async ({ phone }) => {
    await changeAnswer(phone, packagesApi.listOfMonthlyTrips, (packages) => {
      Object.assign(packages[0] ?? {}, { selectedTruckSize: null, tripEndDate: null })
    })
    await expect(phone.getByRole('heading', { name: 'Khalid Al Otaibi' })).toBeVisible()
    await openRoute(phone, 'MonthlyTrip')
    await expect(phone.getByText(/^Monthly Trip No/)).toHaveCount(2)
    await expect(phone.button('Schedule Trips').first()).toBeDisabled()
    await expect(gaps(phone)).toHaveCount(0)
  })
})
