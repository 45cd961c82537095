import { bookingApi } from '#/booking/api'
import { orderDetailsApi, ordersApi } from '#/orders/api'
import { type Order, orders } from '../services/orders/orderBook'
import { addOrder } from '../services/orders/pastOrders'
import type { Services } from '../services/server'
import { expectPlacedOrder, fillForm, openPayment, payBy, sendTo } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, hold, lookElsewhere, openList, type Phone, test } from './phone'

/** The pages of one order. */

test.use({ signedInAs: '0500000001' })

async function openFromList(phone: Phone, list: string, orderID: string) {
  await phone.tab('Orders').click()
  await openList(phone, list)
  await phone.button(`Order No. - ${orderID}`).click()
  await expect(phone.getByRole('heading', { name: `Order # ${orderID}` })).toBeVisible()
}

async function sendDocument(phone: Phone) {
  await phone.button('Upload PDF/Image').click()
  const chooser = phone.waitForEvent('filechooser')
  await phone.getByRole('dialog').getByRole('button', { name: 'Upload PDF/Image' }).click()
  await (await chooser).setFiles({ name: 'list.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') })
}

test('the page of a new order takes numbers, a note and a document for the drivers, and shows who comes', async ({
  phone,
  services,
}) => {
  await fillForm(phone)
  await sendTo(phone)
  await openPayment(phone)
  await payBy(phone, 'Pay at delivery')
  await phone.button('Continue').click()
  await expectPlacedOrder(phone)
  const order = orders(services.books).at(-1)
  if (!order) throw new Error('no order')
  const { orderID, trips } = order

  // Takes one number from the phone's contacts, where it has Arabic digits, and leaves the other one empty.
  const popUp = phone.getByRole('dialog', { name: 'Add contact numbers of the responsible persons' })
  await popUp.getByRole('button', { name: 'Contacts' }).first().click()
  await phone.button(/^Allow/).click()
  await phone.button(/مستودع الدمام/).click()
  await popUp.getByRole('button', { name: 'Submit' }).dblclick()
  await expect(phone.getByText('will be sent to 0500000001')).toBeVisible()
  await phone.button('OK').click()
  await expect(phone.getByText('Numbers Updated successfully')).toBeVisible()
  await expect(popUp).toHaveCount(0)
  expect(services.received(orderDetailsApi.addMobileNumbersInOrders)).toHaveLength(1)
  expect(order.pickupLocation[0]?.mobileNumber).toBe('0507654321')
  expect(order.targetLocation[0]?.mobileNumber).toBe('966500000001')

  // The note is sent as well when a document is chosen.
  await phone.field('Write a note').fill('Ring twice')
  await sendDocument(phone)
  await expect(phone.getByText('Invoice details updated successfully')).toBeVisible()
  await phone.getByRole('button', { name: 'Invoice', exact: true }).click()
  await expect(phone.button('View PDF')).toBeVisible()
  await phone.back()
  expect(order.imagePaths).toEqual({ invoice0: expect.stringMatching('pdf') })
  await expect.poll(() => order.invoiceNumber).toBe('Ring twice')

  await expect(phone.getByText('Driver Code')).toHaveCount(0)
  services.drive(orderID, 'start')
  await expect(phone.getByText(trips[0]?.offer.driverName ?? '')).toBeVisible()
  await expect(phone.getByText(`Pay cash SR ${order.totalPrice}`)).toBeVisible()
})

