import { bookingApi } from '#/booking/api'
import { homeApi } from '#/home/api'
import { ratings } from '../services/home/handlers'
import { ordersOf } from '../services/orders/orderBook'
import { choose, chooseLoad, chooseTruck, fillForm, pickup, sendTo, standHere } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, geocoder, hold, test } from './phone'

test.describe('an individual', () => {
  test.use({ signedInAs: '0500000001' })

  test('fills in the pick-up point, truck, load, workers and time', async ({ phone, services }) => {
    await standHere(phone)
    await phone.button('Confirm Pickup').click()
    await expect(phone.getByText('Please fill the order details')).toBeVisible()
    await expect(phone.button('Truck Size, Missing')).toBeVisible()

    await chooseTruck(phone, 'Dyna', 'Regular')
    await phone.button('More').click()
    await phone.button(/^Goods value/).click()
    await phone.field('Please enter the value').fill('٥٨٠٠٠')
    await phone.button('DONE').click()

    await choose(phone, /^Load Type/, 'Pallets')
    await phone.button('DONE').click()
    await phone.field('Enter load quantity').fill('12')
    await phone.getByRole('switch', { name: 'Include Worker' }).click()
    await phone.getByRole('radio', { name: 'Two workers' }).click()
    await phone.button('Terms').click()
    await expect(phone.getByText('One of the requested workers may be the driver himself.')).toBeVisible()
    await phone.tab('Home').click()
    await expect(phone.getByRole('radio', { name: 'Two workers' })).toBeChecked()
    await expect(phone.button('Add Worker')).toBeDisabled()
    await phone.getByRole('checkbox').click()
    await phone.button('Add Worker').click()
    await phone.button('DONE').click()

    await phone.button(/^Pickup Time/).click()
    const tomorrow = phone.getByRole('radio', { name: '23-12-2026' })
    await tomorrow.click()
    await expect(tomorrow).toBeChecked()
    await phone.getByRole('radio', { name: '9:00 AM - 9:30 AM' }).click()
    await expect(phone.getByRole('radio', { name: '9:00 AM - 9:30 AM' })).toBeChecked()
    await phone.button('Confirm').click()
    await expect(phone.button('Pickup Time, Wed 23 Dec')).toBeVisible()
    await expect(phone.button('Goods value, 58000')).toBeVisible()

    await phone.button('Confirm Pickup').click()
    await expect(phone.getByRole('heading', { name: /Drop Location/ })).toBeVisible()
    expect(services.received(bookingApi.validateOrderPickupTime)).toEqual([
      {
        userID: 'USR1001',
        pickupDateTime: { day: 23, month: 12, year: 2026, startTime: '9:00 AM', endTime: '9:30 AM' },
      },
    ])
  })

  test('keeps the address under the pin if an earlier address arrives late', async ({ phone, services }) => {
    await standHere(phone)
    const before = await pickup(phone).textContent()
    const answer = hold(phone, services, geocoder)
    const drag = async (x: number) => {
      await phone.mouse.move(200, 300)
      await phone.mouse.down()
      await phone.mouse.move(200 + x, 420, { steps: 5 })
      await phone.mouse.up()
    }
    await drag(-100)
    await answer.asked
    await drag(150)
    await expect(pickup(phone)).not.toHaveText(before ?? '')
    const chosen = await pickup(phone).textContent()
    await expect(phone.button('Confirm Pickup')).toBeEnabled()
    await answer()
    await expect(pickup(phone)).toHaveText(chosen ?? '')
  })

  test('is told when the pick-up time has passed, and continues with another truck', async ({ phone, services }) => {
    await standHere(phone)
    await chooseTruck(phone, 'Pickup', 'Regular')
    await chooseLoad(phone, 'Furniture')
    await phone.pass({ hours: 2 })
    await phone.button('Confirm Pickup').click()
    await expect(phone.getByText('This pickup time has passed. Please select another.')).toBeVisible()

    services.fail(bookingApi.validateOrderPickupTime, 'dropped', 1)
    await phone.button('Confirm Pickup').click()
    await expect(phone.getByText('Server Issue')).toBeVisible()

    await choose(phone, /^Truck Type/, 'Closed box')
    await chooseLoad(phone, 'Furniture')
    await phone.button('Confirm Pickup').click()
    await expect(phone.getByRole('heading', { name: /Drop Location/ })).toBeVisible()
  })

  test('finds the pick-up time in the form that was chosen beside the price', async ({ phone }) => {
    await fillForm(phone)
    await sendTo(phone)
    await phone.button(/^Tue, 22 Dec /).click()
    const day = phone.getByRole('radio', { name: '24/12/2026' })
    await day.click()
    await expect(day).toBeChecked()
    await phone.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
    await expect(phone.button(/^Thu, 24 Dec /)).toBeVisible()
    await phone.back()
    await expect(phone.button('Confirm Drop Location')).toBeVisible()
    await phone.back()
    await expect(phone.button(/^Pickup Time, Thu 24 Dec /)).toBeVisible()
  })

  test('is not asked for a rating while typing on another tab', async ({ phone, services }) => {
    const answer = hold(phone, services, homeApi.getUserRatingsOnAPP)
    await phone.tab('Orders').click()
    await answer.asked
    await phone.tab('Wallet').click()
    await phone.button('Add Amount').click()
    await phone.field('Enter the amount').fill('1')
    await answer()
    await phone.keyboard.type('50')
    await expect(phone.field('Enter the amount')).toHaveValue('150')
    await phone.tab('Home').click()
    await expect(phone.getByRole('dialog', { name: "How's Your experience so far?" })).toBeVisible()
  })

  test('stays on the form if it is changed or left while it is checked', async ({ phone, services }) => {
    // Without a rating the app would ask for one, once it has loaded the completed orders.
    ratings(services.books).set('USR1001', { rating: 5, comment: '' })
    await standHere(phone)
    await chooseTruck(phone, 'Pickup', 'Regular')
    await chooseLoad(phone, 'Furniture')
    const confirmWhile = async (meanwhile: () => Promise<void>) => {
      const answer = hold(phone, services, bookingApi.validateOrderPickupTime)
      await phone.button('Confirm Pickup').click()
      await meanwhile()
      await answer()
    }
    await confirmWhile(() => phone.button('More').click())
    await expect(phone.button('Confirm Pickup')).toBeEnabled()

    // Nor does the next page open while another tab is open. Back on the form, a button shows that an order is unpaid.
    await confirmWhile(() => phone.tab('Orders').click())
    for (const order of ordersOf(services.books, 'USR1001')) order.isPaid = false
    await phone.tab('Home').click()
    await expect(phone.button('Confirm Pickup')).toBeEnabled()
    await expect(phone.button('Active order')).toBeVisible()
    // On a small phone this button must not cover the tip of the pin, which is in the middle.
    await phone.setViewportSize({ width: 360, height: 640 })
    const { x = 0, width = 0 } = (await phone.button('Active order').boundingBox()) ?? {}
    expect(x + width).toBeLessThan(170)

    // A choice that is only looked at does not change the form. The next page waits until it is closed.
    await confirmWhile(async () => {
      await phone.button(/^Truck Type/).click()
      await expect(phone.getByRole('radio', { name: 'Regular' })).toBeChecked()
    })
    await expect(phone.getByRole('radio', { name: 'Regular' })).toBeChecked()
    await phone.back()
    await expect(phone.getByRole('heading', { name: /Drop Location/ })).toBeVisible()
    expect(services.received(bookingApi.validateOrderPickupTime)).toHaveLength(3)
  })

  test('loads lists again that failed at the start, and is told what the insurance does not cover', async ({
    phone,
    services,
  }) => {
    await expect.poll(() => services.received(bookingApi.getAllFleetDetails).length).toBe(1)
    await expect.poll(() => services.received(bookingApi.workerPrice).length).toBe(1)
    for (const call of [bookingApi.getAllFleetDetails, bookingApi.workerPrice, bookingApi.getTimeSlots]) {
      services.fail(call, 'broken', 2)
    }
    await phone.open()
    await expect.poll(() => services.received(bookingApi.getAllFleetDetails).length).toBe(2)
    const closeError = async () => {
      await expect(phone.getByText('Server Issue')).toBeVisible()
      await phone.getByText('Server Issue').click()
      await expect(phone.getByText('Server Issue')).toHaveCount(0)
    }
    await phone.button('Truck Size').click()
    await phone.button('Try again').click()
    await phone.getByRole('radio', { name: 'Lorry' }).click()
    await choose(phone, 'Truck Type', 'Open box')
    await expect.poll(() => services.received(bookingApi.getTimeSlots).length).toBe(1)
    await phone.button('Pickup Time').click()
    await closeError()
    await phone.button('Pickup Time').click()
    await expect(phone.button(/^Pickup Time, /)).toBeVisible()

    await phone.button('Load Type').click()
    await phone.getByRole('switch').click()
    await phone.button('Try again').click()
    await phone.getByRole('radio', { name: 'Two Workers' }).click()
    await phone.back()
    await phone.getByRole('dialog', { name: 'Select Type of load' }).waitFor()
    await phone.back()

    await choose(phone, /^Load Type/, 'Cattle')
    // The height that an open keyboard leaves.
    await phone.setViewportSize({ width: 390, height: 420 })
    await phone.getByRole('radio').last().scrollIntoViewIfNeeded()
    await phone.button('DONE').click()
    await expect(phone.getByText('Insurance does not cover this type of load.')).toBeInViewport()
    await phone.setViewportSize({ width: 390, height: 844 })
    await expect(phone.getByRole('dialog')).toHaveCount(0)

    await choose(phone, /^Load Type/, 'Others')
    await phone.button('DONE').click()
    await phone.field('Enter load type').fill('Bees')
    // The sheet stays open if the load is changed while its insurance is checked. It can be closed before the answer.
    const answer = hold(phone, services, bookingApi.getLoadInsuranceCoveredStatus)
    await phone.button('DONE').click()
    await answer.asked
    await phone.field('Enter load type').fill('Bee hives')
    await answer()
    const { asked } = hold(phone, services, bookingApi.getLoadInsuranceCoveredStatus)
    await phone.button('DONE').click()
    await asked
    await phone.back()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await expect(phone.button('Load Type, Bee hives')).toBeVisible()
  })
})

