import { orderPaymentApi, paymentsApi } from '#/payments/api'
import { type Order, orders } from '../services/orders/orderBook'
import { addOrder, type SampleOrder } from '../services/orders/pastOrders'
import { balanceOf, cards } from '../services/payments/wallets'
import type { Services } from '../services/server'
import { bankPage, confirmAtBank, endBankPage, payBy, paymentSheet } from './bookingForm'
import { expect, hold, openList, type Phone, test } from './phone'

/** Customers pay for current and delivered orders that were booked with payment at delivery. */

test.use({ signedInAs: '0500000001' })

function owe({ books }: Services, more: Partial<SampleOrder> = {}): Order {
  orders(books).length = 0
  return addOrder(books, {
    userID: 'USR1001',
    list: 'current',
    inHours: -1,
    paymentMode: ['PayAfterDelivery'],
    ...more,
  })
}

async function openPayment(phone: Phone) {
  await phone.tab('Orders').click()
  await openList(phone, 'Current')
  await phone.button(/You can pay now|Delivery Completed/).dblclick()
  return paymentSheet(phone)
}

const thanks = (phone: Phone) => phone.getByText('Your order has been paid.')

test('a card and the wallet pay an order only once, even if the answer is lost', async ({ phone, services }) => {
  const order = owe(services)
  await openPayment(phone)
  await payBy(phone, /4242$/)
  await phone.button('Continue').click()
  await phone.field('Enter CVV').fill('123')
  const hint = phone.button(/^You can find the cvv/)
  await hint.press('Enter')
  await expect(phone.getByRole('dialog', { name: /^You can find the cvv/ })).toBeFocused()
  await phone.keyboard.press('Escape')
  await expect(hint).toBeFocused()
  services.fail(orderPaymentApi.usingCardAndWallet, { error: 'The price of this order has changed.' }, 1)
  await phone.button('Continue').click()
  await expect(phone.getByText('The price of this order has changed.')).toBeVisible()
  services.fail(orderPaymentApi.usingCardAndWallet, 'unheard', 1)
  await phone.button('Continue').dblclick()
  await expect(phone.getByText('Server Issue')).toBeVisible()

  // The order list has been loaded again, and shows that the order is paid.
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  await expect(phone.button(/You can pay now/)).toHaveCount(0)
  expect(order.isPaid).toBe(true)
  expect(balanceOf(services.books, 'USR1001')).toBe(0)
  const { orderID, totalPrice } = order
  const bill = { userID: 'USR1001', orderID, amount: totalPrice, paidBy: 'USR1001', cardNumber: '4242', cvv: '123' }
  expect(services.received(orderPaymentApi.usingCardAndWallet)).toEqual([bill, bill])
})

test('a delivered order leaves the current ones after the bank has confirmed', async ({ phone, services }) => {
  const order = owe(services)
  services.drive(order.orderID, 'finish')
  const sheet = await openPayment(phone)
  const saved = sheet.getByRole('radio', { name: /\*{4}/ })
  await expect(saved).toHaveCount(2)
  await payBy(phone, 'Add Card')
  // The new card is saved, but the answer is lost, and the customer leaves the page.
  const page = await bankPage(phone)
  await page.getByRole('button', { name: 'Fill in a sample card' }).click()
  services.fail('/getCardTemplateV2', 'unheard', 1)
  await page.getByRole('button', { name: 'Add card' }).click()
  await expect(page.getByText('No connection. Please try again.')).toBeVisible()
  await phone.back()
  await phone.button('Yes').click()
  await expect(saved).toHaveCount(3)
  await payBy(phone, /1881$/)
  await phone.field('Enter CVV').fill('123')
  await phone.button('Continue').click()
  await confirmAtBank(phone)
  await expect(thanks(phone)).toBeVisible()
  await expect(phone.getByText("You don't have any current orders")).toBeVisible()
  expect(order.list).toBe('completed')
})

