import type { Locator } from '@playwright/test'
import { notificationsApi } from '#/notifications/api'
import { paymentsApi } from '#/payments/api'
import { orders } from '../services/orders/orderBook'
import { addOrder, type SampleOrder } from '../services/orders/pastOrders'
import type { Services } from '../services/server'
import { openRoute } from './openRoute'
import { expect, hold, openList, type Phone, test } from './phone'

/** What moves or opens by itself takes no press that was meant for what was there before. */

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

/** Where the customer is about to press a button, and what brings another button there. */
type Scene = { place: Place; move: () => unknown }

const scenes: Record<string, (phone: Phone, services: Services) => Promise<Scene>> = {
  'an order whose driver sets out': async (phone, services) => {
    const [, first] = begin(services, { inHours: -2 }, { inHours: -1 })
    await phone.tab('Orders').click()
    await expect(phone.button('Change Pick-up time')).toHaveCount(2)
    const move = () => services.drive(first?.orderID ?? '', 'start')
    return { place: await placeOf(phone.button('Change Pick-up time').first()), move }
  },
  'an order whose pick-up time passes': async (phone, services) => {
    begin(services, { list: 'current', trucks: 2, drivers: 1, inHours: 1, paymentMode: ['PayAfterDelivery'] })
    await phone.tab('Orders').click()
    await openList(phone, 'Current')
    return { place: await placeOf(phone.button(/^You can pay now/)), move: () => phone.pass({ hours: 2 }) }
  },
  'a saved card': async (phone, services) => {
    await phone.tab('Wallet').click()
    const place = await placeOf(phone.button(/^Delete, \*/).first())
    const move = hold(phone, services, paymentsApi.deleteCard)
    await press(phone, place)
    await phone.button('Yes').click()
    await move.asked
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    return { place, move }
  },
  'a notice': async (phone, services) => {
    await phone.tab('Wallet').click()
    await openRoute(phone, 'NotificationScreen')
    const place = await placeOf(phone.button(/^Clear$/).first())
    const answer = hold(phone, services, notificationsApi.clear)
    await press(phone, place)
    await answer.asked
    const move = async () => {
      await answer()
      hold(phone, services, notificationsApi.clear)
    }
    return { place, move }
  },
}

for (const [name, open] of Object.entries(scenes)) {
  test(`a press that was meant for ${name} does not hit what has just moved there`, async ({ phone, services }) => {
    const { place, move } = await open(phone, services)
    const opened = phone.getByRole('dialog').or(phone.getByRole('progressbar').filter({ visible: true }))
    await phone.still(async () => {
      await move()
      await expect
        .poll(async () => {
          await phone.clock.runFor(1)
          return phone.getByTestId('moved').count()
        })
        .toBeGreaterThan(0)
      await phone.clock.runFor(300)
      await press(phone, place)
      expect(await opened.count()).toBe(0)
      await phone.clock.runFor(300)
      await press(phone, place)
    })
    await expect(opened.first()).toBeVisible()
  })
}
