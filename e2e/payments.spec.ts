import { paymentsApi } from '#/payments/api'
import { earningsOf } from '../services/payments/earnings'
import { balanceOf, book, cards, payIn } from '../services/payments/wallets'
import { bankPage, confirmAtBank, endBankPage } from './bookingForm'
import { openRoute } from './openRoute'
import { expect, hold, lookElsewhere, type Phone, test } from './phone'

test.use({ signedInAs: '0500000001' })

const openWallet = async (phone: Phone) => {
  await phone.tab('Wallet').click()
  await expect(phone.getByText('Available balance')).toBeVisible()
}
const openTopUp = async (phone: Phone) => {
  await openWallet(phone)
  await phone.button('Add Amount').click()
}

test('saves a new card', async ({ phone, services }) => {
  await openWallet(phone)
  await phone.button('Add Card').click()
  const page = await bankPage(phone)
  await page.getByLabel('Card number').fill('5555 5555')
  await page.getByLabel('Name on the card').fill('Faisal Al Harbi')
  await page.getByLabel('Valid until').fill('٠٩٢٩')
  await page.getByLabel('CVV').fill('123')
  await page.getByRole('button', { name: 'Add card' }).click()
  await expect(page.getByLabel('Card number')).toHaveAttribute('aria-invalid', 'true')

  await phone.tab('Wallet').click()
  await expect(phone.getByText('Are you sure, you want to go back ?')).toBeVisible()
  await phone.button('No').click()

  // The earlier cards stay while the new list cannot be loaded.
  const mend = services.fail(paymentsApi.cardList, { error: 'The service has failed.' })
  await page.getByLabel('Card number').fill('5555 5555 5555 4444')
  await endBankPage(phone, 'Add card', 'Your card has been added')
  await expect(phone.getByText('Card added successfully')).toBeVisible()
  await expect(phone.button('Try again')).toBeEnabled()
  await expect(phone.getByText('****4242')).toBeVisible()
  mend()
  await phone.button('Try again').click()
  await expect(phone.getByText('****4444')).toBeVisible()
  expect(cards(services.books).get('USR1001')).toContainEqual({
    cardNumber: '4444',
    first: '555555',
    cardType: 'MASTERCARD',
  })
})

test('deletes one of two cards with the same last digits, then goes back to the booking form', async ({
  phone,
  services,
}) => {
  const twin = { cardNumber: '4242', first: '555555', cardType: 'MASTERCARD' }
  cards(services.books).set('USR1001', [...(cards(services.books).get('USR1001') ?? []), twin])
  await openWallet(phone)
  await expect(phone.getByText('****4242')).toHaveCount(2)
  await phone.button('Delete, ****4242').first().click()
  await phone.button('Yes').click()
  await expect(phone.getByText('your card is deleted successfully')).toBeVisible()
  await expect(phone.getByText('****4242')).toHaveCount(1)
  expect(cards(services.books).get('USR1001')).toContainEqual(twin)
  await phone.button('Back').click()
  await expect(phone.button('Enter Pickup Location')).toBeVisible()

  // After the payment for a plan, the wallet opens inside the Home tab. Back must lead to the form there too.
  await openRoute(phone, 'PaymentScreen')
  await expect(phone.getByRole('heading', { name: 'Payment' })).toBeVisible()
  await phone.button('Back').click()
  await expect(phone.button('Enter Pickup Location')).toBeVisible()
})