test.describe('a customer who has denied access to the position', () => {
  test.use({ signedInAs: '0500000001', permissions: [] })

  test('is led to the phone’s settings, and located after allowing it there', async ({ phone }) => {
    await phone.evaluate(() => localStorage.setItem('android.permission.location', 'no'))
    await phone.open()
    await phone.button('My location').click()
    await expect(phone.getByText('Allow location Permissions')).toBeVisible()
    await phone.button('Go To Settings').click()
    await phone.getByRole('switch', { name: 'Location' }).click()
    await phone.button('Back to Tovrak').click()
    await standHere(phone)
  })
})

test.describe('a partner', () => {
  test.use({ signedInAs: '0500000002' })

  test('prepares an order for a customer, who completes it', async ({ phone, services }) => {
    await standHere(phone)
    await chooseTruck(phone, 'Dyna', 'Regular')
    await chooseLoad(phone, 'Furniture')
    await phone.button('Confirm Pickup').click()
    const confirm = phone.getByRole('dialog', { name: 'Actual Customer details' }).getByRole('button')
    await confirm.click()
    await phone.field('Customer mobile number').fill('0500000001')
    const answer = hold(phone, services, bookingApi.placePartialOrderByPartnerV2)
    await confirm.dblclick()
    await answer()
    await expect(phone.getByText('New order has been placed')).toBeVisible()
    await expect(phone.button('Truck Size')).toBeVisible()
    expect(services.received(bookingApi.placePartialOrderByPartnerV2)).toMatchObject([
      { userID: 'USR1002', trucksCount: 1, actualCustomerMobileNumber: '0500000001', listOfCountries: ['SA'] },
    ])

    await phone.evaluate(() => localStorage.setItem('android.userID', 'USR1001'))
    await phone.open()
    await expect(phone.getByText(/You have a shipment from.Noura Al Qahtani/)).toBeVisible()
    await phone.button('Select Drop Locations').click()
    await expect(phone.getByRole('heading', { name: /Drop Location/ })).toBeVisible()
  })
})

test.describe('a blocked customer', () => {
  test.use({ signedInAs: '0500000005', language: 'ara' })

  test('is told why, and how to reach the support team', async ({ phone }) => {
    await expect(phone.getByText('لم يتم سداد قيمة ثلاثة طلبات.')).toBeVisible()
    await expect(phone.getByRole('link')).toHaveCount(2)
    await expect(phone.button('تأكيد موقع التحميل')).toHaveCount(0)
    for (const route of ['RepeatMyBookingScreen', 'MonthlyTripForm', 'SelectShipmentScreen'] as const) {
      await openRoute(phone, route)
      await expect(phone.getByText('لم يتم سداد قيمة ثلاثة طلبات.').filter({ visible: true })).toHaveCount(1)
    }
  })
})
