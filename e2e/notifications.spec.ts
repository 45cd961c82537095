import type { Route } from '@playwright/test'
import { contractsApi } from '#/contracts/api'
import { notificationsApi } from '#/notifications/api'
import { ordersApi } from '#/orders/api'
import { tripsApi } from '#/trips/api'
import type { Books } from '../services/books'
import { notices } from '../services/notifications/notices'
import { orderOf, orders, ordersOf } from '../services/orders/orderBook'
import { addOrder } from '../services/orders/pastOrders'
import type { Services } from '../services/server'
import { packageRecord, packages } from '../services/trips/packages'
import { openRoute } from './openRoute'
import { expect, gate, hold, lookElsewhere, type Phone, test } from './phone'

test.use({ signedInAs: '0500000001' })

function addNotice(books: Books, message: string) {
  const notice = { notificationID: 'N1', userID: 'USR1001', message, dateOfNotification: '2026-12-22T06:41:00.000Z' }
  notices(books).push({ ...notice, type: 'ALL-USERS' })
  return notice
}

test('live events arrive also in a network that blocks web sockets', async ({ phone, services }) => {
  await phone.goto('about:blank')
  await expect.poll(() => services.listeners('USR1001')).toBe(0)
  await phone.addInitScript(() => {
    const Socket = WebSocket
    globalThis.WebSocket = class extends Socket {
      constructor() {
        super('ws://localhost:1')
      }
    }
  })
  await phone.open()
  await expect.poll(() => services.listeners('USR1001')).toBe(1)
})

test('shows every kind of notice, and clears them one by one or all at once', async ({ phone, services }) => {
  const [order] = ordersOf(services.books, 'USR1001', 'cancelled').filter(({ type }) => !type)
  const { orderID, pickupLocation, targetLocation } = order ?? {}
  const write = (type: string, message: string, dateOfNotification: string) =>
    notices(services.books).push({
      notificationID: type,
      userID: 'USR1001',
      ...{ type, message, dateOfNotification, orderID, pickupLocation, targetLocation },
    })
  write('USER-SUSPENDED-NOTIFICATION', 'You can book again tomorrow.', '2026-12-22T06:00:00.000Z')
  write('ORDER-PLACED-CASH-MODE', 'You pay at delivery.', '2026-12-01T06:00:00.000Z')
  write('USER-ALERT-NOTIFICATION', 'You cancel often.', '2026-11-01T06:00:00.000Z')

  await phone.tab('Wallet').click()
  await openRoute(phone, 'NotificationScreen')
  const messages = phone.getByText(
    /still lacks|accepted your|Fridays|You have cancelled your|has arrived|tomorrow|You pay|cancel often/,
  )
  await expect(messages).toHaveText([
    'You can book again tomorrow.',
    /still lacks drivers/,
    /A driver accepted/,
    /Fridays/,
    /You have cancelled your order/,
    'You pay at delivery.',
    /has arrived/,
    'You cancel often.',
  ])
  // A suspension and a warning each have a second card with the reason, which is cleared together with them.
  const reasons = phone.getByText('You have Cancelled the order')
  await expect(reasons).toHaveCount(2)
  services.fail(notificationsApi.clear, { error: 'Please wait a moment' }, 1)
  await phone
    .button(/^Clear$/)
    .first()
    .click()
  const message = phone.getByText('Please wait a moment')
  await expect(message).toBeVisible()
  await phone.pass({ minutes: 0.1 })
  await expect(message).toHaveCount(0)
  await phone
    .button(/^Clear$/)
    .first()
    .click()
  await expect(messages).toHaveCount(7)
  await expect(reasons).toHaveCount(1)

  services.emit('USR1001', 'ALL-USERS-FROM-ADMIN', {
    notificationID: 'N1',
    message: 'No trucks on Fridays in January.',
    dateOfNotification: '2026-12-22T06:41:00.000Z',
  })
  await expect(messages.first()).toHaveText('No trucks on Fridays in January.')
  await phone.button('Clear All').click()
  await expect(messages).toHaveText(['No trucks on Fridays in January.', /loaded on Fridays/])
})

test('cancels an order that still has no driver, from its notice', async ({ phone, services }) => {
  await phone.tab('Wallet').click()
  await openRoute(phone, 'NotificationScreen')
  const notice = phone.getByText(/Your order \d+ still lacks drivers/)
  const orderID = /\d+/.exec((await notice.textContent()) ?? '')?.[0] ?? ''
  await notice.click()
  await expect(phone.getByText('Sorry, we did not find 1 driver')).toBeVisible()
  await phone.button('Cancel Order').click()
  await expect(phone.getByText('You have Cancelled the order')).toBeVisible()
  await expect(notice).toBeHidden()
  expect(orderOf(services.books, orderID)?.list).toBe('cancelled')
})