test('an order’s page is updated after a lost connection or a visit to another app, and keeps typed text', async ({
  phone,
  services,
}) => {
  orders(services.books).length = 0
  const order = addOrder(services.books, { userID: 'USR1001' })
  const { orderID, trips } = order
  const sees = (text: string | RegExp) => expect(phone.getByText(text)).toBeVisible()
  await openFromList(phone, 'Requested', orderID)
  await sees(/^The request has been submitted/)
  await phone.field('Write a note').fill('Ring twice')
  services.breakLines('USR1001')
  services.drive(orderID, 'start')
  await sees(trips[0]?.offer.driverName ?? '')
  await expect(phone.getByText(/^The request has been submitted/)).toHaveCount(0)
  await expect(phone.field('Write a note')).toHaveValue('Ring twice')

  await phone.button('Edit').dblclick()
  await phone.field("Recipient's mobile").fill('0551234568')
  services.drive(orderID, 'pick up')
  const read = phone.waitForResponse((reply) => reply.url().includes(orderDetailsApi.shareOrderDetails.path))
  await lookElsewhere(phone)
  // The page of the updates shows what this one has read before.
  await (await read).finished()
  await phone.button('Live Updates').click()
  await expect(phone.button('Photos 1')).toBeVisible()
  await phone.button('Back').click()
  await expect(phone.field("Recipient's mobile")).toHaveValue('0551234568')

  // Passes the id as a number, which the page must accept as well.
  const next = addOrder(services.books, { userID: 'USR1001' })
  await openRoute(phone, 'NewlyPlacedOrder', { orderID: Number(next.orderID) as unknown as string })
  await sees(/^The request has been submitted/)
  services.drive(next.orderID, 'start')
  await sees(next.trips[0]?.offer.driverName ?? '')
  services.drive(next.orderID, 'finish')
  await expect(phone.button('Write feedback')).toBeVisible()
})

test('two people on the page of the same order see its progress, and what the other one writes', async ({
  phone,
  services,
  switchOnAnother,
}) => {
  orders(services.books).length = 0
  const order = addOrder(services.books, { userID: 'USR1002', customerID: 'USR1001', trucks: 2 })
  const { orderID, trips } = order
  const hers = await switchOnAnother({ signedInAs: '0500000002' })
  const both = [phone, hers]
  for (const one of both) await openFromList(one, 'Requested', orderID)

  const note = (one: Phone) => one.field('Write a note')
  await note(phone).fill('Ring twice')
  await phone.button('DONE').click()
  await expect(phone.getByText('Invoice details updated successfully')).toBeVisible()
  await lookElsewhere(hers)
  await expect(note(hers)).toHaveValue('Ring twice')
  await hers.button('Edit').click()
  await hers.field('Pickup location contact number').fill('0551234567')
  await hers.field("Recipient's mobile").fill('0551234568')
  await hers.button('Save').click()
  await expect(hers.getByText('Numbers Updated successfully')).toBeVisible()
  await note(hers).fill('Do not ring')
  await hers.button('DONE').click()
  await expect.poll(() => order.invoiceNumber).toBe('Do not ring')
  await lookElsewhere(phone)
  await expect(note(phone)).toHaveValue('Do not ring')
  await expect(phone.getByText('0551234568')).toBeVisible()

  services.drive(orderID, 'start')
  await phone.button('Back').click()
  await openFromList(phone, 'Current', orderID)
  services.drive(orderID, 'accept')
  await expect(phone.getByText(trips[1]?.offer.driverName ?? '')).toBeVisible()
  services.drive(orderID, 'finish')
  const question = (one: Phone) => one.getByText('Has your order been delivered well?')
  await expect(question(hers).first()).toBeVisible()
  expect(await question(phone).count()).toBe(0)
  for (const one of both) await expect(one.button('Write feedback')).toHaveCount(2)
})

test('a note is sent with "DONE" or with documents, and what is typed stays until then', async ({
  phone,
  services,
}) => {
  orders(services.books).length = 0
  const order = addOrder(services.books, { userID: 'USR1001' })
  const call = orderDetailsApi.uploadInvoiceImagesInRequestedOrders
  const note = phone.field('Write a note')
  await openFromList(phone, 'Requested', order.orderID)
  services.fail(call, 'dropped', 1)
  await phone.setViewportSize({ width: 360, height: 640 })
  await note.click()
  await expect(phone.button('DONE')).toBeInViewport({ ratio: 1 })
  await note.fill('Ring')
  await phone.button('DONE').click()
  await expect(phone.getByText('Server Issue')).toBeVisible()
  const answer = hold(phone, services, call)
  await phone.button('DONE').click()
  await answer.asked
  await note.fill('Ring twice')
  await answer()
  await expect.poll(() => order.invoiceNumber).toBe('Ring')
  await lookElsewhere(phone)
  await expect(note).toHaveValue('Ring twice')
  expect(order.invoiceNumber).toBe('Ring')

  await sendDocument(phone)
  await expect(phone.getByRole('button', { name: 'Invoice', exact: true })).toBeVisible()
  expect(order.invoiceNumber).toBe('Ring twice')
  await expect(phone.button('DONE')).toHaveCount(0)
  // An unchanged note is sent too.
  const before = services.received(call).length
  await note.click()
  await phone.button('DONE').dblclick({ delay: 100 })
  await expect.poll(() => services.received(call).length).toBe(before + 1)
  // An emptied one cannot be sent: the field shows again what the drivers have.
  await note.fill('')
  await note.blur()
  await expect(note).toHaveValue('Ring twice')

  await note.fill('Call first')
  await phone.button('Back').click()
  await openFromList(phone, 'Requested', order.orderID)
  await expect(note).toHaveValue('Ring twice')
  expect(services.received(call)).toHaveLength(before + 1)
})