test('the payment sheet loads balance and cards again if they failed, and offers no wallet before', async ({
  phone,
  services,
}) => {
  const order = owe(services)
  // Balance and cards fail to load at the start of the app, and still fail when the sheet opens.
  await phone.goto('about:blank')
  const lost = [paymentsApi.balanceInWallet, paymentsApi.cardList]
  const mend = lost.map((call) => services.fail(call, 'dropped'))
  await phone.open()
  const sheet = await openPayment(phone)
  const again = sheet.getByRole('button', { name: 'Try again' })
  const wallet = sheet.getByRole('switch', { name: 'Tovrak Pay' })
  await expect(again).toHaveCount(2)
  await expect(again.first()).toBeEnabled()
  await expect(wallet).toHaveCount(0)

  for (const reconnect of mend) reconnect()
  const answer = hold(phone, services, paymentsApi.balanceInWallet)
  await again.first().click()
  await expect(again.first()).toBeDisabled()
  await payBy(phone, 'STC PAY')
  await expect(wallet).toHaveCount(0)
  await answer()
  await expect(sheet.getByText('120.5 SR')).toBeVisible()
  await expect(wallet).toBeEnabled()
  await again.click()
  await expect(sheet.getByRole('radio', { name: /4242$/ })).toBeVisible()

  // A new card appears in the sheet, even if the list of cards fails to load at first.
  await payBy(phone, 'Add Card')
  const reconnect = services.fail(paymentsApi.cardList, 'dropped')
  await (await bankPage(phone)).getByRole('button', { name: 'Fill in a sample card' }).click()
  await endBankPage(phone, 'Add card', 'Your card has been added')
  await expect(again).toBeEnabled()
  await expect(sheet.getByRole('radio', { name: /4242$/ })).toBeVisible()
  reconnect()
  await again.click()
  const { cardNumber } = cards(services.books).get('USR1001')?.at(-1) ?? {}
  await payBy(phone, new RegExp(`${cardNumber}$`))
  await phone.field('Enter CVV').fill('123')
  await phone.button('Continue').click()
  await expect(thanks(phone)).toBeVisible()
  expect(order.isPaid).toBe(true)
})

test('a payment sheet closes if there is nothing to pay any more, and does not open again by itself', async ({
  phone,
  services,
}) => {
  const order = owe(services)
  const sheet = await openPayment(phone)
  services.drive(order.orderID, 'give up')
  await expect(sheet).toHaveCount(0)
  services.drive(order.orderID, 'start')
  await expect(phone.button(/You can pay now/)).toBeVisible()
  await expect(sheet).toHaveCount(0)

  // The list can know that the order is paid before the answer to the payment comes.
  await phone.button(/You can pay now/).click()
  await payBy(phone, /4242$/)
  await phone.field('Enter CVV').fill('123')
  const answer = hold(phone, services, orderPaymentApi.usingCardAndWallet)
  await phone.button('Continue').click()
  await answer.asked
  order.isPaid = true
  services.breakLines('USR1001')
  await expect(sheet).toHaveCount(0)
  await answer()
  await expect(phone.getByText('This order has been paid already.')).toBeVisible()
})

test('a card at the lower edge of a small phone takes its code at once', async ({ phone, services }) => {
  const order = owe(services)
  const more = ['1111', '2222', '3333'].map((cardNumber) => ({ cardNumber, first: '424242', cardType: 'VISA' }))
  cards(services.books)
    .get('USR1001')
    ?.push(...more)
  await phone.setViewportSize({ width: 360, height: 640 })
  const sheet = await openPayment(phone)
  // The sheet takes presses once it stands still.
  await expect(sheet).toHaveCSS('pointer-events', 'auto')
  const edge = await sheet.getByRole('button', { name: 'Continue' }).boundingBox()
  await phone.touchscreen.tap(60, (edge?.y ?? 0) - 20)
  await expect(phone.field('Enter CVV')).toBeFocused()
  await phone.keyboard.type('123')
  await phone.button('Continue').click()
  await expect(thanks(phone)).toBeVisible()
  expect(order.isPaid).toBe(true)
})

