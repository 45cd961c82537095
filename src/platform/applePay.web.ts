import { payWithSheet } from '#/platform/browser/ApplePaySheet'
import { phone } from '#/platform/phone'

export const applePay = {
  isAvailable: async (): Promise<boolean> => phone.os === 'ios',
  pay: payWithSheet,
}