test('the page of an order closes when somebody else cancels the order', async ({
  phone,
  services,
  switchOnAnother,
}) => {
  orders(services.books).length = 0
  const { orderID } = addOrder(services.books, { userID: 'USR1002', customerID: 'USR1001' })
  services.drive(orderID, 'start')
  const hers = await switchOnAnother({ signedInAs: '0500000002' })
  for (const one of [phone, hers]) await openFromList(one, 'Current', orderID)
  await phone.button('Need Help ?').first().click()
  for (const name of ['Cancel this driver', 'The driver does not come', 'Cancel Driver', 'Cancel driver and Refund'])
    await phone.button(name).click()
  await expect(phone.getByText('Driver is cancelled and refunded successfully')).toBeVisible()
  await expect(hers.getByText('has been completed or cancelled')).toBeVisible()
})

/** The calls that read an order for its page. The services refuse them for orders that have moved to another list. */
const readings = [
  orderDetailsApi.requestedOrderOfSpecificUser,
  orderDetailsApi.specificCurrentOrderOfSpecificUser,
  orderDetailsApi.specificCompletedOrderOfSpecificUser,
  orderDetailsApi.shareOrderDetails,
  ordersApi.detailsOfCancelledOrder,
]

test('an open page follows its order through all lists, and never shows a refusal over what it has', async ({
  phone,
  services,
}) => {
  orders(services.books).length = 0
  const order = addOrder(services.books, { userID: 'USR1001', paymentMode: ['PayAfterDelivery'] })
  const { orderID, trips } = order
  const refusals = phone.getByRole('status')
  await openFromList(phone, 'Requested', orderID)
  services.drive(orderID, 'start')
  await expect(phone.getByText(trips[0]?.offer.driverName ?? '')).toBeVisible()
  // Its only driver gives up, so that the order waits for another one.
  services.drive(orderID, 'give up')
  await expect(phone.getByText(/^The request has been submitted/)).toBeVisible()
  services.drive(orderID, 'start')
  await expect(phone.getByText(trips[0]?.offer.driverName ?? '')).toBeVisible()

  const mend = readings.map((call) => services.fail(call, { error: 'Closed for prayer' }))
  const asked = () => services.received(ordersApi.detailsOfCancelledOrder).length
  const before = asked()
  await lookElsewhere(phone)
  await expect.poll(asked).toBeGreaterThan(before)
  for (const one of mend) one()
  await expect(phone.getByText(trips[0]?.offer.driverName ?? '')).toBeVisible()
  await expect(refusals).toHaveCount(0)

  services.drive(orderID, 'finish')
  await expect(phone.button('Write feedback')).toBeVisible()
  await expect(phone.button('Edit')).toHaveCount(0)
  await expect(refusals).toHaveCount(0)

  // Until it is paid, it is among the current ones, and still takes a note.
  await phone.back()
  await openFromList(phone, 'Current', orderID)
  await phone.field('Write a note').fill('One box is missing')
  await phone.button('DONE').click()
  await expect.poll(() => order.invoiceNumber).toBe('One box is missing')

  // Once paid, it is among the completed ones, and takes no note.
  order.isPaid = true
  order.list = 'completed'
  await lookElsewhere(phone)
  await expect(phone.field('Write a note')).toHaveCount(0)
})

