import type { Locator } from '@playwright/test'
import { bookingApi } from '#/booking/api'
import { placementApi } from '#/booking/placement/api'
import { placesApi } from '#/places/api'
import { partialOrdersOf } from '../services/booking/handlers'
import { orders } from '../services/orders/orderBook'
import { balanceOf } from '../services/payments/wallets'
import {
  chooseLoad,
  chooseTruck,
  continueWithoutAnswer,
  expectPlacedOrder,
  fillForm,
  find,
  openPayment,
  payBy,
  sendTo,
  standHere,
} from './bookingForm'
import { expect, geocoder, glimpse, hold, openList, type Phone, test } from './phone'

async function findTwoStops(phone: Phone, first: string, second: string) {
  await phone.button('Drop Location').click()
  await find(phone, first)
  await phone.button('Add a stop').click()
  await phone.button('Delivery location 2').click()
  await find(phone, second)
}

test.describe('an individual', () => {
  test.use({ signedInAs: '0500000001' })

  test('books a truck with two stops only once, despite double taps and other presses', async ({ phone, services }) => {
    await fillForm(phone)
    await findTwoStops(phone, 'Kingdom Centre', 'King Khalid International Airport')
    await expect(phone.button('Add a stop')).toHaveCount(0)

    // If the distance cannot be loaded, it is requested again on return from another tab.
    services.fail('/maps/api/distancematrix/json', { error: 'Not now.' }, 1)
    await phone.button('Confirm Drop Location').click()
    await expect(phone.getByText('Server Issue')).toBeVisible()
    await phone.tab('Orders').click()
    await phone.tab('Home').click()
    await openPayment(phone)
    await payBy(phone, 'Pay at delivery')

    const answer = hold(phone, services, placementApi.placeOrder)
    await phone.button('Continue').dblclick()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await phone.tab('Orders').click()
    await phone.tab('Home').click()
    await expect(phone.getByRole('button', { name: /^Invoice/ })).toBeDisabled()
    await phone.tab('Home').click()
    await expect(phone.getByText('You cannot go back at this moment')).toBeVisible()
    await phone.button('OK').click()
    const sending = glimpse(phone, 'Sending request to drivers')
    await answer()
    await sending
    await expectPlacedOrder(phone)

    const [price] = services.received(placementApi.priceOfOrder)
    expect(price).toMatchObject({
      userID: 'USR1001',
      truckSize: 'Dyna',
      paymentMode: ['cash'],
      listOfCountries: ['SA', 'SA'],
    })
    const placed = services.received(placementApi.placeOrder)
    expect(placed).toHaveLength(1)
    const riyadh = {
      city: 'Riyadh',
      address: expect.stringContaining('Riyadh'),
      lat: expect.any(Number),
      long: expect.any(Number),
    }
    const point = { type: 'Point', coordinates: [expect.any(Number), expect.any(Number)] }
    const regions = { regions: expect.arrayContaining(['Riyadh']) }
    expect(placed[0]).toEqual({
      userID: 'USR1001',
      pickupDate: { day: 22, month: 12, year: 2026, startTime: expect.any(String), endTime: expect.any(String) },
      lat: 24.7136,
      long: 46.6753,
      userCity: 'Riyadh',
      userAddress: expect.any(String),
      pickupLocation: [{ ...riyadh, lat: 24.7136, long: 46.6753 }],
      pickupPoints: { type: 'Point', coordinates: [46.6753, 24.7136] },
      targetLocation: [riyadh, riyadh],
      distance: price?.distance,
      truckSize: 'Dyna',
      truckType: 'Regular',
      maxLoad: expect.any(String),
      truckSizeInQty: expect.any(String),
      trucksCount: 1,
      typeOfLoad: 'furniture',
      price: expect.any(Number),
      paymentMode: ['PayAfterDelivery'],
      logo: expect.stringContaining('dyna'),
      invoiceDetails: expect.objectContaining({ trucksCount: 1, vat: 15, paymentMode: ['PayAfterDelivery'] }),
      listOfCities: [regions, regions, regions],
      listOfMinutes: [expect.any(Number), expect.any(Number)],
      truckSizeID: expect.anything(),
      valueOfGoods: '0',
      version: 'V2',
      priceToken: expect.any(String),
      orderPlacedBy: 'UserMobileApp',
      deliveryPoints1: point,
      deliveryPoints2: point,
    })
  })

  test('pays by another card after the bank has refused one, and confirms the payment', async ({ phone, services }) => {
    await fillForm(phone)
    await sendTo(phone)
    await openPayment(phone)
    await phone.button('Continue').click()
    await phone.getByText('Please select anyone of the payment mode').waitFor()
    await phone.button('OK').click()
    await payBy(phone, /4242$/)
    await phone.field('Enter CVV').fill('٠٠٠')
    await phone.button('Continue').click()
    await expect(phone.getByText('Your bank refused the payment.')).toBeVisible()

    const page = phone.frameLocator('iframe')
    const payByMada = async () => {
      await openPayment(phone)
      await payBy(phone, /1881$/)
      await phone.field('Enter CVV').fill('123')
      await phone.button('Continue').click()
    }
    await payByMada()
    await expect(page.getByText('SAR 88.80')).toBeVisible()
    await phone.back()
    await phone.button('Yes').click()
    await payByMada()
    await continueWithoutAnswer(phone)
    await expect(page.getByText('SAR 88.80')).toBeVisible()
    await page.getByLabel(/^Code/).fill(await phone.code())
    const paid = glimpse(phone, 'Payment Confirmed')
    await phone.still(async () => {
      await page.getByRole('button', { name: 'Confirm' }).click()
      await expect(page.getByText('Payment confirmed')).toBeVisible()
      await phone.tab('Home').click()
    })
    await paid
    await expectPlacedOrder(phone)
    expect(orders(services.books).at(-1)).toMatchObject({ paymentMode: ['1881', 'wallet'], isPaid: true })
    expect(balanceOf(services.books, 'USR1001')).toBe(0)
    const told = await phone.evaluate(() => JSON.stringify((globalThis as { phoneEvents?: unknown }).phoneEvents))
    expect(told).toContain('SubmitPaymentMode')
    expect(told).not.toMatch(/4242|1881/)
  })

  test('adds workers after reading their terms', async ({ phone }) => {
    await standHere(phone)
    await chooseTruck(phone, 'Dyna', 'Regular')
    await phone.button('More').click()
    await phone.button(/^Goods value/).click()
    await phone.field('Please enter the value').fill('20000')
    await phone.button('DONE').click()
    await phone.button(/^Load Type/).click()
    await phone.getByRole('radio', { name: 'Furniture' }).click()
    await phone.getByRole('switch', { name: 'Include Worker' }).click()
    await phone.button('Terms').click()
    await expect(phone.getByRole('heading', { name: 'Worker Terms' })).toBeVisible()
    await phone.back()
    await phone.getByRole('radio', { name: 'Two workers' }).click()
    await phone.getByRole('checkbox').click()
    await phone.button('Add Worker').click()
    await phone.button('DONE').click()
    await phone.button('Confirm Pickup').click()
    await sendTo(phone)
    await phone.button(/^Invoice, /).click()
    const invoice = phone.getByRole('dialog', { name: 'Invoice' })
    await expect(invoice).toContainText('Regular1822364')
    await expect(invoice).toContainText('workers754300')
    await expect(invoice).toContainText('Total786.6 SR')
    await expect(invoice.getByRole('button')).toHaveCount(0)
  })

  test('sees a new pick-up time before paying if the chosen one has passed', async ({ phone, services }) => {
    await fillForm(phone, 'Pickup')
    await sendTo(phone)
    for (const [mode, hour] of [
      ['STC PAY', 11],
      ['Pay at delivery', 1],
    ] as const) {
      await openPayment(phone)
      await payBy(phone, mode)
      await phone.pass({ hours: 1.5 })
      await phone.button('Continue').click()
      await expect(phone.getByRole('alert')).toContainText(new RegExp(`The earliest one now:.*Tue 22 Dec\\s.?${hour}:`))
      await expect(phone.button(new RegExp(`^Tue, 22 Dec .?${hour}:`))).toBeVisible()
    }
    expect(services.received(placementApi.placeOrder)).toEqual([])
    await openPayment(phone)
    await payBy(phone, 'Pay at delivery')
    await phone.button('Continue').click()
    await expectPlacedOrder(phone)
    const [checked] = services.received(bookingApi.validateOrderPickupTime)
    const [placed] = services.received(placementApi.placeOrder)
    expect(checked?.pickupDateTime.startTime).toMatch(/^10:1\d AM/)
    expect(placed?.pickupDate.startTime).toMatch(/^1:1\d PM/)
  })

  test('cannot send the small truck to another city', async ({ phone, services }) => {
    await fillForm(phone, 'Pickup')
    await sendTo(phone, 'Dammam')
    await expect(phone.getByRole('alert').getByText('Your ride is more than 75 KMS')).toBeVisible()
    await phone.button('Cannot order').click()
    expect(services.received(placementApi.priceOfOrder)).toEqual([])
  })

  test('can continue after each failure of the services', async ({ phone, services }) => {
    await fillForm(phone)
    await phone.button('Drop Location').click()
    services.fail(geocoder, 'broken', 1)
    await find(phone, 'Kingdom Centre')
    await sendTo(phone)

    // If the price cannot be loaded, it is requested again by a button, or on return from another tab.
    await phone.back()
    const reconnect = services.fail(placementApi.priceOfOrder, 'dropped')
    await phone.button('Confirm Drop Location').click()
    await expect(phone.getByText('Server Issue')).toBeVisible()
    const asked = services.received(placementApi.priceOfOrder).length
    await phone.button('Try again').click()
    await expect.poll(() => services.received(placementApi.priceOfOrder).length).toBeGreaterThan(asked)
    await expect(phone.button('Try again')).toBeVisible()
    reconnect()
    await phone.tab('Orders').click()
    await phone.tab('Home').click()

    services.fail(placementApi.getPAD, 'broken', 1)
    await phone.button(/SR Confirm$/).click()
    await openPayment(phone)
    await payBy(phone, 'Pay at delivery')
    services.fail(placementApi.placeOrder, 'dropped', 1)
    await phone.button('Continue').click()
    await expect(phone.getByText('Server Issue')).toBeVisible()
    await openPayment(phone)
    await payBy(phone, 'Pay at delivery')
    await phone.button('Continue').click()
    await continueWithoutAnswer(phone)
    await expectPlacedOrder(phone)
  })

  test('saves places as favourites, and finds one by its link', async ({ phone, services }) => {
    await fillForm(phone)
    await phone.button('Drop Location').click()
    await phone.field('Enter Drop location').fill('https://elsewhere.example/maps/place/Kingdom+Centre')
    await expect(phone.getByText('Please provide valid url')).toBeVisible()
    await phone.field('Enter Drop location').fill(`${services.url}/maps/place/Kingdom+Centre/@24.7,46.6,17z`)
    await phone.button('Save').click()
    await phone.field('Enter name').fill('Office')
    await phone.button('SAVE').click()
    await expect(phone.getByText('Location marked as a favorite successfully.')).toBeVisible()

    await phone.button(/^Stop 1/).click()
    await expect(phone.button(/^Office, Kingdom Centre/)).toBeVisible()
    const remove = async (name: string) => {
      await phone.button(`Delete, ${name}`).click()
      await phone.getByRole('button', { name: 'Delete', exact: true }).click()
    }
    services.fail(placesApi.deleteFavoriteLocation, { error: 'Not now.' }, 1)
    await remove('Office')
    await expect(phone.getByText('Not now.')).toBeVisible()
    await remove('Shop in Al Malaz')
    await expect(phone.button(/^Shop in Al Malaz/)).toHaveCount(0)
    await phone.button(/^Office, /).click()
    await phone.button('Confirm Drop Location').click()
    await expect(phone.button(/SR Confirm$/)).toBeVisible()
  })

  test('finds saved places as soon as the connection is back', async ({ phone, services }) => {
    await expect.poll(() => services.listeners('USR1001')).toBe(1)
    const mend = services.fail(placesApi.getFavoriteLocation, 'dropped')
    await phone.button('Enter Pickup Location').click()
    await expect.poll(() => services.received(placesApi.getFavoriteLocation).length).toBeGreaterThan(0)
    mend()
    services.breakLines('USR1001')
    await expect(phone.button(/^Warehouse, /)).toBeVisible()
  })
})

