import { phone } from '#/platform/phone'
import { onText } from '#/platform/phoneLine'

export const textMessages = {
  read: (handler: (text: string) => void): (() => void) => (phone.os === 'android' ? onText(handler) : () => {}),
}