test('a driver is rated once, although the order is open in two tabs', async ({ phone, services }) => {
  orders(services.books).length = 0
  const { orderID } = addOrder(services.books, { userID: 'USR1001', list: 'completed', daysAgo: 1 })
  await expect(phone.getByRole('heading', { name: 'Book Now' })).toBeVisible()
  await openRoute(phone, 'CompleteOrderDetailsScreen', { orderID })
  await phone.getByRole('slider', { name: 'Rating for driver' }).click()
  await openFromList(phone, 'Completed', orderID)
  await phone.getByRole('slider', { name: 'Rating for driver' }).click()
  await phone.button('Write feedback').click()
  await phone.field('Comment').fill('Careful and friendly')
  await phone.button('Submit').click()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  await phone.tab('Home').click()
  await expect(phone.getByRole('slider', { name: 'Rating for driver' })).toBeDisabled()
})

test('a finger that scrolls the page by the stars gives none', async ({ phone, services }) => {
  await phone.setViewportSize({ width: 360, height: 640 })
  const { orderID } = addOrder(services.books, { userID: 'USR1001', list: 'completed', daysAgo: 1 })
  await expect(phone.getByRole('heading', { name: 'Book Now' })).toBeVisible()
  await openRoute(phone, 'CompleteOrderDetailsScreen', { orderID })
  const stars = phone.getByRole('slider', { name: 'Rating for driver' })
  await stars.click({ trial: true })
  const { x, y } = (await stars.boundingBox()) ?? { x: 0, y: 0 }
  const session = await phone.context().newCDPSession(phone)
  const touch = (type: 'touchStart' | 'touchMove', up = 0) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: x + 20, y: y + 20 - up }] })
  await touch('touchStart')
  await expect(stars).toHaveAttribute('aria-valuenow', '1')
  for (const up of [20, 40, 60]) await touch('touchMove', up)
  await expect(stars).toHaveAttribute('aria-valuenow', '0')
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await expect(phone.button('Write feedback')).toBeDisabled()
})

test('a comment on a driver is kept while the customer is in another app, even if ratings cannot be read', async ({
  phone,
  services,
}) => {
  const { orderID } = addOrder(services.books, { userID: 'USR1001', list: 'completed', daysAgo: 1 })
  services.fail(orderDetailsApi.getUserRatingsOnDriver, 'dropped')
  await expect(phone.getByRole('heading', { name: 'Book Now' })).toBeVisible()
  await openRoute(phone, 'CompleteOrderDetailsScreen', { orderID })
  await phone.getByRole('slider', { name: 'Rating for driver' }).click()
  await phone.button('Write feedback').click()
  await phone.field('Comment').fill('Careful and friendly')
  const asked = () => services.received(orderDetailsApi.getUserRatingsOnDriver).length
  await lookElsewhere(phone)
  await expect.poll(asked).toBe(2)
  await expect(phone.field('Comment')).toHaveValue('Careful and friendly')
})

test('a current order is followed to its delivery, and its driver rated once', async ({ phone, services }) => {
  orders(services.books).length = 0
  const { orderID, trips } = addOrder(services.books, { userID: 'USR1001' })
  services.drive(orderID, 'start')
  await openFromList(phone, 'Current', orderID)
  await phone.button('Track in map').click()
  await expect(phone.getByRole('img', { name: 'driver' })).toBeVisible()
  services.drive(orderID, 'pick up')
  // The page shows the pick-up as well, which has happened while the map was open.
  await phone.button('Back').click()
  await phone.button('Live Updates').click()
  await expect(phone.button('Photos 1')).toBeVisible()
  await phone.button('Back').click()
  await expect(phone.getByRole('img', { name: /^Done: Accepted, Pick-up\. Still to come: / })).toBeVisible()

  services.drive(orderID, 'finish')
  await phone.back()
  await openFromList(phone, 'Completed', orderID)
  await expect(phone.button('Write feedback')).toBeDisabled()
  const driverID = trips[0]?.offer.driverID
  await phone.getByRole('slider', { name: 'Rating for driver' }).click()
  await phone.button('Write feedback').click()
  await phone.field('Comment').fill('Careful and friendly')
  // The feedback is shown even if it cannot be loaded again.
  services.fail(orderDetailsApi.getUserRatingsOnDriver, 'broken')
  await phone.button('Submit').dblclick()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  await expect(phone.getByText('Careful and friendly')).toBeVisible()
  await expect(phone.button('Write feedback')).toHaveCount(0)
  expect(services.received(orderDetailsApi.userCommentsAndRatings)).toMatchObject([
    { orderID, feedback: [{ driverID, rating: '3', comment: 'Careful and friendly' }] },
  ])
  expect(trips[0]?.ratings.USR1001).toEqual({ comment: 'Careful and friendly', rating: 3 })
})