test.describe('an individual with a small phone', () => {
  test.use({ signedInAs: '0500000001', viewport: { width: 360, height: 640 } })

  test('sees the first and the last marker of the route', async ({ phone }) => {
    await fillForm(phone)
    await findTwoStops(phone, 'Jeddah', 'Tabuk')
    await phone.button('Confirm Drop Location').click()
    await expect(phone.button(/SR Confirm$/)).toBeEnabled()

    /** Whether nothing covers the middle and the foot of a marker. */
    const isInSight = (marker: Locator) =>
      marker.evaluate((drawing) => {
        const { x, y, width, height } = drawing.getBoundingClientRect()
        const seen = [y + height / 2, y + height - 2].map((at) => document.elementFromPoint(x + width / 2, at))
        return seen.every((found) => found?.closest('.leaflet-container'))
      })
    const markers = [phone.button(/^Tue, 22 Dec/), phone.getByRole('img', { name: 'Stop 2' })]
    for (const marker of markers) await expect.poll(() => isInSight(marker)).toBe(true)
    // Also after the space between the cards has changed.
    await phone.setViewportSize({ width: 360, height: 780 })
    for (const marker of markers) await expect.poll(() => isInSight(marker)).toBe(true)
  })
})

test.describe('an individual with an iPhone', () => {
  test.use({ signedInAs: '0500000001', os: 'ios' })

  test('pays with STC Pay', async ({ phone, services }) => {
    await fillForm(phone)
    await sendTo(phone)
    await openPayment(phone)
    await payBy(phone, 'STC PAY')
    await phone.button('Continue').click()
    await phone.field('Phone Number').fill('500000001')
    await phone.button('Confirm').dblclick()
    await phone.field('Verification Code').fill(await phone.code())
    await phone.button('Confirm').dblclick()
    await expectPlacedOrder(phone)
    expect(services.received(placementApi.stcPayRequestForOrderPlacement)).toEqual([
      { mobileNumber: '500000001', userID: 'USR1001', price: 209.3, wallet: 'yes' },
    ])
    expect(services.received(placementApi.placeOrder)).toMatchObject([
      { paymentMode: ['stcpay', 'wallet'], stcPayDetails: { mobileNumber: '500000001', amount: 88.8 } },
    ])
  })

  test('pays with Apple Pay what the wallet does not cover', async ({ phone, services }) => {
    await fillForm(phone)
    await sendTo(phone)
    await openPayment(phone)
    await payBy(phone, 'Apple Pay')
    await phone.button('Continue').click()
    await expect(phone.getByText('SAR 88.8')).toBeVisible()
    services.fail(
      placementApi.placeApplePayCompleteOrder,
      { error: 'Please select another pickup time for selected truck type.' },
      1,
    )
    await phone.button('Pay with Passcode').click()
    await phone.button('Pay with Passcode').click()
    await expectPlacedOrder(phone)
    expect(services.received(placementApi.placeApplePayCompleteOrder)).toMatchObject([
      {},
      {
        amount: 209.3,
        walletAmount: '120.5',
        wallet: 'yes',
        placeOrderDetails: { paymentMode: ['applepay', 'wallet'] },
      },
    ])
  })
})

