import { PaymentComplete, PaymentMethodNameEnum, PaymentRequest } from '@rnw-community/react-native-payments'
import { config } from '#/core/config'
import { phone } from '#/platform/phone'
import type { ApplePayment, ApplePayRequest } from '#/platform/types'

/** The card networks that the services accept, by Apple's names. */
const supportedNetworks = [
  'Visa',
  'Amex',
  'Mada',
  'MasterCard',
  'PrivateLabel',
  'ChinaUnionPay',
  'Interac',
  'JCB',
  'Suica',
  'CartesBancaires',
  'IDCredit',
  'QuicPay',
  'Maestro',
  'Discover',
].map((name) => `PKPaymentNetwork${name}`)

function requestOf({ merchantId, label, amount }: ApplePayRequest) {
  const data = { merchantIdentifier: merchantId, supportedNetworks: [], countryCode: 'SA', currencyCode: 'SAR' }
  const request = new PaymentRequest([{ supportedMethods: PaymentMethodNameEnum.ApplePay, data }], {
    total: { label, amount: { currency: 'SAR', value: amount } },
  })
  // The library's type lacks three of the networks, although its native side knows them.
  // biome-ignore lint/complexity/useLiteralKeys: with brackets, the type check allows access to this private field.
  const complete = { ...JSON.parse(request['serializedMethodData']), supportedNetworks }
  Object.assign(request, { serializedMethodData: JSON.stringify(complete) })
  return request
}

export const applePay = {
  /** Whether this phone supports Apple Pay. */
  async isAvailable(): Promise<boolean> {
    if (phone.os !== 'ios') return false
    if (config.APPLE_PAY_ID && config.ORDERS_APPLE_PAY_ID)
      return requestOf({ merchantId: '', label: 'Tovrak', amount: '1' }).canMakePayment()
    console.info('Apple Pay is off: no merchant ids')
    return false
  },

  /** Opens the payment sheet. Undefined if the customer cancels. */
  async pay(bill: ApplePayRequest): Promise<ApplePayment | undefined> {
    const request = requestOf(bill)
    const response = await request.show().catch(() => undefined)
    return (
      response && {
        token: response.details.applePayToken.paymentData,
        async complete(result) {
          if (result) await response.complete(result === 'success' ? PaymentComplete.SUCCESS : PaymentComplete.FAIL)
          // Nobody waits for this: if the customer has left the sheet by himself, the library never answers.
          else void request.abort()
        },
      }
    )
  },
}