test('feedback on the first driver is kept if the second one arrives while it is written', async ({
  phone,
  services,
}) => {
  orders(services.books).length = 0
  const { orderID, trips } = addOrder(services.books, { userID: 'USR1001', trucks: 2 })
  await openFromList(phone, 'Requested', orderID)
  const toCome = phone.getByText('Driver’s data will appear before or during loading time.')
  services.drive(orderID, 'finish')
  await phone.getByRole('slider', { name: 'Rating for driver' }).click()
  await expect(toCome).toBeVisible()
  await phone.button('Write feedback').click()
  await phone.field('Comment').fill('Careful and friendly')
  services.drive(orderID, 'accept')
  services.drive(orderID, 'finish')
  await expect(phone.getByText(trips[1]?.offer.driverName ?? '')).toBeVisible()
  await expect(phone.getByText('Rating for driver')).toHaveCount(2)
  await expect(toCome).toHaveCount(0)
  await phone.button('Submit').click()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  await expect(phone.getByText('Careful and friendly')).toBeVisible()
  expect(trips.map(({ ratings }) => ratings.USR1001?.comment)).toEqual(['Careful and friendly', undefined])
})

test('a shared order opens at the second try, is replaced by another one, and is closed after the delivery', async ({
  phone,
  services,
}) => {
  const first = addOrder(services.books, { userID: 'USR1003', to: 'An Nada', more: { tripID: '20261204' } })
  const second = addOrder(services.books, { userID: 'USR1003', to: 'Al Munisiyah' })
  const open = ({ orderID }: { orderID: string }) =>
    phone.evaluate((link) => postMessage({ link }), `${services.url}/order/sharedOrder/${orderID}`)
  await expect.poll(() => services.listeners('USR1001')).toBe(1)

  services.fail(orderDetailsApi.shareOrderDetails, 'broken', 1)
  await open(first)
  await phone.button('Try again').click()
  await expect(phone.getByText('An Nada, Riyadh')).toBeVisible()
  await expect(phone.getByText('Payment Mode')).toBeVisible()
  await phone.button('View Invoice').click()
  await expect(phone.getByText(`Total ${first.totalPrice} SR`)).toBeVisible()
  await phone.button('Back').click()
  await open(second)
  await expect(phone.getByText('Al Munisiyah, Riyadh')).toBeVisible()
  await expect(phone.getByText('An Nada, Riyadh')).toBeHidden()

  services.drive(first.orderID, 'finish')
  await open(first)
  await expect(phone.getByText('has been completed or cancelled')).toBeVisible()

  // A link to the customer's own order shows news of it at once.
  const own = addOrder(services.books, { userID: 'USR1001' })
  await open(own)
  await expect(phone.button('View Invoice')).toBeVisible()
  services.drive(own.orderID, 'accept')
  await expect(phone.getByText(own.trips[0]?.offer.driverName ?? '')).toBeVisible()
})

