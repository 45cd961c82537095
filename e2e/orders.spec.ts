import type { Route } from '@playwright/test'
import { placementApi } from '#/booking/placement/api'
import type { Call } from '#/core/client'
import { helpApi, ordersApi } from '#/orders/api'
import { paymentsApi } from '#/payments/api'
import { partialOrders } from '../services/booking/handlers'
import { type Order, orders } from '../services/orders/orderBook'
import { addOrder, type SampleOrder } from '../services/orders/pastOrders'
import { balanceOf } from '../services/payments/wallets'
import type { Services } from '../services/server'
import { fillForm, openPayment, payBy, sendTo } from './bookingForm'
import { everyRoute } from './everyRoute'
import { openRoute } from './openRoute'
import { expect, gate, hold, openList, type Phone, test } from './phone'

/** The Orders tab: four lists, and what customers do in them. */

test.use({ signedInAs: '0500000001' })

const card = (phone: Phone, orderID: string) => phone.button(`Order No. - ${orderID}`)

/** Scrolls down until an order is visible, which may take several pages. */
const scrollTo = (phone: Phone, order: Order | undefined) =>
  expect(async () => {
    await phone.mouse.move(195, 500)
    await phone.mouse.wheel(0, 5000)
    await expect(card(phone, order?.orderID ?? '')).toBeInViewport({ timeout: 500 })
  }).toPass()

/** Adds orders, and removes all others, so that a text is found on one card only. */
function begin({ books }: Services, ...samples: Partial<SampleOrder>[]) {
  orders(books).length = 0
  return samples.map((sample) => addOrder(books, { userID: 'USR1001', ...sample }))
}

test('a picture that could not be loaded appears once the connection is back', async ({ phone, services }) => {
  begin(services, {})
  await phone.route('**/truck-*', (route) => route.abort())
  const failed = phone.waitForEvent('requestfailed', (request) => request.url().includes('truck-'))
  await phone.tab('Orders').click()
  await failed
  await phone.unroute('**/truck-*')
  const loaded = phone.waitForResponse(/truck-/)
  services.breakLines('USR1001')
  expect((await loaded).ok()).toBe(true)
})

test('what got lost comes by itself once the connection is back, and a refusal is told once', async ({
  phone,
  services,
}) => {
  const routes = everyRoute(services.books, 'USR1001')
  const [waiting, past] = begin(services, {}, { list: 'completed', daysAgo: 1 })
  const lose = async (calls: Call[], open: () => Promise<void>) => {
    const mends = calls.map((call) => services.fail(call, 'dropped'))
    await open()
    await expect(phone.button('Try again')).toBeVisible()
    for (const mend of mends) mend()
    services.breakLines('USR1001')
  }
  await lose([ordersApi.userRequestedOrders, ordersApi.completedOrdersOfSpecificUser], () =>
    phone.tab('Orders').click(),
  )
  await expect(card(phone, waiting?.orderID ?? '')).toBeVisible()
  await openList(phone, 'Completed')
  await expect(card(phone, past?.orderID ?? '')).toBeVisible()
  await lose([helpApi.helpOptions], () => openRoute(phone, 'OrderHelp', routes.OrderHelp))
  await expect(phone.button('Cancel this driver')).toBeVisible()
  await lose([placementApi.priceOfOrder], () => openRoute(phone, 'SubmitOrderScreen', routes.SubmitOrderScreen))
  await expect(phone.button(/SR Confirm$/)).toBeVisible()

  services.fail(paymentsApi.walletHistory, { error: 'Not now.' }, 2)
  await openRoute(phone, 'WalletTransactionsScreen')
  const refusal = phone.getByText('Not now.')
  await refusal.click()
  await expect(refusal).toBeHidden()
  services.breakLines('USR1001')
  await expect.poll(() => services.received(paymentsApi.walletHistory).length).toBe(2)
  await expect.poll(() => services.listeners('USR1001')).toBe(1)
  services.breakLines('USR1001')
  await expect(phone.button('Try again')).toBeHidden()
  // Without waiting: the message would go by itself.
  expect(await refusal.count()).toBe(0)
})

