import { companyApi } from '#/company/api'
import { riyals } from '#/core/money'
import { paymentsApi } from '#/payments/api'
import { addOrder } from '../services/orders/pastOrders'
import { creditOf, pay, payIn } from '../services/payments/wallets'
import { confirmAtBank, endBankPage } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, test } from './phone'

test.use({ signedInAs: '0500000003' })

const owner = 'USR1003'

test('a company pays its used credit by card and by STC Pay, and only once each time', async ({ phone, services }) => {
  const used = () => creditOf(services.books, owner)?.creditsUsed
  const owed = used()
  // The app starts without a connection, so that it has not loaded the saved cards.
  await phone.goto('about:blank')
  const asked = services.received(paymentsApi.cardList).length
  const reconnect = services.fail(paymentsApi.cardList, 'dropped')
  await phone.open()
  await expect.poll(() => services.received(paymentsApi.cardList).length).toBeGreaterThan(asked)
  reconnect()
  await openRoute(phone, 'AccountSummaryScreen')
  await expect(phone.getByText('Contract NO : 30917')).toBeVisible()
  await expect(phone.getByText(String(owed), { exact: true })).toBeVisible()
  await phone.button('Pay').click()

  await phone.getByRole('radio', { name: /3507$/ }).click()
  const payButton = phone.button(`${owed} SR`)
  await payButton.click()
  await expect(phone.field('Enter CVV')).toHaveAttribute('aria-invalid', 'true')
  await phone.field('Enter CVV').fill('١٢٣')
  await payButton.dblclick()
  await endBankPage(phone, 'Cancel payment', 'Payment not completed')
  await expect(phone.getByText('You cancelled the payment.')).toBeVisible()
  expect(used()).toBe(owed)

  await payButton.click()
  await expect(phone.frameLocator('iframe').getByText(`SAR ${owed}`)).toBeVisible()
  await confirmAtBank(phone)
  await expect(phone.getByText('Credit amount paid successfully')).toBeVisible()
  await expect(phone.getByText('0', { exact: true })).toBeVisible()
  await expect(phone.button('Pay')).toBeDisabled()
  expect(used()).toBe(0)

  pay(services.books, { userID: owner, orderID: '1', amount: 300.5, paymentMode: ['credit'] })
  await phone.button('Back').click()
  await openRoute(phone, 'AccountSummaryScreen')
  await phone.button('Pay').click()
  await phone.button('STC PAY').click()
  await phone.field('Enter Your STC Mobile Number').fill('500000003')
  await phone.button('Pay').click()
  await expect(phone.field('Enter OTP')).toBeVisible()
  expect(services.textMessages.at(-1)?.text).toContain('SAR 300.50')
  await phone.field('Enter OTP').fill(await phone.code())
  // The service takes the payment, but its answer is lost.
  services.fail(companyApi.paymentConfirmByCompany, 'unheard', 1)
  await phone.button('Continue').dblclick()
  await expect(phone.getByText('Server Issue')).toBeVisible()
  await phone.button('Continue').click()
  await phone.button('Have a look').click()
  await expect(phone.getByText('Credit Usage').last()).toBeVisible()
  await expect(phone.button('Pay')).toBeDisabled()
  expect(used()).toBe(0)
  expect(services.received(companyApi.paymentConfirmByCompany)).toHaveLength(1)

  // The statement of the month adds up to the same amounts, exact to the halala.
  await phone.pass({ days: 12 })
  await phone.button('Back').click()
  await openRoute(phone, 'AccountSummaryMonthsScreen')
  await phone.button('December 2026').click()
  const completed = phone.button('Orders Completed')
  const count = Number.parseInt(await completed.innerText(), 10)
  await completed.click()
  const orders = phone.button(/^Order No\..* SR$/)
  await expect(orders).toHaveCount(count)
  const labels = await orders.evaluateAll((rows) => rows.map((row) => row.getAttribute('aria-label') ?? ''))
  const total = riyals(...labels.map((label) => Number(/([\d.]+)\sSR$/.exec(label)?.[1])))
  await phone.button('Back').click()
  await expect(phone.getByText(`${total} SR`)).toBeVisible()
  await phone.button('Payment Transactions').click()
  await expect(phone.getByText(`${owed} SR`)).toBeVisible()
  await expect(phone.getByText('300.5 SR')).toHaveCount(2)
})

test('a page of transactions that fails is requested again only when the customer moves the list', async ({
  phone,
  services,
}) => {
  for (let day = 10; day < 25; day += 1) {
    const topUp = { type: 'WALLET-TOPUP-BY-USER', userID: owner, amount: day, mode: 'card' } as const
    payIn(services.books, { ...topUp, date: `2026-11-${day}T09:00:00Z` })
  }
  const answers = ['Please wait a moment', 'Please wait a moment', undefined]
  let asked = 0
  await phone.route(`**${companyApi.paymentTransactionsOfSpecificMonthOfACompany.path}`, async (route) => {
    if (route.request().postDataJSON().page !== 2) return route.continue()
    const error = answers[asked]
    asked += 1
    if (!error) return route.continue()
    // The spinner at the end of the list is there, and will go.
    await phone.getByRole('progressbar').waitFor()
    await route.fulfill({ json: { error } })
  })
  await expect(phone.tab('Home')).toBeVisible()
  await openRoute(phone, 'MonthlyTransactionScreen', { dateObj: { monthName: 'November', year: 2026 } })
  await phone.mouse.move(195, 500)
  await expect(async () => {
    await phone.mouse.wheel(0, 5000)
    await expect(phone.getByText('17 SR')).toBeInViewport({ timeout: 500 })
  }).toPass()
  for (const times of [1, 2]) {
    await expect.poll(() => asked).toBe(times)
    await phone.waitForTimeout(500)
    expect(asked).toBe(times)
    await phone.mouse.wheel(0, -60)
    await phone.mouse.wheel(0, 60)
  }
  await expect(phone.getByText('10 SR', { exact: true })).toBeVisible()
})

test('an owner sees the new order of an employee when he returns to the list', async ({ phone, services }) => {
  await expect(phone.tab('Home')).toBeVisible()
  await openRoute(phone, 'CurrentMonthCompOrdersListScreen')
  const orders = phone.button(/^Order No\..* SR$/)
  await orders.first().click()
  const { orderID } = addOrder(services.books, { userID: 'USR1004' })
  services.drive(orderID, 'finish')
  await phone.back()
  await expect(phone.button(new RegExp(`^Order No. ${orderID}`))).toBeVisible()
})

test('a company reads the statement of a month', async ({ phone }) => {
  await expect(phone.tab('Home')).toBeVisible()
  await openRoute(phone, 'AccountSummaryMonthsScreen')
  await phone.button('November 2026').click()
  await expect(phone.getByRole('heading', { name: 'November 2026' })).toBeVisible()
  await phone.button('Payment Transactions').click()
  await expect(phone.getByText('Gateway:\u00a0credit').first()).toBeVisible()
  await phone.button('Filter By').click()
  await phone.getByRole('radio', { name: 'card', exact: true }).click()
  await expect(phone.getByText('Wallet Recharge')).toBeVisible()
  await expect(phone.getByText('Gateway:\u00a0credit')).toHaveCount(0)
  await phone.button('Back').click()

  await phone.button('Orders Completed').click()
  await phone
    .button(/^Order No\..* SR$/)
    .first()
    .click()
  await expect(phone.getByText('Order Details')).toBeVisible()
  await expect(phone.getByText('View Invoice')).toBeVisible()
  await phone.button('Details').click()
  await expect(phone.getByText('Order Details')).toBeHidden()
})