test.describe('a guest', () => {
  test.use({ signedInAs: undefined })

  test('reads the invoice of a shared order', async ({ phone, services }) => {
    await phone.button('Skip').click()
    await phone.button(/^Allow/).click()
    for (const kind of [{}, { truck: '', boxes: [{ size: 'small' as const, quantity: 2 }] }]) {
      const { orderID, totalPrice } = addOrder(services.books, { userID: 'USR1003', ...kind })
      await phone.evaluate((link) => postMessage({ link }), `${services.url}/order/sharedOrder/${orderID}`)
      await expect(phone.getByRole('heading', { name: `Order # ${orderID}` })).toBeVisible()
      await phone.button(/Invoice/).click()
      await expect(phone.getByText(`Total ${totalPrice} SR`)).toBeVisible()
      await phone.button('Back').click()
    }
  })
})

test('an order that was cancelled elsewhere closes its own page, but no other one', async ({ phone, services }) => {
  orders(services.books).length = 0
  const [next, first] = [{}, {}].map(() => addOrder(services.books, { userID: 'USR1001' }))
  const cancelAndSave = async (order = first) => {
    await openFromList(phone, 'Requested', order?.orderID ?? '')
    await phone.button('Edit').click()
    if (order) order.list = 'cancelled'
    await phone.field('Pickup location contact number').fill('٠٥٥١٢٣٤٥٦٧')
    await phone.field("Recipient's mobile").fill('0551234568')
    await phone.button('Save').click()
  }
  const answer = hold(phone, services, orderDetailsApi.addMobileNumbersInOrders)
  await cancelAndSave()
  await phone.button('View Invoice').click()
  await expect(phone.getByText('Directions')).toBeVisible()
  await answer()
  await expect(phone.getByText('This order has been cancelled.')).toBeVisible()
  await phone.button('Back').click()
  await expect(phone.getByText('has been completed or cancelled')).toBeVisible()
  await phone.button('Back').click()

  await cancelAndSave(next)
  await expect(phone.tab('Requested')).toBeVisible()
})

test('contact numbers that were not sent are not shown as saved', async ({ phone, services }) => {
  const { orderID, pickupLocation } = addOrder(services.books, { userID: 'USR1001' })
  Object.assign(pickupLocation[0] ?? {}, { mobileNumber: '966500000001' })
  await expect(phone.getByRole('heading', { name: 'Book Now' })).toBeVisible()
  await openRoute(phone, 'RequestedOrderDetailsScreen', { orderID, numberPopUp: true })
  const first = phone.getByRole('dialog').getByRole('textbox').first()
  await first.pressSequentially('+')
  await expect(first).toHaveValue('')
  await first.pressSequentially('055')
  await expect(first).toHaveValue('055')
  // The dialog has opened by itself, so back closes it only once it takes presses.
  await expect(phone.getByRole('dialog')).toHaveCSS('pointer-events', 'auto')
  await phone.back()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  await expect(phone.getByText(/^\W*0500000001\W*$/)).toBeVisible()
  await expect(phone.getByText(/^\W*055\W*$/)).toHaveCount(0)
})

test('the pop-up for contact numbers can be closed while they are sent, and the result is told', async ({
  phone,
  services,
}) => {
  const { orderID } = addOrder(services.books, { userID: 'USR1001' })
  await expect(phone.getByRole('heading', { name: 'Book Now' })).toBeVisible()
  await openRoute(phone, 'NewlyPlacedOrder', { orderID, numberPopUp: true })
  const popUp = phone.getByRole('dialog')
  for (const index of [0, 1]) await popUp.getByRole('textbox').nth(index).fill('0551234567')
  const answer = hold(phone, services, orderDetailsApi.addMobileNumbersInOrders)
  await popUp.getByRole('button', { name: 'Submit' }).click()
  await answer.asked
  // A press beside the pop-up.
  await phone.mouse.click(195, 60)
  await expect(popUp).toHaveCount(0)
  await expect(phone.getByText('0551234567')).toHaveCount(2)
  await answer()
  await expect(phone.getByText('Numbers Updated successfully')).toBeVisible()
  expect(services.received(orderDetailsApi.addMobileNumbersInOrders)).toHaveLength(1)
})