test('an order that lacks drivers gets another time, then loses its missing drivers, then is cancelled', async ({
  phone,
  services,
}) => {
  const [order] = begin(services, { trucks: 3, inHours: 1, paymentMode: ['4242'] })
  if (!order) throw new Error('no order')
  const { orderID, totalPrice } = order
  const balance = balanceOf(services.books, 'USR1001')
  const returned = () => Math.round((balanceOf(services.books, 'USR1001') - balance) * 100) / 100

  await phone.tab('Orders').click()
  await expect(phone.button('Change Pick-up time')).toBeVisible()
  services.drive(orderID, 'accept')
  await expect(phone.button('Change Pick-up time')).toBeHidden()
  await phone.pass({ hours: 1, minutes: 20 })
  await expect(phone.getByText('Once a driver accepts the order')).toBeVisible()

  // The first pick-up time on offer leaves drivers enough time to accept.
  await phone.button('Change Pick-up time').click()
  await phone.button('Confirm').dblclick()
  await expect(phone.getByText('The pickup time has been changed')).toBeVisible()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  await phone.pass({ minutes: 0.1 })
  await expect(phone.button('Change Pick-up time')).toBeHidden()
  expect(services.received(ordersApi.changeOrderPickupDateTime)).toHaveLength(1)

  await phone.pass({ hours: 2 })
  await phone.button('Cancel Remaining Drivers').dblclick()
  await expect(phone.getByText('Driver is cancelled successfully')).toBeVisible()
  await expect(phone.getByText("You haven't placed any order")).toBeVisible()
  const driver = order.trips[0]?.offer.totalDriverAmount ?? 0
  expect(returned()).toBeCloseTo(totalPrice - driver, 5)

  await openList(phone, 'Current')
  await expect(phone.getByText('1 - Driver Accepted')).toBeVisible()
  services.drive(orderID, 'give up')
  await openList(phone, 'Requested')
  // "Cancel Order" ignores presses for a second after a cancellation.
  await phone.pass({ minutes: 0.02 })
  await phone.button('Cancel Order').dblclick()
  await expect(phone.getByText('You have Cancelled the order')).toBeVisible()
  expect(returned()).toBeCloseTo(totalPrice, 5)
  await openList(phone, 'Cancelled')
  await expect(card(phone, orderID)).toBeVisible()
})

for (const { language, orders, last } of [
  { language: 'en', orders: 'Orders', last: 'Cancelled' },
  { language: 'ara', orders: 'طلباتي', last: 'ملغى' },
] as const) {
  test.describe(`the lists in "${language}"`, () => {
    test.use({ language })
    test('end where their tab is if something stops them on the way, but a finger holds them', async ({ phone }) => {
      await phone.tab(orders).click()
      await expect(phone.tab(last)).toBeVisible()
      // A list that is scrolled to where it already is stops there.
      await phone.evaluate(() => {
        const stop = ({ target: lists }: Event) => {
          if (lists instanceof Element) lists.scrollBy({ left: 0, behavior: 'instant' })
        }
        document.addEventListener('scroll', stop, { capture: true, once: true })
      })
      await openList(phone, last)

      const list = phone.getByRole('tabpanel', { name: last, exact: true })
      const session = await phone.context().newCDPSession(phone)
      const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...fingers: number[]) =>
        session.send('Input.dispatchTouchEvent', { type, touchPoints: fingers.map((x) => ({ x, y: 600 })) })
      const inwards = language === 'en' ? 1 : -1
      await touch('touchStart', 195)
      for (const way of [30, 60, 90, 120]) await touch('touchMove', 195 + way * inwards)
      const held = await list.boundingBox()
      await phone.pass({ minutes: 0.1 })
      await phone.evaluate(async () => {
        for (let frame = 0; frame < 20; frame++) await new Promise((done) => requestAnimationFrame(done))
      })
      expect(await list.boundingBox()).toEqual(held)
      await expect(list).not.toBeInViewport({ ratio: 1 })
      await touch('touchEnd')
      await expect(list).toBeInViewport({ ratio: 1 })
    })
  })
}

