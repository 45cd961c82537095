import { cards } from '../services/payments/wallets'
import { openRoute } from './openRoute'
import { expect, test } from './phone'

test.use({ signedInAs: '0500000001' })

test('saves a new card, which only its own page can report', async ({ phone, services }) => {
  await phone.getByRole('tab', { name: 'Wallet' }).click()
  await openRoute(phone, 'AddCardRedirectScreen', {
    paymentLink: `${services.url}/getCardTemplateV2?userID=USR1001&email=faisal%40example.sa`,
    fromScreen: 'PaymentScreen',
  })
  const page = phone.frameLocator('iframe')
  await page.getByLabel('Card number').fill('5555 5555 5555 4445')
  await page.getByLabel('Name on the card').fill('Faisal Al Harbi')
  await page.getByLabel('Valid until').fill('٠٩٢٩')
  await page.getByLabel('CVV').fill('123')
  await page.getByRole('button', { name: 'Add card' }).click()
  await expect(page.getByLabel('Card number')).toHaveAttribute('aria-invalid', 'true')

  await phone.evaluate(() => window.postMessage('{"success":true}', '*'))
  await phone.pass({ minutes: 0.1 })
  await phone.getByRole('tab', { name: 'Wallet' }).click()
  await expect(phone.getByText('Are you sure, you want to go back ?')).toBeVisible()
  await phone.button('No').click()

  await page.getByLabel('Card number').fill('5555 5555 5555 4444')
  await page.getByRole('button', { name: 'Add card' }).click()
  await expect(page.getByText('Your card has been added')).toBeVisible()
  await phone.pass({ minutes: 0.1 })
  await expect(phone.locator('iframe')).toHaveCount(0)
  expect(cards(services.books).get('USR1001')).toContainEqual({
    cardNumber: '4444',
    first: '555555',
    cardType: 'MASTERCARD',
  })
})

test('believes no page to which the bank’s frame was led', async ({ phone, services }) => {
  await phone.getByRole('tab', { name: 'Wallet' }).click()
  const paymentLink = `${services.url}/getCardTemplateV2?userID=USR1001`
  await openRoute(phone, 'CardPaymentsRedirectScreen', { paymentLink })
  await expect(phone.frameLocator('iframe').getByLabel('Card number')).toBeVisible()

  const body = `<p>Elsewhere<script>parent.postMessage('{"success":"Paid","orderID":"ORD1"}', '*')</script>`
  await phone.route('http://localhost:8099/', (route) => route.fulfill({ contentType: 'text/html', body }))
  await phone.locator('iframe').evaluate((frame: HTMLIFrameElement) => (frame.src = 'http://localhost:8099/'))
  await expect(phone.frameLocator('iframe').getByText('Elsewhere')).toBeVisible()
  await phone.pass({ minutes: 0.1 })
  await phone.getByRole('tab', { name: 'Wallet' }).click()
  await expect(phone.getByText('Are you sure, you want to go back ?')).toBeVisible()
})
