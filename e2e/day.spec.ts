import { riyals } from '#/core/money'
import { type Order, orderOf, recordOf } from '../services/orders/orderBook'
import { balanceOf, book } from '../services/payments/wallets'
import type { Services } from '../services/server'
import { openPayment, openPlanPayment, payBy, paymentSheet } from './bookingForm'
import { everyRoute } from './everyRoute'
import { openRoute } from './openRoute'
import { expect, openList, type Phone, test } from './phone'
import { openPricedContract, openPricedPackage } from './pricedPlans'
import { describeGoods, openShipmentPayment } from './shipmentForm'

/** A company buys everything that the app sells on one day: all screens must agree on the amounts. */

test.use({ signedInAs: '0500000003', os: 'ios' })

const userID = 'USR1003'

/** Finds a pattern in the visible text, and returns the groups of each match. */
const read = async (phone: Phone, text: RegExp) =>
  [...(await phone.locator('#root').innerText()).matchAll(text)].map(([, ...parts]) => parts)

async function readOne(phone: Phone, text: RegExp) {
  await expect.poll(() => read(phone, text)).not.toEqual([])
  return (await read(phone, text))[0]?.[0] ?? ''
}

/** Pays by the open payment sheet, and returns the amount. */
async function pay(phone: Phone, mode: string | RegExp) {
  const sheet = await paymentSheet(phone)
  const total = Number(/Total\s([\d.]+)\sSR/.exec(await sheet.innerText())?.[1])
  if (mode === 'wallet') await sheet.getByRole('switch').click()
  else await payBy(phone, mode)
  if (mode instanceof RegExp) await phone.field('Enter CVV').fill('123')
  await phone.button('Continue').click()
  return total
}

async function bookTruck(phone: Phone, { books }: Services, mode: string | RegExp) {
  const { orderDetails } = everyRoute(books, userID).SubmitOrderScreen
  const pickupObj = { day: 23, month: 12, year: 2026, startTime: '8:30 AM', endTime: '8:40 AM' }
  await openRoute(phone, 'SubmitOrderScreen', { orderDetails: { ...orderDetails, pickupObj } })
  await openPayment(phone)
  const total = await pay(phone, mode)
  const id = await readOne(phone, /Order # ?(\d+)/g)
  await phone.button('Submit').click()
  await phone.button('Ok').click()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  return { id, total }
}

async function sendBoxes(phone: Phone, { books }: Services) {
  await openRoute(phone, 'ShipmentInfoScreen', everyRoute(books, userID).ShipmentInfoScreen)
  await describeGoods(phone)
  await openShipmentPayment(phone)
  const total = await pay(phone, 'Apple Pay')
  await phone.button('Pay with Passcode').click()
  return { id: await readOne(phone, /Order # ?(\d+)/g), total }
}

async function buyTrips(phone: Phone, services: Services) {
  await openPricedPackage(phone, services)
  await openPlanPayment(phone)
  const total = await pay(phone, 'wallet')
  return { id: await readOne(phone, /Monthly Trip No\. - (\d{5})\n/g), total }
}

async function rentTruck(phone: Phone, services: Services) {
  await openPricedContract(phone, services)
  await openPlanPayment(phone)
  const total = await pay(phone, 'STC PAY')
  await phone.field('Phone Number').fill('500000003')
  await phone.button('Confirm').click()
  await phone.field('Verification Code').fill(await phone.code())
  await phone.button('Confirm').click()
  return { id: await readOne(phone, /Contract No\S* - (\d{5})\n/gi), total }
}

test('purchases of all kinds, in all ways to pay, and a cancellation agree on all screens to the halala', async ({
  phone,
  services,
}) => {
  test.slow()
  const { books } = services
  // Leaves enough in the wallet for two trips and a part of a truck.
  const amount = riyals(balanceOf(books, userID), -483, -120.35)
  book(books, { userID, amount, type: 'WALLET-REFUND-BY-USER', gateway: 'WALLET' })
  await expect(phone.button('Monthly Rent')).toBeVisible()
  await openRoute(phone, 'AccountSummaryScreen')
  const usedCredit = /Credit Usage\s([\d.]+)/g
  const usedBefore = Number(await readOne(phone, usedCredit))

  const trips = await buyTrips(phone, services)
  const given = await bookTruck(phone, services, /4242$/)
  const onCredit = await bookTruck(phone, services, 'Credit')
  const owed = await bookTruck(phone, services, 'Pay At Delivery')
  const boxes = await sendBoxes(phone, services)
  const rent = await rentTruck(phone, services)
  await openRoute(phone, 'CancelOrder', {
    order: recordOf(orderOf(books, given.id) as Order),
    driverID: '',
    driverCount: 1,
    type: 'Cancel Order',
    label: 'Cancel_Order',
    subject: { id: 'HLP13', eng: 'I no longer need this truck', ar: '', urdu: '' },
  })
  await phone.button('Cancel Order').click()

  const card = ({ id }: { id: string }) => phone.button(`Order No. - ${id}`)
  await openList(phone, 'Cancelled')
  await expect(card(given)).toBeVisible()
  await openList(phone, 'Requested')
  for (const order of [onCredit, owed, boxes]) await expect(card(order)).toBeVisible()
  await expect(card(given)).toHaveCount(0)

  await phone.tab('Wallet').click()
  await expect.poll(() => read(phone, /SR\s([\d.]+)\sAvailable balance/g)).toEqual([[String(given.total)]])
  await phone.button('All Transactions').click()
  const line = /Order No\. (\d+)\s([\d.]+)\sSR\s.*\s.*\sGateway:\s(.*)\sAmount (paid|refunded)/g
  const mine = [trips, given, onCredit, owed, boxes, rent].map(({ id }) => id)
  const transactions = async () => (await read(phone, line)).filter(([id = '']) => mine.includes(id))
  await expect.poll(transactions).toEqual([
    [given.id, String(given.total), 'wallet', 'refunded'],
    [rent.id, String(rent.total), 'STC PAY', 'paid'],
    [boxes.id, String(boxes.total), 'Apple Pay', 'paid'],
    [onCredit.id, String(onCredit.total), 'credit', 'paid'],
    [given.id, String(riyals(given.total, -120.35)), 'card', 'paid'],
    [given.id, '120.35', 'wallet', 'paid'],
    [trips.id, String(trips.total), 'wallet', 'paid'],
  ])

  await phone.button('Back').click()
  await phone.button('Statement').click()
  await phone.button('Today').click()
  const invoice = ({ id }: { id: string }) => phone.button(`Invoice : ${orderOf(books, id)?.invoiceID}`)
  for (const order of [onCredit, owed, boxes]) await expect(invoice(order)).toContainText(`${order.total} SR`)
  await expect(invoice(given)).toHaveCount(0)
  await openRoute(phone, 'AccountSummaryScreen')
  await expect.poll(() => read(phone, usedCredit)).toEqual([[String(riyals(usedBefore, onCredit.total))]])
})
