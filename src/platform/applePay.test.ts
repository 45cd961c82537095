import { readFileSync } from 'node:fs'
import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the module for the browser.
import { applePay } from '#/platform/applePay.ts'
import { phone } from '#/platform/phone'

vi.mock('#/core/config', () => ({ config: { APPLE_PAY_ID: 'merchant.1', ORDERS_APPLE_PAY_ID: 'merchant.2' } }))
const canPay = vi.hoisted(() => vi.fn(async (_methodData: string) => true))
vi.mock('@rnw-community/react-native-payments', () => ({
  PaymentMethodNameEnum: {},
  PaymentRequest: class {
    serializedMethodData = '{}'
    canMakePayment = () => canPay(this.serializedMethodData)
    show = async () => ({ details: { applePayToken: { paymentData: 'token' } } })
    // As on an iPhone whose customer has left the sheet: there is nothing left to close, and no answer comes.
    abort = () => new Promise(() => {})
  },
}))

it('names all networks of Apple Pay, each as the native side knows it', async () => {
  phone.os = 'ios'
  expect(await applePay.isAvailable()).toBe(true)
  const native = readFileSync('node_modules/@rnw-community/react-native-payments/ios/Payments.mm', 'utf8')
  const { supportedNetworks } = JSON.parse(canPay.mock.calls[0]?.[0] ?? '')
  expect(supportedNetworks).toHaveLength(14)
  expect(supportedNetworks.filter((name: string) => !native.includes(`@"${name}":`))).toEqual([])
})

it('does not wait for Apple’s sheet to close without a result', async () => {
  const payment = await applePay.pay({ merchantId: 'merchant.1', label: 'Tovrak', amount: '100' })
  expect(payment?.token).toBe('token')
  await payment?.complete(undefined)
})
