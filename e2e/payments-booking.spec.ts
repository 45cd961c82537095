import { placementApi } from '#/booking/placement/api'
import { orderDetailsApi } from '#/orders/api'
import { addOrder } from '../services/orders/pastOrders'
import { balanceOf, refund } from '../services/payments/wallets'
import type { Services } from '../services/server'
import { bankPage, endBankPage, expectPlacedOrder, fillForm, openPayment, payBy, sendTo } from './bookingForm'
import { expect, glimpse, hold, type Phone, test } from './phone'

/** Interruptions, late answers and refunds while a customer pays for a booking. */

test.use({ signedInAs: '0500000001' })

test.beforeEach(async ({ phone }) => {
  await fillForm(phone)
  await sendTo(phone)
  await openPayment(phone)
})

const wallet = (phone: Phone) => phone.getByRole('dialog', { name: 'Tovrak Pay' })

/** Refunds the price of an earlier order to the customer's wallet. */
const refundEarlierOrder = ({ books }: Services) => refund(books, addOrder(books, { userID: 'USR1001' }))

/** Pays by a card that the bank must confirm. Fills in the code on the bank's page, but does not confirm it. */
async function enterBankCode(phone: Phone) {
  await payBy(phone, /1881$/)
  await phone.field('Enter CVV').fill('123')
  await phone.button('Continue').click()
  const page = await bankPage(phone)
  await page.getByLabel(/^Code/).fill(await phone.code())
  return page
}

test('an order is placed if the bank confirms its payment while the customer is about to leave the page', async ({
  phone,
  services,
}) => {
  const page = await enterBankCode(phone)
  const answer = hold(phone, services, '/pages/cardPayment/:id')
  await page.getByRole('button', { name: 'Confirm' }).click()
  await phone.back()
  await expect(phone.getByText('Are you sure, you want to go back ?')).toBeVisible()
  const paid = glimpse(phone, 'Payment Confirmed')
  await phone.still(async () => {
    await answer()
    await expect(page.getByText('Payment confirmed')).toBeVisible()
    await phone.button('Yes').click()
  })
  await paid
  await expectPlacedOrder(phone)
})

test('a delivery link that opens as the bank’s page closes stays in front', async ({ phone, services }) => {
  const page = await enterBankCode(phone)
  // Opens the link as soon as the bank’s page has posted its result, while the page is still open.
  const link = `${services.url}/driverTrip.php?userID=1&orderID=2&driverID=3&tripCode=4`
  await phone.evaluate((link) => addEventListener('message', () => postMessage({ link }), { once: true }), link)
  await page.getByRole('button', { name: 'Confirm' }).click()
  const question = phone.getByText('Please Confirm is Delivery')
  await expect(question).toBeVisible()
  await phone.pass({ minutes: 0.1 })
  await expect(question).toBeVisible()
  // After the answer the customer returns to the placed order.
  await phone.button('Yes').click()
  await expectPlacedOrder(phone)
})

test('a payment can be confirmed again after a lost connection, and its order is named although it can’t be loaded', async ({
  phone,
  services,
}) => {
  const page = await enterBankCode(phone)
  services.fail('/pages/cardPayment/:id', 'unheard', 1)
  await page.getByRole('button', { name: 'Confirm' }).click()
  await expect(page.getByText('No connection. Please try again.')).toBeVisible()
  const reconnect = services.fail(orderDetailsApi.shareOrderDetails, 'dropped')
  await endBankPage(phone, 'Confirm', 'Payment confirmed')
  await expect(phone.getByText('Your order is placed')).toBeVisible()
  await expectPlacedOrder(phone)
  reconnect()
  services.breakLines('USR1001')
  await expect(phone.getByText(/^The request has been submitted/)).toBeVisible()
})

test('the payment sheet shows the new balance after the bank’s page was left', async ({ phone, services }) => {
  await enterBankCode(phone)
  const refunded = refundEarlierOrder(services)
  await phone.back()
  await phone.button('Yes').click()
  await openPayment(phone)
  await expect(wallet(phone)).toContainText(String(120.5 + refunded))
})

test('without an answer the screen stays locked for two minutes, and the booking is kept', async ({
  phone,
  services,
}) => {
  services.fail(placementApi.placeOrder, { late: new Promise(() => {}) }, 1)
  await payBy(phone, /4242$/)
  await phone.field('Enter CVV').fill('123')
  const asked = phone.waitForRequest((request) => request.url().includes(placementApi.placeOrder.path))
  await phone.button('Continue').click()
  await asked
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  await phone.back()
  await expect(phone.getByText(/^You cannot go back/)).toBeVisible()
  await phone.button('Ok').click()
  await phone.clock.runFor(120_000)
  await expect(phone.getByText('Your request may have arrived, and been paid, all the same.')).toBeVisible()
  await phone.back()
  await expect(phone.button('Confirm Drop Location')).toBeVisible()
})

test('a refund during a payment by STC Pay does not change how much the wallet pays', async ({ phone, services }) => {
  await payBy(phone, 'STC PAY')
  await phone.button('Continue').click()
  await phone.field('Phone Number').fill('500000001')
  await phone.button('Confirm').click()
  await phone.field('Verification Code').fill(await phone.code())
  const refunded = refundEarlierOrder(services)
  const isRead = phone.waitForResponse(/balanceInWallet/)
  services.emit('USR1001', 'PACKET_CANCELLED_BY_ADMIN', { orderID: '1' })
  await isRead
  await phone.button('Confirm').click()
  await expectPlacedOrder(phone)
  expect(services.received(placementApi.placeOrder)).toMatchObject([
    { paymentMode: ['stcpay', 'wallet'], stcPayDetails: { amount: 88.8 } },
  ])
  expect(balanceOf(services.books, 'USR1001')).toBe(refunded)
})