test('an order that is delivered while the completed orders are first loaded is among them', async ({
  phone,
  services,
}) => {
  const [order] = begin(services, {})
  const { orderID = '' } = order ?? {}
  services.drive(orderID, 'start')
  await expect.poll(() => services.listeners('USR1001')).toBe(1)
  const loadsLate = async (route: Route) => {
    const response = await route.fetch()
    services.drive(orderID, 'finish')
    await phone.evaluate(() => new Promise((resolve) => setTimeout(resolve, 100)))
    await route.fulfill({ response })
  }
  await phone.route(`**${ordersApi.completedOrdersOfSpecificUser.path}?*`, loadsLate, { times: 1 })
  await phone.tab('Orders').click()
  await openList(phone, 'Completed')
  await expect(card(phone, orderID)).toBeInViewport()
})

test('a press on a disabled button does not open the page of the order', async ({ phone, services }) => {
  begin(services, { list: 'current', trucks: 2, drivers: 1, inHours: -1, paymentMode: ['PayAfterDelivery'] })
  await phone.tab('Orders').click()
  await openList(phone, 'Current')
  const pay = await phone.button(/^You can pay now/).boundingBox()
  const answer = hold(phone, services, ordersApi.changeOfRequiredDriversByUser)
  await phone.button('Cancel Remaining Drivers').click()
  await answer.asked
  await phone.mouse.click((pay?.x ?? 0) + 20, (pay?.y ?? 0) + 20)
  await answer()
  await expect(phone.getByText('Driver is cancelled successfully')).toBeVisible()
  await expect(phone.tab('Current')).toBeVisible()
})

test('25 completed orders are listed once each, even if one more is delivered while a page is loading', async ({
  phone,
  services,
}) => {
  const past = begin(
    services,
    ...Array.from({ length: 25 }, (_, day) => ({ list: 'completed' as const, daysAgo: day + 1 })),
  )
  const running = addOrder(services.books, { userID: 'USR1001' })
  services.drive(running.orderID, 'start')
  const names = [running, ...past].map(({ orderID }) => `Order No. - ${orderID}`)

  /** The second page is read before the delivery, but arrives after it. */
  const answer = gate()
  await phone.route(`**${ordersApi.completedOrdersOfSpecificUser.path}?*page=2`, async (route) => {
    const response = await route.fetch()
    await answer.isOpen
    await route.fulfill({ response })
  })

  await phone.tab('Orders').click()
  await openList(phone, 'Completed')
  const cards = phone.getByRole('tabpanel', { name: 'Completed' }).getByRole('button', { name: /^Order No/ })
  const seen = new Set<string | null>()
  const scrollTo = async (name = '') => {
    await phone.mouse.move(195, 500)
    await expect(async () => {
      await phone.mouse.wheel(0, 900)
      const drawn = await cards.evaluateAll((all) => all.map((card) => card.getAttribute('aria-label')))
      expect(drawn).toEqual(names.filter((one) => drawn.includes(one)))
      for (const one of drawn) seen.add(one)
      await expect(phone.button(name)).toBeInViewport({ timeout: 500 })
    }).toPass()
  }
  await scrollTo(names[20])
  services.drive(running.orderID, 'finish')
  await expect(phone.button(names[0] ?? '')).toBeVisible()
  await expect(phone.button(names[20] ?? '')).toBeVisible()
  answer.open()
  await phone.mouse.wheel(0, -20_000)
  await expect(phone.button(names[0] ?? '')).toBeInViewport()
  seen.clear()
  await scrollTo(names[25])
  expect(seen.size).toBe(26)
  expect(services.received(ordersApi.completedOrdersOfSpecificUser).length).toBeLessThan(10)
})

test('a list loads more pages after a short one, and ends at an empty one', async ({ phone, services }) => {
  const past = begin(
    services,
    ...Array.from({ length: 22 }, (_, day) => ({ list: 'completed' as const, daysAgo: day + 1 })),
  )
  /** Shortens the first page to three orders. */
  await phone.route(`**${ordersApi.completedOrdersOfSpecificUser.path}?*page=1`, async (route) => {
    const { success } = await (await route.fetch()).json()
    await route.fulfill({ json: { success: success.slice(0, 3) } })
  })
  await phone.tab('Orders').click()
  await openList(phone, 'Completed')
  await scrollTo(phone, past.at(-1))
  const pages = () => services.received(ordersApi.completedOrdersOfSpecificUser).map(({ page }) => page)
  await expect.poll(pages).toEqual([1, 2, 3])
})

