import type { Locator } from '@playwright/test'
import { localized, truckName } from '#/core/language'
import type { LocationEntry } from '#/core/records'
import { setLanguage, t } from '#/core/translations'
import { contracts } from '../services/contracts/contracts'
import { addOrder } from '../services/orders/pastOrders'
import { openRoute } from './openRoute'
import { expect, test } from './phone'

/** Texts in Arabic and Urdu are on the right side, in the right order, and not cut off. */

/** The position of some words of a text on the screen. */
const placeOf = (text: Locator, words: string) =>
  text.evaluate((element, words) => {
    const letters = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
    while (letters.nextNode()) {
      const node = letters.currentNode as Text
      const start = node.data.indexOf(words)
      if (start < 0) continue
      const range = document.createRange()
      range.setStart(node, start)
      range.setEnd(node, start + words.length)
      return range.getBoundingClientRect().toJSON() as DOMRect
    }
    throw new Error(`"${words}" is not there.`)
  }, words)

/** Whether some words of a text are visible as a whole, and not cut off by the box of the text. */
async function isWithin(text: Locator, words: string) {
  const [box, place] = [await text.boundingBox(), await placeOf(text, words)]
  return !!box && place.left >= box.x - 1 && place.right <= box.x + box.width + 1
}

/** The words in the order in which the screen shows them from left to right. */
async function seen(text: Locator, ...words: string[]) {
  const places = await Promise.all(words.map(async (one) => ({ one, left: (await placeOf(text, one)).left })))
  return places.sort((one, other) => one.left - other.left).map(({ one }) => one)
}

const phones = [
  { language: 'ara', viewport: { width: 390, height: 844 }, marker: 'ص' },
  { language: 'urd', viewport: { width: 360, height: 640 }, marker: 'AM' },
] as const

