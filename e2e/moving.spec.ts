import type { Locator } from '@playwright/test'
import { bookingApi } from '#/booking/api'
import { homeApi } from '#/home/api'
import { ordersApi } from '#/orders/api'
import { partialOrders } from '../services/booking/handlers'
import { orders } from '../services/orders/orderBook'
import { addOrder, type SampleOrder } from '../services/orders/pastOrders'
import type { Services } from '../services/server'
import { choose, chooseTruck, fillForm, pickup, sendTo, standHere } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, gate, hold, lookElsewhere, openList, type Phone, test } from './phone'

/** Presses that were meant for what was there before, and what opens by itself. */

test.use({ signedInAs: '0500000001' })

/** Replaces all orders of the customer. */
function begin({ books }: Services, ...samples: Partial<SampleOrder>[]) {
  orders(books).length = 0
  return samples.map((sample) => addOrder(books, { userID: 'USR1001', ...sample }))
}

type Place = { x: number; y: number }

async function placeOf(button: Locator): Promise<Place> {
  const { x = 0, y = 0, height = 0 } = (await button.boundingBox()) ?? {}
  return { x: x + 20, y: y + height / 2 }
}

/** Presses whatever is there. */
const press = (phone: Phone, { x, y }: Place) => phone.touchscreen.tap(x, y)

/** Waits for a condition while the phone's clock is stopped: lets it run millisecond by millisecond. */
const until = (phone: Phone, condition: () => Promise<boolean>) =>
  expect
    .poll(async () => {
      await phone.clock.runFor(1)
      return condition()
    })
    .toBe(true)

for (const which of ['first', 'last'] as const) {
  test(`a slow second tap on "Cancel Order" of the ${which} order does not cancel the one that has moved there`, async ({
    phone,
    services,
  }) => {
    // The list is longer than the screen. When its last order goes, the others move down.
    begin(services, { inHours: -3 }, { inHours: -2 }, { inHours: -1 })
    await phone.tab('Orders').click()
    const buttons = phone.getByRole('button', { name: 'Cancel Order' })
    await expect(buttons).toHaveCount(3)
    await buttons[which]().scrollIntoViewIfNeeded()
    const place = await placeOf(buttons[which]())
    await phone.still(async () => {
      await press(phone, place)
      await until(phone, async () => (await buttons.count()) === 2)
      await phone.clock.runFor(400)
      await press(phone, place)
      await phone.clock.runFor(150)
    })
    await expect(phone.getByText('You have cancelled the order')).toBeVisible()
    expect(services.received(ordersApi.changeOfRequiredDriversByUser)).toHaveLength(1)
    await phone.pass({ minutes: 0.02 })
    await press(phone, place)
    await expect.poll(() => services.received(ordersApi.changeOfRequiredDriversByUser)).toHaveLength(2)
  })
}

test('the second press of a double tap does not reach the screen that the first one opens', async ({ phone }) => {
  await phone.tab('Wallet').click()
  const add = phone.button('Add Amount')
  const isKeptAway = await add.evaluate(
    async (button: HTMLElement, { x, y }) => {
      button.click()
      // The new screen is there at once, and with it the empty element that takes all presses.
      await null
      return document.elementFromPoint(x, y)?.matches(':empty')
    },
    await placeOf(add),
  )
  expect(isKeptAway).toBe(true)
  await expect(phone.getByRole('heading', { name: 'Top Up' })).toBeVisible()
})

test('a sheet takes presses once it stands still, however late the phone draws it', async ({ phone }) => {
  await fillForm(phone)
  await sendTo(phone)
  const price = await placeOf(phone.button(/SR Confirm$/))
  const invoice = phone.getByRole('dialog', { name: 'Invoice' })
  const confirm = invoice.getByRole('button', { name: 'Confirm' })
  // From now on the phone is busy: it moves things only when it is told to.
  const movement = await phone.evaluateHandle(() => {
    const frames: FrameRequestCallback[] = []
    window.requestAnimationFrame = (frame) => frames.push(frame)
    return { goOn: () => frames.splice(0).map((frame) => frame(performance.now())) }
  })
  const goOn = () => movement.evaluate(({ goOn }) => void goOn())

  await phone.still(async () => {
    await press(phone, price)
    await until(phone, async () => (await confirm.count()) > 0)
    await phone.clock.runFor(200)
    await goOn()
    const halfway = await placeOf(confirm)
    await phone.clock.runFor(1000)
    await press(phone, halfway)
    await goOn()
    await phone.clock.runFor(1000)
    await expect(invoice).toHaveCount(1)
    const inPlace = await placeOf(confirm)
    expect(inPlace.y).toBeLessThan(halfway.y)
    await press(phone, inPlace)
  })
  await expect(phone.getByRole('dialog', { name: 'Tovrak Pay' })).toHaveCount(1)
})

test('the question to rate the app waits for an open menu, takes no press at first, and comes once', async ({
  phone,
  services,
}) => {
  const question = phone.getByRole('dialog', { name: "How's Your experience so far?" })
  const answer = hold(phone, services, homeApi.getUserRatingsOnAPP)
  await phone.tab('Orders').click()
  await answer.asked
  await phone.tab('Home').click()
  await phone.button('Menu').click()
  await answer()
  await expect(phone.getByRole('dialog')).toHaveCount(1)
  await expect(question).toHaveCount(0)

  await phone.still(async () => {
    const outside = { x: 195, y: 100 }
    await phone.back()
    for (let step = 0; (await question.count()) === 0; step += 1) {
      expect(step, 'steps until the question comes').toBeLessThan(40)
      await phone.clock.runFor(50)
    }
    await phone.clock.runFor(600)
    await press(phone, outside)
    await phone.back()
    await phone.clock.runFor(400)
    expect(await question.count()).toBe(1)
    await press(phone, outside)
  })
  await expect(question).toHaveCount(0)

  services.breakLines('USR1001')
  await lookElsewhere(phone)
  await phone.tab('Orders').click()
  await phone.tab('Home').click()
  await phone.pass({ minutes: 0.1 })
  await expect(question).toHaveCount(0)
})