test.describe('a company', () => {
  test.use({ signedInAs: '0500000003' })

  for (const [mode, pay] of [
    ['wallet', (phone: Phone) => phone.getByRole('switch', { name: 'Tovrak Pay' }).click()],
    ['credit', (phone: Phone) => payBy(phone, 'Credit')],
  ] as const) {
    test(`pays by ${mode}`, async ({ phone, services }) => {
      await phone
        .button(/^Book Now/)
        .first()
        .click()
      await fillForm(phone)
      await sendTo(phone)
      await openPayment(phone)
      await pay(phone)
      await phone.button('Continue').click()
      await expectPlacedOrder(phone)
      expect(orders(services.books).at(-1)).toMatchObject({ userID: 'USR1003', paymentMode: [mode] })
    })
  }
})

test.describe('a customer who has denied access to the position', () => {
  test.use({ signedInAs: '0500000001', permissions: [] })

  test('gets the price after allowing it', async ({ phone }) => {
    await phone.evaluate(() => localStorage.setItem('android.permission.location', 'no'))
    await phone.open()
    await phone.button('Enter Pickup Location').click()
    await phone.field('Enter Pickup location').fill('Al Malaz')
    await phone.button(/^Al Malaz/).click()
    await chooseTruck(phone, 'Dyna', 'Regular')
    await chooseLoad(phone, 'Furniture')
    await phone.button('Confirm Pickup').click()
    await sendTo(phone)
    await expect(phone.getByText('Please fill the order details')).toBeVisible()
    await phone.button('Go To Settings').click()
    await phone.getByRole('switch', { name: 'Location' }).click()
    await phone.button('Back to Tovrak').click()
    await expect(phone.button(/SR Confirm$/)).toBeEnabled()
  })
})