test('tops up by a card that the bank must confirm, after cancelling there once', async ({ phone, services }) => {
  await openTopUp(phone)
  await phone.field('Enter the amount').fill('١٠٠')
  await phone.getByRole('radio', { name: /4242$/ }).click()
  await expect(phone.button('Continue')).toBeVisible()
  // He deletes the chosen card on another phone: nothing is chosen any more.
  cards(services.books).get('USR1001')?.shift()
  await lookElsewhere(phone)
  await expect(phone.button('Continue')).toHaveCount(0)
  await phone.getByRole('radio', { name: /1881$/ }).click()
  await phone.button('Continue').click()
  await expect(phone.getByText('Please enter CVV')).toBeVisible()
  await phone.field('Enter CVV').fill('123')
  await phone.button('Continue').dblclick()
  const page = phone.frameLocator('iframe')
  await expect(page.getByText('SAR 100.00')).toBeVisible()
  await endBankPage(phone, 'Cancel payment', 'Payment not completed')
  await expect(phone.getByText('You cancelled the payment.')).toBeVisible()
  await expect(phone.field('Enter the amount')).toHaveValue('100')

  const answer = hold(phone, services, paymentsApi.addToWallet)
  await phone.button('Continue').click()
  await answer.asked
  await phone.field('Enter the amount').click({ force: true })
  await phone.keyboard.type('0')
  await expect(phone.field('Enter the amount')).toHaveValue('100')
  await answer()
  await expect(page.getByText('SAR 100.00')).toBeVisible()
  await confirmAtBank(phone)
  await expect(phone.getByText('Amount added to your wallet')).toBeVisible()
  await expect(phone.getByText('220.5')).toBeVisible()
  expect(services.received(paymentsApi.addToWallet)).toHaveLength(2)
})

test('no way back leads to a bank’s page that has ended', async ({ phone }) => {
  await expect(phone.button('Enter Pickup Location')).toBeVisible()
  // The bank's page opens the wallet, which is not below this top-up.
  await openRoute(phone, 'AddAmountScreen')
  await phone.field('Enter the amount').fill('100')
  await phone.getByRole('radio', { name: /1881$/ }).click()
  await phone.field('Enter CVV').fill('123')
  await phone.button('Continue').click()
  await bankPage(phone)
  await confirmAtBank(phone)
  await expect(phone.getByText('220.5')).toBeVisible()
  await phone.back()
  await expect(phone.button('Enter Pickup Location')).toBeVisible()
})

test('tops up by STC Pay, after a wrong code', async ({ phone, services }) => {
  await openTopUp(phone)
  await phone.button('STC PAY').click()
  await phone.field('Enter the amount').fill('0')
  await phone.button('Continue').click()
  await phone.field('Enter the amount').fill('500')
  await phone.field('Enter Your STC Mobile Number').fill('500000001')
  // The amount is corrected while the code is requested: that code must not be used.
  const answer = hold(phone, services, paymentsApi.addToWalletPaymentAuthorization)
  await phone.button('Continue').click()
  await answer.asked
  await phone.field('Enter the amount').fill('50')
  await answer()
  await phone.button('Continue').click()
  // Reads the first code, so that the next one is new.
  await phone.code()
  await phone.field('Enter OTP').fill('1')
  await phone.button('Continue').click()
  await expect(phone.getByText('Wrong code')).toBeVisible()
  await expect(phone.field('Enter the amount')).toHaveValue('50')
  await phone.button('Continue').click()
  await phone.field('Enter OTP').fill(await phone.code())
  await phone.button('Continue').dblclick()
  await expect(phone.getByText('Amount added to your wallet')).toBeVisible()
  await expect(phone.getByText('170.5')).toBeVisible()
  expect(services.received(paymentsApi.addToWalletPaymentConfirmation)).toMatchObject([{ amount: 50 }, { amount: 50 }])
})

