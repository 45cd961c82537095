import { PaymentComplete, PaymentMethodNameEnum, PaymentRequest } from '@rnw-community/react-native-payments'
import { phone } from '#/platform/phone'
import type { ApplePayment, ApplePayRequest } from '#/platform/types'

/** All that the services take, by an iPhone's own names. */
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
  // The library's own names leave three of them out, which its native side knows.
  // biome-ignore lint/complexity/useLiteralKeys: in brackets, the type check still watches over what is private.
  const complete = { ...JSON.parse(request['serializedMethodData']), supportedNetworks }
  Object.assign(request, { serializedMethodData: JSON.stringify(complete) })
  return request
}

export const applePay = {
  /** Whether this phone can pay so at all. */
  isAvailable: async (): Promise<boolean> =>
    phone.os === 'ios' && requestOf({ merchantId: '', label: 'Tovrak', amount: '1' }).canMakePayment(),

  /** Asks the payer; nothing where he turns back. */
  async pay(request: ApplePayRequest): Promise<ApplePayment | undefined> {
    const response = await requestOf(request)
      .show()
      .catch(() => undefined)
    return (
      response && {
        token: response.details.applePayToken.paymentData,
        complete: (result) => response.complete(result === 'success' ? PaymentComplete.SUCCESS : PaymentComplete.FAIL),
      }
    )
  },
}