test.describe('a partner and a customer with different languages', () => {
  test.use({ signedInAs: '0500000001' })

  test('share an order, which is completed late and paid once, with workers at the price for one city', async ({
    phone,
    services,
    switchOnAnother,
  }) => {
    // Two phones at once, and a whole order from the partner's form to its delivery.
    test.slow()
    const hers = await switchOnAnother({ signedInAs: '0500000002', language: 'ara' })
    await hers.button('موقعي').click()
    await hers.button(/^حجم الشاحنة/).click()
    await hers.getByRole('radio', { name: 'دينا', exact: true }).click()
    await hers.button(/^نوع الشاحنة/).click()
    await hers.getByRole('radio').first().click()
    await hers.button(/^نوع الحمولة/).click()
    await hers.getByRole('radio', { name: 'أثاث' }).click()
    await hers.getByRole('switch', { name: 'إضافة عمال' }).click()
    await hers.getByRole('radio', { name: 'عاملان' }).click()
    await hers.getByRole('checkbox').click()
    await hers.button('إضافة عمال').click()
    await hers.button('تم').click()
    await hers.button('تأكيد موقع التحميل').click()
    await hers.field('رقم جوال العميل').fill('0500000001')
    await hers.button('تأكيد').click()
    await expect(hers.getByText('تم إرسال طلب جديد')).toBeVisible()

    await phone.pass({ hours: 3 })
    await phone.tab('Orders').click()
    await phone.getByText('Tovrak Partner Filled the Details').click()
    await sendTo(phone)
    await expect(phone.getByRole('img', { name: /^Tue, 22 Dec .?1:4\d PM/ })).toBeVisible()
    await openPayment(phone)
    await payBy(phone, /4242$/)
    await phone.field('Enter CVV').fill('123')
    await phone.button('Continue').click()
    await expectPlacedOrder(phone)
    expect(services.received(placementApi.priceOfOrder).at(-1)).toMatchObject({ labourPrice: 150 })
    const [placed, ...more] = services.received(placementApi.placeOrder)
    expect(more).toEqual([])
    expect(placed?.price).toBe(381.8)
    expect(placed?.pickupDate.startTime).toMatch(/^1:4\d PM/)

    // Going back leads to the order lists, where both follow the order to its end.
    await phone.back()
    const { orderID = '' } = orders(services.books).at(-1) ?? {}
    await expect(phone.button(`- ${orderID}`)).toBeVisible()
    for (const step of ['accept', 'finish'] as const) services.drive(orderID, step)
    await openList(phone, 'Completed')
    await expect(phone.button(`- ${orderID}`)).toBeVisible()
    await hers.tab('طلباتي').click()
    await openList(hers, 'مكتمل')
    await expect(hers.button(`- ${orderID}`)).toBeVisible()
  })
})

