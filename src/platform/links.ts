import { Linking } from 'react-native'
import { phone } from '#/platform/phone'

/** Hands a web page, a number or an address to the phone's own app; shows nothing where none takes it. */
export const openLink = (link: string): Promise<void> =>
  Linking.openURL(link).catch(() => console.info('no app opens', link.split(':', 1)[0]))

/** The page of the phone's settings where the app's permissions stand, or where the position is switched on. */
export const openSettings = (page: 'app' | 'location'): Promise<void> =>
  page === 'location' && phone.os === 'ios' ? openLink('App-Prefs:Privacy&path=LOCATION') : Linking.openSettings()

/** The link that started the app. */
export const initialLink = (): Promise<string | null> => Linking.getInitialURL()

export function onLink(handler: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => handler(url))
  return () => subscription.remove()
}