test('a list ends where the service repeats its last page, but not at orders that newer ones have moved', async ({
  phone,
  services,
}) => {
  const days = (count: number, from: number) =>
    Array.from({ length: count }, (_, day) => ({ list: 'completed' as const, daysAgo: from + day }))
  const past = begin(services, ...days(22, 21))
  const pages: number[] = []
  await phone.route(`**${ordersApi.completedOrdersOfSpecificUser.path}?*`, async (route) => {
    const url = new URL(route.request().url())
    const page = Number(url.searchParams.get('page'))
    pages.push(page)
    // Twenty more orders arrive, so that the second page has the same orders as the first one had.
    if (page === 2) for (const order of days(20, 1)) addOrder(services.books, { userID: 'USR1001', ...order })
    url.searchParams.set('page', String(Math.min(page, 3)))
    await route.fulfill({ response: await route.fetch({ url: url.href }) })
  })
  await phone.tab('Orders').click()
  await openList(phone, 'Completed')
  await scrollTo(phone, past.at(-1))
  await openList(phone, 'Cancelled')
  await openList(phone, 'Current')
  expect(pages).toEqual([1, 2, 3, 4, 5])
})

test('a customer gives an order a name', async ({ phone, services }) => {
  const [order] = begin(services, { list: 'completed', daysAgo: 3 })
  await phone.tab('Orders').click()
  await openList(phone, 'Completed')
  await phone.button('Add Name').click()
  await phone.button('DONE').click()
  expect(services.received(ordersApi.addOrderName)).toHaveLength(0)
  services.fail(ordersApi.addOrderName, { error: 'Closed for prayer' }, 1)
  await phone.field('Name your Favourite Booking').fill('Sofa to my sister')
  await phone.button('DONE').click()
  await expect(phone.getByText('Closed for prayer')).toBeVisible()
  await phone.button('DONE').click()
  await expect(phone.getByText('Order Name is updated successfully')).toBeVisible()
  await expect(phone.button('Add Name, Sofa to my sister')).toBeVisible()
  expect(order?.names.USR1001).toBe('Sofa to my sister')
})

test('a change that is refused or gets no answer changes nothing', async ({ phone, services }) => {
  const [order] = begin(services, { inHours: -1 })
  await phone.tab('Orders').click()
  services.fail(ordersApi.changeOfRequiredDriversByUser, { error: 'Closed for prayer' }, 1)
  await phone.button('Cancel Order').click()
  await expect(phone.getByText('Closed for prayer')).toBeVisible()

  await phone.button('Change Pick-up time').click()
  services.fail(ordersApi.changeOrderPickupDateTime, 'broken', 1)
  await phone.button('Confirm').click()
  await expect(phone.getByText('Server Issue')).toBeVisible()
  services.fail(ordersApi.changeOrderPickupDateTime, { error: 'This time is taken' }, 1)
  await phone.button('Confirm').click()
  await expect(phone.getByText('This time is taken')).toBeVisible()
  await expect(phone.getByRole('dialog')).toBeHidden()
  await expect(card(phone, order?.orderID ?? '')).toBeVisible()
})

test('a late order gets the time that the sheet shows, even if somebody else has moved it meanwhile', async ({
  phone,
  services,
}) => {
  const [order] = begin(services, { inHours: -1 })
  await phone.tab('Orders').click()
  await phone.button('Change Pick-up time').click()
  await expect(phone.getByRole('radio', { name: /9:5\d AM/ }).first()).toBeChecked()
  Object.assign(order?.pickupTime ?? {}, { startTime: '8:30 PM', endTime: '9:00 PM' })
  services.breakLines('USR1001')
  await expect(phone.getByText(/8:30 PM/)).toBeVisible()
  await phone.button('Confirm').click()
  await expect(phone.getByText('The pickup time has been changed')).toBeVisible()
  expect(order?.pickupTime.startTime).toMatch(/^9:5\d AM/)
})