test('filters the transactions, and ignores a late answer for an earlier filter', async ({ phone, services }) => {
  // A refund to card and wallet: two transactions of the same moment, which lack their ids.
  const refund = { type: 'ORDER-REFUND', userID: 'USR1001', amount: 33, transactionID: undefined } as const
  const date = services.books.now().toISOString()
  for (const gateway of ['CHECKOUT', 'WALLET'] as const) book(services.books, { ...refund, date, gateway })
  await openWallet(phone)
  await phone.button('All Transactions').click()
  const choose = async (from: string, to: string) => {
    await phone.button(from).click()
    await phone.getByRole('radio', { name: to, exact: true }).click()
  }
  const topUp = phone.getByText('77 SR')
  const refunds = phone.getByText('33 SR')
  await expect(refunds).toHaveCount(2)
  payIn(services.books, { type: 'WALLET-TOPUP-BY-USER', userID: 'USR1001', amount: 77, mode: '4242' })
  await choose('Filter By', 'All Transactions')
  const [green, red] = ['rgb(13, 157, 87)', 'rgb(254, 62, 62)']
  await expect(topUp).toHaveCSS('color', red)
  await expect(refunds).toHaveCount(2)
  const answer = hold(phone, services, paymentsApi.userTransactionsHistory)
  await choose('Filter By', 'card')
  await choose('card', 'wallet')
  await expect(topUp).toHaveCSS('color', green)
  await answer()
  await phone.pass({ minutes: 0.1 })
  await expect(topUp).toHaveCSS('color', green)
  await expect(phone.getByText('Gateway:\u00a0wallet').first()).toBeVisible()

  services.fail(paymentsApi.userTransactionsHistory, 'broken', 1)
  await choose('wallet', 'STC PAY')
  await phone.button('Try again').click()
  await expect(phone.getByText('Gateway:\u00a0STC PAY').first()).toBeVisible()
  await expect(topUp).toHaveCount(0)
})

test('shows the results of older payment pages and links', async ({ phone, services }) => {
  await openWallet(phone)
  const paymentLink = `${services.url}/api/v1/payments/paypalIntegration/addAmountToWallet`
  await openRoute(phone, 'PaymentRedirectScreen', { paymentLink })
  await expect(phone.getByText('Amount added to wallet successfully')).toBeVisible()

  await openRoute(phone, 'AddAmntApplePayRedirectScreen', {})
  await expect(phone.getByRole('heading', { name: 'Apple Pay' })).toBeVisible()
  await phone.evaluate(() => window.postMessage({ link: 'tovrak://addAmnt/error/Refused' }, '*'))
  await expect(phone.getByText('Refused')).toBeVisible()
  await expect(phone.getByText('Available balance')).toBeVisible()
})

test.describe('with an iPhone', () => {
  test.use({ os: 'ios' })

  test('tops up by Apple Pay', async ({ phone, services }) => {
    await openTopUp(phone)
    await phone.button('Apple Pay').click()
    await expect(phone.getByText('Please enter amount')).toBeVisible()
    await phone.field('Enter the amount').fill('80')
    await phone.button('Apple Pay').click()
    await expect(phone.getByText('SAR 80')).toBeVisible()
    await phone.button('Pay with Passcode').click()
    await expect(phone.getByText('200.5')).toBeVisible()
    expect(balanceOf(services.books, 'USR1001')).toBe(200.5)
  })
})

test.describe('a partner', () => {
  test.use({ signedInAs: '0500000002' })

  test('sees the commission for a month', async ({ phone, services }) => {
    const [earned] = earningsOf(services.books, 'USR1002')
    const { month, amount, listOfOrders } = earned as NonNullable<typeof earned>
    await openWallet(phone)
    await phone.button('Tovrak partner Earning').click()
    await phone.button(`${month.monthName} ${month.year}`).click()
    await expect(phone.getByText(`${amount} SR`).first()).toBeVisible()
    await expect(phone.getByText('Received')).toHaveCount(listOfOrders.length)
  })
})

test.describe('a guest', () => {
  test.use({ signedInAs: undefined })

  test('is asked to sign in before a top-up', async ({ phone, services }) => {
    await phone.button('Skip').click()
    await phone.button('Don’t allow').click()
    await openTopUp(phone)
    await phone.button('STC PAY').click()
    await expect(phone.field('Mobile Number')).toBeVisible()
    expect(services.received(paymentsApi.balanceInWallet)).toEqual([])
  })
})
