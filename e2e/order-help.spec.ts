import { helpApi, ordersApi } from '#/orders/api'
import { concerns } from '../services/orders/help'
import { orders, recordOf } from '../services/orders/orderBook'
import { addOrder, type SampleOrder } from '../services/orders/pastOrders'
import { balanceOf } from '../services/payments/wallets'
import type { Services } from '../services/server'
import { openRoute } from './openRoute'
import { expect, hold, openList, type Phone, test } from './phone'

/** Help with an order, and the ways to cancel the order or its drivers. */

test.use({ signedInAs: '0500000001' })

const reason = { id: 'HLP13', eng: 'I no longer need this truck', ar: '', urdu: '' }

/** Opens the list with the customer's only order, whose drivers have set out. */
async function begin(phone: Phone, { books }: Services, sample: Partial<SampleOrder> = {}) {
  orders(books).length = 0
  const order = addOrder(books, { userID: 'USR1001', list: 'current', ...sample })
  await phone.tab('Orders').click()
  await openList(phone, 'Current')
  await expect(phone.button(`Order No. - ${order.orderID}`)).toBeVisible()
  const { driverID = '' } = order.trips[0]?.offer ?? {}
  const about = { order: recordOf(order), driverID, driverCount: order.trips.length }
  return {
    order,
    about,
    openHelp: () => openRoute(phone, 'OrderHelp', { ...about, orderID: order.orderID, subRoleType: 'driver' }),
  }
}