for (const { list, call, nothing } of [
  { list: 'requested', call: ordersApi.userRequestedOrders, nothing: "You haven't placed any order" },
  {
    list: 'completed',
    call: ordersApi.completedOrdersOfSpecificUser,
    nothing: "You don't have any completed orders",
  },
] as const)
  test(`the ${list} orders are not said to be none if they could not be loaded`, async ({ phone, services }) => {
    begin(services)
    await phone.tab('Orders').click()
    await openList(phone, list === 'requested' ? 'Requested' : 'Completed')
    await expect(phone.getByText(nothing)).toBeVisible()
    await phone.tab('Wallet').click()
    const [order] = begin(services, { list })
    services.fail(call, 'dropped', 1)
    await phone.tab('Orders').click()
    await phone.button('Try again').click()
    await expect(card(phone, order?.orderID ?? '')).toBeVisible()
  })

test('a cancellation whose answer was lost shows in the lists', async ({ phone, services }) => {
  const [order] = begin(services, { inHours: -1 })
  await phone.tab('Orders').click()
  services.fail(ordersApi.changeOfRequiredDriversByUser, 'unheard', 1)
  await phone.button('Cancel Order').click()
  await expect(phone.getByText('Server Issue')).toBeVisible()
  await expect(phone.getByText("You haven't placed any order")).toBeVisible()
  await openList(phone, 'Cancelled')
  await expect(card(phone, order?.orderID ?? '')).toBeVisible()
})

test('a list offers another try even if its first request fails at once', async ({ phone }) => {
  await expect(phone.button('Enter Pickup Location')).toBeVisible()
  await phone.evaluate(() => {
    window.fetch = () => Promise.reject(new TypeError('No connection'))
  })
  await phone.tab('Orders').click()
  await expect(phone.button('Try again')).toBeVisible()
})

test('a list can be loaded again after a failure, and by pulling it down', async ({ phone, services }) => {
  const [order] = begin(services, {})
  const mend = services.fail(ordersApi.userRequestedOrders, 'broken')
  await phone.tab('Orders').click()
  await expect(phone.button('Try again')).toBeVisible()
  mend()
  await phone.button('Try again').click()
  await expect(card(phone, order?.orderID ?? '')).toBeVisible()

  const added = addOrder(services.books, { userID: 'USR1001' })
  await phone.mouse.move(195, 250)
  await phone.mouse.down()
  await phone.mouse.move(195, 330, { steps: 4 })
  await phone.mouse.move(195, 480, { steps: 4 })
  await phone.mouse.up()
  await expect(card(phone, added.orderID)).toBeVisible()
})

test('going back returns to the tab before, and the order list that was open stays open', async ({ phone }) => {
  // The tab shows the press before it opens.
  await phone.tab('Wallet').hover()
  await phone.mouse.down()
  await expect(phone.tab('Wallet')).toHaveCSS('background-color', 'rgb(241, 245, 243)')
  await phone.mouse.up()
  await expect(phone.getByRole('heading', { name: 'Payment' })).toBeVisible()
  await phone.tab('Orders').click()
  await openList(phone, 'Completed')
  await phone.button('Back').click()
  await expect(phone.tab('Wallet')).toHaveAttribute('aria-selected', 'true')
  await phone.tab('Orders').click()
  await expect(phone.tab('Completed')).toHaveAttribute('aria-selected', 'true')
})

test('a button on the booking form leads to current orders that are unpaid', async ({ phone, services }) => {
  const [order] = begin(services, { paymentMode: ['PayAfterDelivery'] })
  await phone.open()
  await expect(phone.getByRole('heading', { name: 'Book Now' })).toBeVisible()
  await expect(phone.button('Active order')).toHaveCount(0)
  await expect.poll(() => services.listeners('USR1001')).toBe(1)
  services.drive(order?.orderID ?? '', 'start')
  await phone.button('Active order').click()
  await expect(phone.tab('Current')).toHaveAttribute('aria-selected', 'true')

  // It also closes the page of an order that was left open there.
  await card(phone, order?.orderID ?? '').click()
  await expect(phone.tab('Current')).toBeHidden()
  await phone.tab('Home').click()
  await phone.button('Active order').click()
  await expect(phone.tab('Current')).toBeVisible()
  await phone.button('Back').click()
  await expect(phone.getByRole('heading', { name: 'Book Now' })).toBeVisible()
})

