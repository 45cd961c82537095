import {
  SupportedNetworkEnum as Network,
  PaymentComplete,
  PaymentMethodNameEnum,
  PaymentRequest,
} from '@rnw-community/react-native-payments'
import { phone } from '#/platform/phone'
import type { ApplePayment, ApplePayRequest } from '#/platform/types'

const supportedNetworks = [
  Network.Visa,
  Network.Amex,
  Network.Mada,
  Network.Mastercard,
  Network.PrivateLabel,
  Network.ChinaUnionPay,
  Network.Interac,
  Network.Jcb,
  Network.CartesBancaires,
  Network.Maestro,
  Network.Discover,
]

/** The library leaves it out in a browser, where this file never runs. */
const Request = PaymentRequest as NonNullable<typeof PaymentRequest>

const requestOf = ({ merchantId, label, amount }: ApplePayRequest) =>
  new Request(
    [
      {
        supportedMethods: PaymentMethodNameEnum.ApplePay,
        data: { merchantIdentifier: merchantId, supportedNetworks, countryCode: 'SA', currencyCode: 'SAR' },
      },
    ],
    { total: { label, amount: { currency: 'SAR', value: amount } } },
  )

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
