import { Linking } from 'react-native'
import { phone } from '#/platform/phone'

/** Hands a web page, a number or an address to the phone's own app; false where none takes it. */
export const openLink = (link: string): Promise<boolean> =>
  Linking.openURL(link).then(
    () => true,
    () => false,
  )

/** The page of the phone's settings where the app's permissions stand, or where the position is switched on. */
export async function openSettings(page: 'app' | 'location'): Promise<void> {
  if (page === 'app' || !(await openLocationSettings())) await Linking.openSettings()
}

const openLocationSettings = (): Promise<boolean> =>
  phone.os === 'ios'
    ? openLink('App-Prefs:Privacy&path=LOCATION')
    : Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS').then(
        () => true,
        () => false,
      )

/** The link that started the app. */
export const initialLink = (): Promise<string | null> => Linking.getInitialURL()

export function onLink(handler: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => handler(url))
  return () => subscription.remove()
}