test('an order that is placed on another tab appears in the order list that is already open', async ({
  phone,
  services,
}) => {
  const [known] = begin(services, {})
  await phone.tab('Orders').click()
  await expect(card(phone, known?.orderID ?? '')).toBeVisible()
  await phone.tab('Home').click()
  await fillForm(phone)
  await sendTo(phone)
  await openPayment(phone)
  await payBy(phone, 'Pay at delivery')
  const answer = hold(phone, services, placementApi.placeOrder)
  await phone.button('Continue').click()
  await phone.tab('Orders').click()
  await answer()
  await expect(card(phone, known?.orderID ?? '')).toBeVisible()
  await expect(card(phone, orders(services.books).at(-1)?.orderID ?? '')).toBeVisible()
})

test.describe('a partner', () => {
  test.use({ signedInAs: '0500000002' })

  test('sees for which customer an order is prepared', async ({ phone }) => {
    await phone.tab('Orders').click()
    await phone
      .button(/^Order No/)
      .first()
      .click()
    const customer = phone.getByRole('dialog', { name: 'Actual Customer details' })
    await expect(customer.getByRole('button', { name: '0500000006' })).toBeVisible()
  })

  test('completes an order that another partner has prepared', async ({ phone, services }) => {
    for (const order of partialOrders(services.books))
      Object.assign(order, { userID: 'USR1006', actualCustomerMobileNumber: '0500000002' })
    await phone.tab('Orders').click()
    await phone.getByText('Tovrak Partner Filled the Details').click()
    await sendTo(phone)
    await openPayment(phone)
    await payBy(phone, /4444$/)
    await phone.button('Continue').click()
    await phone.field('Enter CVV').fill('123')
    await phone.button('Continue').click()
    await expect.poll(() => partialOrders(services.books)).toEqual([])
    expect(orders(services.books).at(-1)).toMatchObject({ userID: 'USR1006', customerID: 'USR1002' })
  })

  test('and the customer see the same orders, whichever of them acts', async ({ phone, services, switchOnAnother }) => {
    begin(services)
    const [prepared] = partialOrders(services.books).splice(0)
    if (!prepared) throw new Error('no order')
    const customers = await switchOnAnother({ signedInAs: '0500000001' })
    const visit = async (one: Phone) => {
      await one.tab('Wallet').click()
      await one.tab('Orders').click()
    }
    for (const one of [phone, customers]) {
      await one.tab('Orders').click()
      await expect(one.getByText("You haven't placed any order")).toBeVisible()
    }

    partialOrders(services.books).push({ ...prepared, actualCustomerMobileNumber: '0500000001' })
    for (const one of [phone, customers]) {
      await visit(one)
      await expect(card(one, prepared.orderID)).toBeVisible()
    }

    partialOrders(services.books).length = 0
    const { orderID } = addOrder(services.books, { userID: 'USR1002', customerID: 'USR1001', inHours: -1 })
    for (const one of [phone, customers]) {
      await visit(one)
      await expect(card(one, orderID)).toBeVisible()
      await expect(card(one, prepared.orderID)).toHaveCount(0)
    }

    await openList(customers, 'Requested')
    await customers.button('Cancel Order').click()
    for (const one of [phone, customers]) {
      await expect(one.getByText("You haven't placed any order")).toBeVisible()
      await openList(one, 'Cancelled')
      await expect(card(one, orderID)).toBeVisible()
    }
  })
})

test.describe('the customer of a partner', () => {
  test('opens a prepared order from the list, to choose its drop points', async ({ phone, services }) => {
    Object.assign(services.books.user('USR1001') ?? {}, { mobileNumber: '966500000006' })
    await phone.open()
    await phone.button('Close').click()
    await phone.tab('Orders').click()
    await phone.getByText('Tovrak Partner Filled the Details').click()
    await expect(phone.button('Drop Location')).toBeVisible()
  })
})
