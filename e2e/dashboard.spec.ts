import { sessionApi } from '#/core/api'
import { homeApi } from '#/home/api'
import { paymentsApi } from '#/payments/api'
import { packagesApi } from '#/trips/packages/api'
import { ordersOf } from '../services/orders/orderBook'
import type { Services } from '../services/server'
import { chooseTruck } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, hold, lookElsewhere, test } from './phone'

test('a guest looks around', async ({ phone, services }) => {
  await phone.button('Skip').click()
  await expect(phone.getByText('Good Morning guest')).toBeVisible()
  await expect.poll(() => services.received(homeApi.userMonthlyTripsCount)).toEqual([{ userID: 'null' }])
  expect(services.received(paymentsApi.cardList)).toEqual([])

  await phone.button('Don’t allow').click()
  await phone.button('Menu').click()
  await expect(phone.button('Favourite')).toBeVisible()
  await expect(phone.button('Contracts')).toHaveCount(0)
  await phone.button('Profile').click()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  await expect(phone.getByText('Good Morning guest')).toBeVisible()
})

test('a guest finds what got lost as soon as the phone is online again', async ({ phone, services }) => {
  await phone.button('Skip').click()
  await expect(phone.getByText('Explore Features')).toBeVisible()
  const mend = services.fail(packagesApi.listOfCitiesInMonthlyTrips, 'dropped')
  await openRoute(phone, 'MonthlyTripCitiesScreen', { Goback() {} })
  await expect(phone.button('Try again')).toBeVisible()
  mend()
  await phone.evaluate(() => dispatchEvent(new Event('online')))
  await expect(phone.button('Riyadh')).toBeVisible()
})

test.describe('on an iPhone', () => {
  test.use({ os: 'ios' })

  test('a guest goes back by a swipe from the edge, but no further than the dashboard', async ({ phone }) => {
    const swipe = async (from: number, to: number) => {
      await phone.mouse.move(from, 300)
      await phone.mouse.down()
      await phone.mouse.move(to, 310, { steps: 5 })
      await phone.mouse.up()
    }
    await phone.addLocatorHandler(phone.getByRole('button', { name: 'Allow', exact: true }), (allow) => allow.click())
    await phone.button('Skip').click()
    await phone.button('Your truck, now').click()
    await expect(phone.button('Next')).toBeVisible()
    await phone.button('Book Now').click()
    await expect(phone.button('Truck Size')).toBeVisible()
    await swipe(200, 350)
    await expect(phone.button('Truck Size')).toBeVisible()
    await swipe(5, 200)
    await expect(phone.getByText('Explore Features')).toBeVisible()
    await phone.back()
    await expect(phone.getByText('Explore Features')).toBeVisible()
  })
})

