import { onText } from '#/platform/browser/phoneLine'
import { phone } from '#/platform/phone'

export const textMessages = {
  read: (handler: (text: string) => void): (() => void) => (phone.os === 'android' ? onText(handler) : () => {}),
}
