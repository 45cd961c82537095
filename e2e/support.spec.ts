import { accountApi } from '#/account/api'
import { openRoute } from './openRoute'
import { expect, test } from './phone'

test.use({ signedInAs: '0500000001' })

test('a customer reaches the support team by chat, call and mail', async ({ phone, services }) => {
  await expect(phone.button('Menu')).toBeVisible()
  await openRoute(phone, 'SupportScreen')
  await phone.button('Click to connect on WhatsApp').click()
  const chat = phone.getByRole('dialog', { name: 'WhatsApp' })
  await expect(chat).toContainText('966920000000')
  await chat.getByRole('button', { name: 'Close' }).click()
  await phone.getByRole('link', { name: 'Call Us' }).click()
  const call = phone.getByRole('dialog', { name: 'Phone' })
  await expect(call).toContainText('920000000')
  await call.getByRole('button', { name: 'End call' }).click()
  await phone.getByRole('link', { name: 'Send Us Email' }).click()
  await expect(phone.getByRole('dialog', { name: 'Mail' })).toContainText('support@tovrak.example.sa')
  await phone.getByRole('button', { name: 'Close' }).click()
  await phone.back()

  // If the support centres cannot be loaded, only the chat is offered.
  services.fail(accountApi.supportCenters, 'dropped')
  await openRoute(phone, 'SupportScreen')
  await expect(phone.button('Click to connect on WhatsApp')).toBeVisible()
  await expect(phone.getByRole('link')).toHaveCount(0)
})

test('the map shows the support centre, or says that it cannot be found', async ({ phone }) => {
  const address = { contactNumber: '920000000', contactMail: 'support@tovrak.example.sa' }
  await expect(phone.button('Menu')).toBeVisible()
  await openRoute(phone, 'SupportCenterMap', {
    address: { ...address, contactAddress: 'Olaya Street, Al Olaya, Riyadh' },
  })
  await phone.button('Olaya Street, Al Olaya, Riyadh').click()
  await expect(phone.getByText('support@tovrak.example.sa')).toBeVisible()
  await phone.button('Back').click()
  await openRoute(phone, 'SupportCenterMap', { address: { ...address, contactAddress: 'Nowhere at all' } })
  await expect(phone.getByText("We Couldn't find the location.")).toBeVisible()
})