test.describe('a company', () => {
  test.use({ signedInAs: '0500000003' })

  /** Waits until the app has started, and reads the record of the company only when the booking form opens. */
  const started = ({ received }: Services) => expect.poll(() => received(sessionApi.userDetails).length).toBe(1)

  test('that was blocked meanwhile is told so on the booking form', async ({ phone, services }) => {
    await started(services)
    Object.assign(services.books.user('USR1003') ?? {}, { status: 'suspend', reason: 'Papers are missing.' })
    await phone.button('Book Now').first().click()
    await expect(phone.getByText('Papers are missing.')).toBeVisible()
    await expect(phone.getByRole('link', { name: /920000000/ })).toBeVisible()
  })

  test('that has signed in on another phone is signed out on the booking form', async ({ phone, services }) => {
    await started(services)
    Object.assign(services.books.user('USR1003') ?? {}, { token: 'of another phone' })
    await phone.button('Book Now').first().click()
    await expect(phone.getByPlaceholder('5XXXXXXXX')).toBeVisible()
  })

  test('watches a story to its end', async ({ phone }) => {
    const picture = (name: string) => phone.locator(`img[src$="${name}.jpg"]`)
    // The second tap of a double tap must not skip a picture.
    await phone.button('Workers who load for you').dblclick()
    await expect(picture('workers-1')).toBeVisible()
    // Dragging with the mouse does not count as a tap.
    await phone.mouse.move(300, 400)
    await phone.mouse.down()
    await phone.mouse.move(240, 410, { steps: 5 })
    await phone.mouse.up()
    await expect(picture('workers-1')).toBeVisible()
    await phone.pass({ minutes: 0.1 })
    await expect(picture('workers-2')).toBeVisible()
    await phone.button('Previous').click()
    await expect(picture('workers-1')).toBeVisible()
    await phone.button('Next').click()
    await expect(picture('workers-2')).toBeVisible()
    await phone.pass({ minutes: 0.1 })
    await expect(phone.button('Next')).toHaveCount(0)
    await expect(phone.getByText('Good Morning Khalid Al Otaibi')).toBeVisible()
  })

  test('finds the stories once the app is back, if they could not be loaded before', async ({ phone, services }) => {
    const mend = services.fail(homeApi.getImages, 'dropped')
    await phone.open()
    await expect(phone.getByText('Explore Features')).toBeVisible()
    mend()
    await lookElsewhere(phone)
    await expect(phone.button('Your truck, now')).toBeVisible()
  })

  test('closes a story by dragging it away, and opens the booking form from it', async ({ phone }) => {
    await phone.button('Your truck, now').click()
    // Waits until the screen takes a touch.
    await phone.button('Next').hover({ position: { x: 5, y: 300 } })
    await phone.mouse.down()
    await phone.mouse.move(200, 360, { steps: 6 })
    await phone.mouse.up()
    await expect(phone.button('Next')).toHaveCount(0)

    await phone.button('Your truck, now').click()
    await expect(phone.button('Next')).toBeVisible()
    await expect.poll(async () => (await phone.button('Book Now').boundingBox())?.x).toBe(30)
    await phone.button('Book Now').click()
    await expect(phone.getByText('Enter Pickup Location')).toBeVisible()
    await phone.back()
    await expect(phone.getByText('Explore Features')).toBeVisible()
    await expect(phone.button('Next')).toHaveCount(0)
  })

  test('keeps the booking form under a shared order, and opens the active orders from it', async ({
    phone,
    services,
  }) => {
    for (const order of ordersOf(services.books, 'USR1003', 'current')) order.isPaid = false
    await phone.button('Your truck, now').click()
    await phone.button('Book Now').click()
    await chooseTruck(phone, 'Dyna', 'Regular')
    for (const orderID of ['A1B2', 'C3D4']) {
      await phone.evaluate((link) => postMessage({ link }), `${services.url}/order/sharedOrder/${orderID}`)
      await expect(phone.getByRole('heading', { name: `Order # ${orderID}` })).toBeVisible()
    }
    await phone.back()
    await expect(phone.button('Truck Type, Regular')).toBeVisible()

    await phone.button('Active order').click()
    await expect(phone.getByRole('tab', { name: 'Current', selected: true })).toBeVisible()
    await phone.tab('Home').click()
    // Once the completed orders are loaded, the form asks for a rating. Back closes the question once it takes presses.
    const question = phone.getByRole('dialog', { name: "How's Your experience so far?" })
    await expect(question).toHaveCSS('pointer-events', 'auto')
    await phone.back()
    await expect(phone.button('Truck Type, Regular')).toBeVisible()
  })

  test('can open its packages before the app has loaded how many there are', async ({ phone, services }) => {
    await phone.goto('about:blank')
    hold(phone, services, homeApi.userMonthlyTripsCount, 2)
    await phone.open()
    await phone.button('Trips package').click()
    await expect(phone.getByText(/20261204/)).toBeVisible()
  })

  test('is asked before the back key ends the app', async ({ phone }) => {
    const question = phone.getByText('Are you sure you want to Exit ?')
    await expect(phone.getByText('Explore Features')).toBeVisible()
    await phone.back()
    await phone.button(/^No$/).click()
    await expect(question).toHaveCount(0)
    await phone.back()
    await expect(question).toBeVisible()
    await phone.button('Yes').click()
    await expect(phone.button('Tovrak')).toBeVisible()
  })

  test('installs an update that the phone has found', async ({ phone, services }) => {
    services.phones.shop.update = { available: true, bytes: 10 * 2 ** 20 }
    await phone.open()
    await phone.button('Install').click()
    await expect(phone.getByRole('dialog', { name: 'Downloading latest update' })).toContainText(
      /\d\.\d\d MB.\/.10\.00 MB/,
    )
    await expect.poll(() => services.phones.shop.update).toEqual({ available: false })
  })

  test('chooses between the two services', async ({ phone, services }) => {
    const home = phone.getByText('Explore Features')
    await expect(home).toBeVisible()
    await openRoute(phone, 'InitialScreen')
    await phone.button('Book Full Truck').click()
    await expect(phone.getByText('Enter Pickup Location')).toBeVisible()

    services.phones.shop.version = '99'
    await phone.open()
    await expect(home).toBeVisible()
    await openRoute(phone, 'InitialScreen')
    await expect(phone.button('Update')).toBeVisible()
    await expect(phone.button('Book Full Truck')).toHaveCount(0)
  })
})