test('a warning offers no changes once the last driver has accepted', async ({ phone, services }) => {
  await phone.tab('Wallet').click()
  const warning = notices(services.books).find(({ message }) => /lacks drivers/.test(message))
  await openRoute(phone, 'NotificationScreen')
  await phone.getByText(/lacks drivers/).click()
  await expect(phone.button('Cancel Order')).toBeVisible()
  services.drive(warning?.orderID ?? '', 'accept')
  await expect(phone.getByText('Order Accepted')).toBeVisible()
  await expect(phone.button('Cancel Order')).toHaveCount(0)
})

test('closes the question about an order if it was cancelled but the answer was lost', async ({ phone, services }) => {
  await phone.tab('Wallet').click()
  await openRoute(phone, 'NotificationScreen')
  await phone.getByText(/still lacks drivers/).click()
  services.fail(ordersApi.changeOfRequiredDriversByUser, 'unheard', 1)
  await phone.button('Cancel Order').click()
  await expect(phone.getByText('This order has been cancelled.')).toBeVisible()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
})

test('changes the pick-up time of an order that still has no driver, from its notice', async ({ phone, services }) => {
  await phone.tab('Wallet').click()
  await openRoute(phone, 'NotificationScreen')
  const notice = phone.getByText(/Your order \d+ still lacks drivers/)
  const mend = services.fail(ordersApi.getOrderDetailsToChangeTrucksCountByUser, { error: 'Please wait a moment' })
  await notice.click()
  await phone.getByText('Please wait a moment').click()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  mend()

  await notice.click()
  await phone.button('Change Pick-up time').click()
  await phone.button('Confirm').click()
  await expect(phone.getByText('Details Updated successfully')).toBeVisible()
  await expect(phone.tab('Requested')).toBeVisible()
  await phone.back()
  await expect(phone.getByText(/A driver accepted/)).toBeVisible()
  await expect(notice).toHaveCount(0)
})

test('a late answer does not bring back notices that were cleared', async ({ phone, services }) => {
  await phone.tab('Wallet').click()
  const answer = hold(phone, services, notificationsApi.notifications)
  await openRoute(phone, 'NotificationScreen')
  await phone.button('Back').click()
  await openRoute(phone, 'NotificationScreen')
  await phone.button('Clear All').click()
  const messages = phone.getByText(/Fridays|A driver accepted/)
  await expect(messages).toHaveText([/Fridays/])
  await answer()
  await expect(messages).toHaveText([/Fridays/])
})

/** News that comes while older data is on its way to the screen. */
const overtaken = [
  {
    what: 'a notice',
    signedInAs: '0500000001',
    call: notificationsApi.notifications,
    open: (phone: Phone) => openRoute(phone, 'NotificationScreen'),
    happen: ({ books, emit }: Services) =>
      emit('USR1001', 'ALL-USERS-FROM-ADMIN', addNotice(books, 'No trucks today.')),
    shown: 'No trucks today.',
  },
  {
    what: 'the end of a contract',
    signedInAs: '0500000003',
    call: contractsApi.listOfMonthlyContracts,
    open: (phone: Phone) => openRoute(phone, 'MonthlyContractListScreen'),
    happen: ({ contract }: Services) => contract('30261207', 'cancel'),
    shown: 'Cancelled',
  },
  {
    what: 'the delivery of a trip',
    signedInAs: '0500000003',
    call: tripsApi.getMonthlyTripDetails,
    open: (phone: Phone, { books, drive }: Services) => {
      const [bought] = packages(books).map((one) => packageRecord(books, one))
      if (!bought) throw new Error('The seeds lack a package.')
      const { tripID, userID } = bought
      orders(books).length = 0
      drive(addOrder(books, { userID, more: { tripID } }).orderID, 'deliver')
      return openRoute(phone, 'TripDetailsScreen', { tripID, tripDetails: bought })
    },
    happen: ({ books, drive }: Services) => drive(orders(books)[0]?.orderID ?? '', 'finish'),
    shown: 'Completed Trip',
  },
]
for (const { what, signedInAs, call, open, happen, shown } of overtaken) {
  test.describe(`${what} that comes while the list loads`, () => {
    test.use({ signedInAs })

    test('is in the list', async ({ phone, services }) => {
      await expect.poll(() => services.listeners(services.books.userOf(signedInAs)?.userID ?? '')).toBe(1)
      const answered = gate()
      const answerLate = async (route: Route) => {
        const response = await route.fetch()
        happen(services)
        await phone.evaluate(() => new Promise((resolve) => setTimeout(resolve, 100)))
        await route.fulfill({ response })
        answered.open()
      }
      await phone.route(({ pathname }) => pathname === call.path, answerLate, { times: 1 })
      await open(phone, services)
      await answered.isOpen
      await expect(phone.getByText(shown, { exact: true })).toBeVisible()
    })
  })
}

test('a notice that the phone has missed is in the list on return', async ({ phone, services }) => {
  await phone.tab('Wallet').click()
  await openRoute(phone, 'NotificationScreen')
  await expect(phone.getByText(/still lacks drivers/)).toBeVisible()
  addNotice(services.books, 'No trucks today.')
  await lookElsewhere(phone)
  await expect(phone.getByText('No trucks today.')).toBeVisible()
})