test.describe('a company', () => {
  test.use({ signedInAs: '0500000003' })

  test('can pay for an order that is delivered while the payment sheet is open', async ({ phone, services }) => {
    const order = owe(services, { userID: 'USR1003' })
    await openPayment(phone)
    services.drive(order.orderID, 'finish')
    await expect(phone.getByRole('button', { name: /^Delivery Completed/, includeHidden: true })).toHaveCount(1)
    await payBy(phone, /4242$/)
    await phone.button('Continue').click()
    await phone.field('Enter CVV').fill('123')
    await phone.button('Continue').click()
    await expect(thanks(phone)).toBeVisible()
    await expect(phone.getByText("You don't have any current orders")).toBeVisible()
    expect(order.list).toBe('completed')
  })
})

test('STC Pay takes what the wallet does not cover, and a wrong code can be corrected', async ({ phone, services }) => {
  const order = owe(services)
  await openPayment(phone)
  await payBy(phone, 'STC PAY')
  await phone.button('Continue').click()
  // The customer gives up on a silent line, and begins again before the late answer comes.
  await phone.field('Phone Number').fill('500000001')
  const answer = hold(phone, services, orderPaymentApi.padUsingSTCAndWallet)
  await phone.button('Confirm').click()
  await answer.asked
  await phone.back()
  await phone.button('Yes').click()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  await phone.button(/You can pay now/).click()
  await payBy(phone, 'STC PAY')
  await phone.button('Continue').click()
  await expect(phone.field('Phone Number')).toHaveValue('')
  await answer()
  await phone.field('Phone Number').fill('٥٠٠٠٠٠٠٠١')
  await phone.button('Confirm').click()
  await phone.field('Verification Code').fill('0')
  await phone.button('Confirm').click()
  await expect(phone.getByText('Wrong code')).toBeVisible()
  await expect(phone.field('Verification Code')).toHaveValue('')
  await phone.field('Verification Code').fill(await phone.code())
  await phone.button('Confirm').dblclick()
  await expect(thanks(phone)).toBeVisible()
  const paid = services.received(orderPaymentApi.padUsingSTCAndWalletConfirmation)
  expect(paid).toHaveLength(2)
  expect((paid[1]?.amount ?? 0) + (paid[1]?.walletAmount ?? 0)).toBeCloseTo(order.totalPrice, 5)
})

test('STC Pay pays an order only once, even if the answer is lost', async ({ phone, services }) => {
  const order = owe(services)
  await openPayment(phone)
  await payBy(phone, 'STC PAY')
  await phone.getByRole('switch', { name: 'Tovrak Pay' }).click()
  await phone.button('Continue').click()
  await phone.field('Phone Number').fill('500000001')
  await phone.button('Confirm').click()
  await phone.field('Verification Code').fill(await phone.code())
  services.fail(orderPaymentApi.padUsingSTCConfirmation, 'unheard', 1)
  await phone.button('Confirm').click()
  await expect(phone.getByText('Server Issue')).toBeVisible()
  await expect(phone.getByRole('dialog')).toHaveCount(0)
  await expect(phone.button(/You can pay now/)).toHaveCount(0)
  expect(order.isPaid).toBe(true)
})

test.describe('on an iPhone', () => {
  test.use({ os: 'ios' })
  test('Apple Pay takes what the wallet does not cover', async ({ phone, services }) => {
    const order = owe(services)
    // On a screen of this height, Apple Pay appears where the button was that opens the sheet with a double tap.
    await phone.setViewportSize({ width: 390, height: 780 })
    // The sheet does not wait for the newest balance, which never comes.
    hold(phone, services, paymentsApi.balanceInWallet)
    const sheet = await openPayment(phone)
    await expect(sheet.getByRole('radio', { checked: true })).toHaveCount(0)
    await payBy(phone, 'Apple Pay')
    await phone.button('Continue').click()
    await phone.getByRole('button', { name: /Pay with Passcode/ }).click()
    await expect(thanks(phone)).toBeVisible()
    expect(services.received(orderPaymentApi.padOrderPaymentUsingApplePay)).toMatchObject([
      { amount: order.totalPrice, wallet: 'yes', paidBy: 'USR1001' },
    ])
    expect(order.isPaid).toBe(true)
  })
})