/** What a customer can send from a page, with the message that it has arrived. */
const sent = [
  {
    what: 'contact numbers',
    call: orderDetailsApi.addMobileNumbersInOrders,
    write: async (phone: Phone, { orderID }: Order) => {
      await openRoute(phone, 'RequestedOrderDetailsScreen', { orderID, numberPopUp: true })
      for (const index of [0, 1]) await phone.getByRole('dialog').getByRole('textbox').nth(index).fill('0551234567')
    },
    send: 'Submit',
    arrived: 'Numbers Updated successfully',
  },
  {
    what: 'a note',
    call: orderDetailsApi.uploadInvoiceImagesInRequestedOrders,
    write: async (phone: Phone, { orderID }: Order) => {
      await openRoute(phone, 'RequestedOrderDetailsScreen', { orderID })
      await phone.field('Write a note').fill('Ring twice')
    },
    send: 'DONE',
    arrived: 'Invoice details updated successfully',
  },
  {
    what: 'a rating',
    call: orderDetailsApi.userCommentsAndRatings,
    write: async (phone: Phone, { orderID }: Order, services: Services) => {
      services.drive(orderID, 'finish')
      await openRoute(phone, 'CompleteOrderDetailsScreen', { orderID })
      await phone.getByRole('slider', { name: 'Rating for driver' }).click()
      await phone.button('Write feedback').click()
    },
    send: 'Submit',
    arrived: 'Feedback submitted successfully',
  },
  {
    what: 'a disputed delivery',
    call: orderDetailsApi.notesOnDriverTrip,
    write: async (phone: Phone, { orderID }: Order) => {
      await openRoute(phone, 'VerifyDelivery', { userID: 'USR1001', orderID, driverID: '1', tripCode: '1' })
      await phone.button('No').click()
      await phone.field('Type your feedback').fill('One box is wet')
    },
    send: 'Submit',
    arrived: 'Success',
  },
]
for (const { what, call, write, send, arrived } of sent) {
  test(`the service decides whether it has received ${what}`, async ({ phone, services }) => {
    await expect(phone.getByRole('heading', { name: 'Book Now' })).toBeVisible()
    await write(phone, addOrder(services.books, { userID: 'USR1001' }), services)
    services.fail(call, 'crashed', 1)
    await phone.button(send).click()
    await expect(phone.getByText(/Server Issue|Something went wrong/)).toBeVisible()
    await expect(phone.getByText(arrived, { exact: true })).toHaveCount(0)
    if (what === 'a disputed delivery') await phone.button('No').click()
    services.fail(call, { success: true, error: null }, 1)
    await phone.button(send).click()
    await expect(phone.getByText(arrived, { exact: true })).toBeVisible()
  })
}

test.describe('on an iPhone', () => {
  test.use({ os: 'ios' })

  test('after a lost answer a sheet can be closed, and a document that was sent is shown', async ({
    phone,
    services,
  }) => {
    const { orderID } = addOrder(services.books, { userID: 'USR1001', more: { labourPriceOptionID: 'LAB2' } })
    // The prices of the workers fail to load at the start of the app, so the page requests them.
    await phone.goto('about:blank')
    const asked = services.received(bookingApi.workerPrice).length
    services.fail(bookingApi.workerPrice, 'dropped', 1)
    await phone.open()
    await expect.poll(() => services.received(bookingApi.workerPrice).length).toBeGreaterThan(asked)
    await openRoute(phone, 'RequestedOrderDetailsScreen', { orderID, numberPopUp: true })
    await expect(phone.getByText('Two workers', { exact: true })).toBeVisible()

    const popUp = phone.getByRole('dialog', { name: 'Add contact numbers of the responsible persons' })
    await popUp.getByRole('textbox').first().fill('0551234567')
    services.fail(orderDetailsApi.addMobileNumbersInOrders, 'dropped')
    await popUp.getByRole('button', { name: 'Submit' }).click()
    await phone.button('OK').click()
    await expect(phone.getByText('Server Issue')).toBeVisible()
    await phone.touchscreen.tap(195, 700)
    await expect(popUp).toHaveCount(0)
    await expect(phone.field('Pickup location contact number')).toHaveValue('0551234567')

    services.fail(orderDetailsApi.uploadInvoiceImagesInRequestedOrders, 'unheard', 1)
    await sendDocument(phone)
    await expect(phone.getByRole('button', { name: 'Invoice', exact: true })).toBeVisible()
  })
})
