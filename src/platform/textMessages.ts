import { removeListener, startOtpListener } from 'react-native-otp-verify'
import { phone } from '#/platform/phone'

export const textMessages = {
  /** Reads the messages that the service marks for this app (Android). The returned function stops it. */
  read(handler: (text: string) => void): () => void {
    if (phone.os !== 'android') return () => {}
    startOtpListener((text) => text && handler(text)).catch(() => console.info('text messages cannot be read'))
    return removeListener
  },
}