for (const { language, viewport, marker } of phones) {
  test.describe(`${language}, ${viewport.width} wide`, () => {
    test.use({ language, viewport, signedInAs: '0500000003' })
    test.beforeEach(async ({ phone }) => {
      setLanguage(language)
      await expect(phone.getByText(t('Trips_package'), { exact: true })).toBeVisible()
    })
    test.afterEach(() => setLanguage('en'))

    test('typed digits stay on the side on which the empty field is aligned', async ({ phone }) => {
      await openRoute(phone, 'MonthlyTripForm')
      const trips = phone.field(t('Trips_per_month'))
      await expect(trips).toHaveCSS('text-align', 'right')
      await trips.fill('12')
      await expect(trips).toHaveCSS('direction', 'ltr')
      await expect(trips).toHaveCSS('text-align', 'right')

      await openRoute(phone, 'AddAmountSTCPayScreen')
      const number = phone.getByPlaceholder('5xxxxxx')
      await expect(number).toHaveCSS('text-align', 'left')
      await number.fill('512345678')
      await expect(number).toHaveCSS('text-align', 'left')
    })

    test('a wheel chooses the row in its frame', async ({ phone }) => {
      await openRoute(phone, 'MonthlyTripForm')
      await phone.button(t('Trip_Starting_Date')).click()
      const wheel = phone.getByRole('radiogroup', { name: t('Trip_Starting_Date') })
      const last = wheel.getByRole('radio').last()
      await last.click()
      const middleOf = async (part: Locator) => {
        const { y = 0, height = 0 } = (await part.boundingBox()) ?? {}
        return y + height / 2
      }
      await expect.poll(async () => Math.abs((await middleOf(last)) - (await middleOf(wheel)))).toBeLessThan(1)
      await expect(last).toBeChecked()
    })

    test('the parts of dates, times and sums are in the right order', async ({ phone, services }) => {
      await openRoute(phone, 'AllTransactionsScreen')
      const line = phone.getByText(/22-12-2026/).first()
      const [day, year] = ['22-12', '-2026']
      await expect(line).toBeVisible()
      // The time follows the date, and ends with its marker: on the left in Arabic, on the right in Latin letters.
      const order = marker === 'AM' ? [day, year, marker] : [marker, day, year]
      expect(await seen(line, day, year, marker)).toEqual(order)

      const { orderID } = addOrder(services.books, {
        userID: 'USR1003',
        truck: '',
        boxes: [{ size: 'small', quantity: 1 }],
      })
      await openRoute(phone, 'RequestedExpressOrderDetails', { orderID })
      const pickup = phone.getByText(/22-12-2026/).filter({ hasText: t('pick_up') })
      await expect(pickup).toBeVisible()
      expect(await seen(pickup, t('pick_up'), day)).toEqual([day, t('pick_up')])

      const cancelled = addOrder(services.books, { userID: 'USR1003', list: 'cancelled' })
      await openRoute(phone, 'CancellationCharges', { userID: 'USR1003', orderID: cancelled.orderID })
      const refund = phone.getByText(`${t('Total_Refund_Amount')} - `)
      await expect(refund).toBeVisible()
      const sum = [String(cancelled.refundedAmount), t('SR')]
      expect(await seen(refund, ...sum)).toEqual(marker === 'AM' ? sum : sum.toReversed())

      // The numbers of truck orders have digits only, those of shipments begin with letters.
      const completed = addOrder(services.books, { userID: 'USR1003', list: 'completed' })
      await openRoute(phone, 'InvoiceScreen', { invoiceID: completed })
      const ofTruck = phone.getByText(`# ${completed.orderID}`)
      await expect(ofTruck).toBeVisible()
      expect(await seen(ofTruck, completed.orderID, '#')).toEqual(['#', completed.orderID])
      const { invoiceID } = addOrder(services.books, {
        userID: 'USR1003',
        list: 'completed',
        truck: '',
        boxes: [{ size: 'small', quantity: 1 }],
      })
      await openRoute(phone, 'ExpressInvoiceScreen', { invoiceID })
      const ofShipment = phone.getByText(`# ${invoiceID}`)
      await expect(ofShipment).toBeVisible()
      expect(await seen(ofShipment, invoiceID, '#')).toEqual(['#', invoiceID])
    })

    test('long names, sums and numbers are not cut off, and pins have room for their words', async ({
      phone,
      services,
    }) => {
      const customer = services.books.userOf('0500000003')
      const order = addOrder(services.books, { userID: 'USR1003' })
      services.drive(order.orderID, 'start')
      const [[trip], [contract]] = [order.trips, contracts(services.books)]
      if (!customer || !trip || !contract) throw new Error('The seeds lack a customer, a driver or a contract.')
      customer.userName = 'Khalid Abdulrahman Mohammed Al Otaibi'
      trip.offer.totalDriverAmount = 2273.55
      order.isPaid = false
      contract.city = {
        eng: 'First Industrial City',
        ar: 'المدينة الصناعية الأولى بالدمام',
        urdu: 'دمام فرسٹ انڈسٹریل سٹی',
      }

      await phone.open()
      const greeting = phone.getByRole('heading', { name: 'Khalid' })
      await expect(greeting).toBeVisible()
      const [name, beginning] = [greeting.getByText('Khalid'), 'Khalid Abdul']
      expect(await isWithin(name, beginning)).toBe(true)

      await openRoute(phone, 'SharedOrderScreen', { orderID: order.orderID })
      await expect(phone.getByText('2273.55')).toHaveCount(1)
      expect(await isWithin(phone.getByText('2273.55'), '2273.55')).toBe(true)

      await openRoute(phone, 'MenuContractList')
      const card = phone.button(new RegExp(contract.contractID))
      await expect(card).toBeVisible()
      const [truck, city] = [
        await placeOf(card, truckName(contract.size)),
        await placeOf(card, localized(contract.city).slice(0, 4)),
      ]
      expect(city.right).toBeLessThan(truck.left)

      await card.click()
      const shown = (name: string) => phone.getByText(`${name} - `).filter({ visible: true }).first()
      const farEnd = async (name: string) => (await shown(name).boundingBox())?.x ?? 0
      await expect(phone.getByText('Hamad Al Shammari')).toBeVisible()
      expect(await farEnd(t('Phone_Number'))).toBeCloseTo(await farEnd(t('PLATE_NO')))

      await openRoute(phone, 'TrackInMap', {
        pickupLoc: order.pickupLocation[0] as LocationEntry,
        targetLoc: order.targetLocation,
      })
      for (const point of [t('Pick_up'), `${t('Stop').trim()} 1`]) {
        const pin = phone.getByRole('img', { name: point, exact: true })
        await expect(pin).toBeVisible()
        expect(await pin.textContent()).toBe(point)
        const [ring, word] = [await pin.boundingBox(), await placeOf(pin, point.split(' ')[0] as string)]
        // A border of 1 and a space of 2 on each side.
        expect(word.width).toBeLessThanOrEqual((ring?.width ?? 0) - 2 * 3)
      }

      services.drive(order.orderID, 'finish')
      await openRoute(phone, 'NotificationScreen')
      await phone
        .button(new RegExp(`${order.orderID}$`))
        .first()
        .click()
      const rating = phone.getByRole('dialog')
      for (const number of [trip.offer.plateNumber, order.orderID]) {
        await expect.poll(async () => (await rating.getByText(number).boundingBox())?.height).toBeLessThan(25)
      }
    })
  })
}