test('an order is cancelled once, and its receipt shows charges and refund', async ({ phone, services }) => {
  const { order, about } = await begin(phone, services)
  const balance = balanceOf(services.books, 'USR1001')
  await openRoute(phone, 'CancelOrder', { ...about, type: 'Cancel Order', label: 'Cancel_Order', subject: reason })
  await expect(phone.getByText(reason.eng)).toBeVisible()

  services.fail(ordersApi.userCancellationOfOrder, { error: 'Closed for prayer' }, 1)
  await phone.button('Cancel Order').click()
  await expect(phone.getByText('Closed for prayer')).toBeVisible()
  services.fail(ordersApi.userCancellationOfOrder, 'dropped', 1)
  await phone.button('Cancel Order').click()
  await expect(phone.getByText('Server Issue')).toBeVisible()
  await phone.button('Cancel Order').dblclick()
  await expect(phone.getByText('Your order cancelled successfully')).toBeVisible()
  expect(services.received(ordersApi.userCancellationOfOrder)).toHaveLength(3)

  await expect(phone.getByText(/^You haven't/)).toBeVisible()
  await openList(phone, 'Cancelled')
  const card = phone.button(`Order No. - ${order.orderID}`)
  await expect(card).toBeInViewport({ ratio: 1 })
  await card.click()
  const { cancellationCharges = 0, refundedAmount = 0 } = order
  expect(cancellationCharges).toBeGreaterThan(0)
  expect(balanceOf(services.books, 'USR1001') - balance).toBeCloseTo(refundedAmount, 5)
  await expect(phone.getByText(String(cancellationCharges))).toBeVisible()
  await expect(phone.getByText(`Total Refund Amount - ${refundedAmount} SR`)).toBeVisible()
  await expect(phone.getByText('Order placed using pay at delivery')).toBeHidden()
})

test('the receipt of an order with payment at delivery says why nothing is refunded', async ({ phone, services }) => {
  const owed = { paymentMode: ['PayAfterDelivery'], more: { cancellationCharges: 24.5 } }
  const { orderID } = addOrder(services.books, { userID: 'USR1001', list: 'cancelled', ...owed })
  await phone.tab('Orders').click()
  await openList(phone, 'Cancelled')
  await phone.button(`Order No. - ${orderID}`).click()
  await expect(phone.getByText('24.5')).toBeVisible()
  await expect(phone.getByText('Order placed using pay at delivery')).toBeVisible()
})

for (const [paymentMode, choice, news] of [
  ['wallet', 'Cancel driver and Refund', 'Driver is cancelled and refunded successfully'],
  ['PayAfterDelivery', 'Cancel Driver', 'Driver is cancelled successfully'],
] as const) {
  test(`one of two drivers is cancelled, and the other one stays (${paymentMode})`, async ({ phone, services }) => {
    const { order, openHelp } = await begin(phone, services, { trucks: 2, paymentMode: [paymentMode] })
    await expect(phone.getByText('2 - Drivers Accepted')).toBeVisible()
    await openHelp()
    await phone.button('Cancel this driver').click()
    await phone.button('The driver does not come').click()
    await phone.button('Cancel Driver').click()
    await phone.getByRole('dialog').getByRole('button', { name: choice, exact: true }).dblclick()
    await expect(phone.getByText(news)).toBeVisible()
    await expect(phone.getByText('1 - Driver Accepted')).toBeVisible()
    expect(order.trips).toHaveLength(1)
    expect(services.received(ordersApi.userCancelSpecificDriverRefundAmount)).toEqual([
      expect.objectContaining({ orderID: order.orderID, reasonForCancellation: 'The driver does not come' }),
    ])
  })
}

test('an order waits for a new driver after its only one is cancelled', async ({ phone, services }) => {
  const { order, openHelp } = await begin(phone, services)
  await openHelp()
  await phone.button('Cancel this driver').click()
  await phone.button('The driver does not come').click()
  await phone.button('Cancel Driver').click()
  await phone.button('Cancel driver and Search for another driver').click()
  await expect(phone.getByText('Driver is cancelled successfully')).toBeVisible()
  await openList(phone, 'Requested')
  await expect(phone.button(`Order No. - ${order.orderID}`)).toBeVisible()
})

test('going back while a driver is cancelled opens no other page, and the lists show the result', async ({
  phone,
  services,
}) => {
  const { order, openHelp } = await begin(phone, services)
  await openHelp()
  await phone.button('Cancel this driver').click()
  await phone.button('The driver does not come').click()
  const answer = hold(phone, services, ordersApi.cancelSpecificDriver)
  await phone.button('Cancel Driver').click()
  await phone.button('Cancel driver and Search for another driver').click()
  await answer.asked
  await expect(phone.getByRole('dialog')).toBeHidden()
  await phone.back()
  await expect(phone.button('The driver does not come')).toBeVisible()
  await answer()
  await expect(phone.getByText('Driver is cancelled successfully')).toBeVisible()
  await expect(phone.button('The driver does not come')).toBeVisible()
  await phone.back()
  await expect(phone.button('Cancel this driver')).toBeVisible()
  await phone.back()
  await openList(phone, 'Requested')
  await expect(phone.button(`Order No. - ${order.orderID}`)).toBeVisible()
})

test.describe('in Arabic', () => {
  test.use({ language: 'ara' })
  test('the text of a request for help is kept until it has been sent', async ({ phone, services }) => {
    orders(services.books).length = 0
    const { orderID } = addOrder(services.books, { userID: 'USR1001', list: 'current' })
    services.fail(helpApi.helpOptions, 'broken', 1)
    await phone.tab('طلباتي').click()
    await openRoute(phone, 'OrderHelp', { orderID, driverID: '', driverCount: 1, subRoleType: 'driver' })
    await phone.button('حاول مرة أخرى').click()
    await phone.button('تعرضت الحمولة للتلف').click()

    await phone.button('إرسال').click()
    expect(services.received(helpApi.userHelpConcern)).toHaveLength(0)
    await phone.field('أدخل التفاصيل').fill('كرسي مكسور')
    await phone.button('رفع صورة').click()
    const chooser = phone.waitForEvent('filechooser')
    await phone.button('معرض الصور').click()
    await (await chooser).setFiles({ name: 'chair.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('a picture') })
    await expect(phone.getByRole('dialog')).toBeHidden()

    services.fail(helpApi.userHelpConcern, 'dropped', 1)
    await phone.button('إرسال').click()
    await expect(phone.getByText('Server Issue')).toBeVisible()
    services.fail(helpApi.userHelpConcern, { error: 'مغلق للصلاة' }, 1)
    await phone.button('إرسال').click()
    await expect(phone.getByText('مغلق للصلاة')).toBeVisible()
    await phone.button('إرسال').dblclick()
    await expect(phone.getByRole('heading', { name: 'طلباتي' })).toBeVisible()
    expect(concerns(services.books)).toEqual([
      { orderID, subjectID: 'SBJ3', description: 'كرسي مكسور', image: expect.any(String) },
    ])
    expect(services.received(helpApi.userHelpConcern).at(-1)?.helpOption).toBe('Something was damaged')
  })
})
