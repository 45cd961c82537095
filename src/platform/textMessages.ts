import { startOtpListener } from 'react-native-otp-verify'
import { phone } from '#/platform/phone'

export const textMessages = {
  /** Reads text messages that are marked for this app, on Android only. The returned function stops it. */
  read(handler: (text: string) => void): () => void {
    if (phone.os !== 'android') return () => {}
    const listening = startOtpListener((text) => text && handler(text))
    listening.catch(() => console.info('text messages cannot be read'))
    return () => void listening.then((listener) => listener.remove()).catch(() => {})
  },
}