test('whoever closes the question to rate the app is not asked at once for an order that has just arrived', async ({
  phone,
  services,
}) => {
  const question = phone.getByRole('dialog', { name: "How's Your experience so far?" })
  const [arrived, onItsWay] = begin(services, { list: 'completed', daysAgo: 1 }, { list: 'current' })
  await phone.tab('Orders').click()
  await openList(phone, 'Completed')
  await expect(phone.button(`Order No. - ${arrived?.orderID}`)).toBeVisible()
  await phone.tab('Home').click()
  await expect(question).toHaveCSS('pointer-events', 'auto')
  const answer = hold(phone, services, homeApi.getUserRatingsOnAPP)
  services.drive(onItsWay?.orderID ?? '', 'finish')
  await answer()
  await phone.back()
  await expect(question).toHaveCount(0)
  await phone.pass({ minutes: 0.1 })
  await expect(question).toHaveCount(0)
})

test('an order that a partner has prepared is shown once the customer is back on the form', async ({
  phone,
  services,
}) => {
  const [order] = partialOrders(services.books)
  if (order) order.actualCustomerMobileNumber = '0500000001'
  await phone.goto('about:blank')
  const answer = hold(phone, services, bookingApi.getPartialOrderDetailsOfAUser, 2)
  await phone.open()
  await answer.asked
  await phone.tab('Wallet').click()
  await answer()
  const note = phone.getByText(/You have a shipment from/)
  await expect(phone.getByText('Available balance')).toBeVisible()
  await expect(note).toHaveCount(0)
  await phone.tab('Home').click()
  await expect(note).toBeVisible()
})

test('an order that a partner prepares while the app is in the background is shown once', async ({
  phone,
  services,
}) => {
  const asked = () => services.received(bookingApi.getPartialOrderDetailsOfAUser).length
  await expect.poll(asked).toBeGreaterThan(0)
  const [order] = partialOrders(services.books)
  if (order) order.actualCustomerMobileNumber = '0500000001'
  await lookElsewhere(phone)
  await expect(phone.getByText(/You have a shipment from/)).toBeVisible()
  await phone.button('Close').click()
  const before = asked()
  await lookElsewhere(phone)
  await expect.poll(asked).toBeGreaterThan(before)
  await phone.tab('Wallet').click()
  await phone.tab('Home').click()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
})

test('an update is offered on the first screen, and the app restarts only there', async ({ phone, services }) => {
  const { shop } = services.phones
  shop.update = { available: true }
  await phone.goto('about:blank')
  const answer = gate()
  await phone.route('**/phone/update', async (route) => {
    await answer.isOpen
    await route.continue()
  })
  const asked = phone.waitForRequest('**/phone/update')
  await phone.open()
  const response = (await asked).response()
  await openRoute(phone, 'SelectShipmentScreen')
  answer.open()
  await (await response)?.finished()
  await expect(phone.getByRole('heading', { name: 'Send Shipment' })).toBeVisible()
  await expect(phone.button('Install')).toHaveCount(0)
  await phone.tab('Wallet').click()
  await phone.button('Add Amount').click()
  await phone.tab('Home').click()
  await phone.back()
  await expect(phone.getByRole('heading', { name: 'Book Now' })).toBeVisible()
  await phone.pass({ minutes: 0.1 })
  await expect(phone.button('Install')).toHaveCount(0)
  await phone.tab('Wallet').click()
  await phone.back()
  await phone.tab('Home').click()
  await phone.button('Install').click()
  await expect(phone.getByRole('dialog', { name: 'Downloading latest update' })).toBeVisible()

  await openRoute(phone, 'SelectShipmentScreen')
  for (let part = 0; part <= 20; part += 1) await phone.pass({ minutes: 0.01 })
  expect(shop.update).toEqual({ available: true })
  await phone.back()
  await expect.poll(() => shop.update).toEqual({ available: false })
})

test('no update is offered to a customer who has begun to book', async ({ phone, services }) => {
  // Without a delivered order, no question for a rating lies over the form.
  begin(services)
  await standHere(phone)
  services.phones.shop.update = { available: true }
  await phone.tab('Orders').click()
  await phone.tab('Home').click()
  await expect(pickup(phone)).toBeVisible()
  await phone.pass({ minutes: 0.1 })
  await expect(phone.button('Install')).toHaveCount(0)
})

test('the open sheet of pick-up times keeps its times when others arrive', async ({ phone }) => {
  await chooseTruck(phone, 'Dyna', 'Regular')
  const answer = gate()
  await phone.route(`**${bookingApi.getTimeSlots.path}*`, async (route) => {
    const response = await route.fetch()
    const { success } = await response.json()
    await answer.isOpen
    await route.fulfill({ response, json: { success: success.slice(1) } })
  })
  const others = phone.waitForResponse((response) => response.url().includes(bookingApi.getTimeSlots.path))
  await choose(phone, /^Truck Type/, 'Closed box')
  await phone.button(/^Pickup Time, /).click()
  const days = phone.getByRole('radiogroup', { name: 'Date' }).getByRole('radio')
  await expect(days.first()).toBeVisible()
  const before = await days.allTextContents()
  answer.open()
  await (await others).finished()
  await expect(phone.button('Confirm')).toBeEnabled()
  expect(await days.allTextContents()).toEqual(before)
  await phone.button('Confirm').click()
  await phone.button(/^Pickup Time, /).click()
  await expect(days).toHaveText(before.slice(1))
})