test.describe('a customer for whom a partner has prepared an order', () => {
  test.use({ signedInAs: '0500000001' })

  test('is offered nothing if the service names no order', async ({ phone, services }) => {
    for (const success of [true, 'There is one']) {
      services.fail(bookingApi.getPartialOrderDetailsOfAUser, { success })
      const answer = phone.waitForResponse((reply) => reply.url().includes('getPartialOrderDetailsOfAUser'))
      await phone.open()
      await (await answer).finished()
      await expect(phone.getByRole('heading', { name: 'Book Now' })).toBeVisible()
      await expect(phone.getByRole('dialog')).toHaveCount(0)
    }
  })
})

test.describe('a partner', () => {
  test.use({ signedInAs: '0500000002' })

  test('leaves the drop points and the payment to the customer', async ({ phone, services }) => {
    await fillForm(phone)
    await phone.field('Customer mobile number').fill('0500000001')
    const answer = hold(phone, services, bookingApi.placePartialOrderByPartnerV2)
    await phone.button('Confirm').click()
    await answer.asked
    // Another number would be shown, but the order would still go to the first one.
    await expect(phone.field('Customer mobile number')).not.toBeEditable()
    await answer()
    await expect(phone.getByText('New order has been placed')).toBeVisible()

    await phone.evaluate(() => localStorage.setItem('android.userID', 'USR1001'))
    await phone.open()
    await phone.button('Select Drop Locations').click()
    await sendTo(phone)
    await openPayment(phone)
    await payBy(phone, 'Pay at delivery')
    await phone.button('Continue').click()
    await expectPlacedOrder(phone)
    const [placed] = services.received(placementApi.placeOrder)
    expect(placed).toMatchObject({
      userID: 'USR1002',
      actualCustomerUserID: 'USR1001',
      actualCustomerMobileNumber: '0500000001',
      lat: 24.7136,
      userCity: 'Riyadh',
    })
    expect(partialOrdersOf(services.books, 'USR1001')).toEqual([])
  })
})

test('a guest signs in after confirming the price', async ({ phone, services }) => {
  await phone.button('Skip').click()
  await phone.button('Don’t allow').click()
  await phone
    .button(/^Book Now/)
    .first()
    .click()
  await fillForm(phone)
  await sendTo(phone)
  await phone.button(/SR Confirm$/).click()
  await phone.field('Mobile Number').fill('500000001')
  await phone.button('Get OTP').click()
  await expect(phone.getByText('Hello, Faisal Al Harbi')).toBeVisible()
  await expect(phone.button('Enter Pickup Location')).toBeVisible()
  expect(services.received(placementApi.priceOfOrder)[0]).not.toHaveProperty('userID')
})
