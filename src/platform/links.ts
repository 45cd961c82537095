import { Linking } from 'react-native'
import { isContact, isWebPage, withPlus } from '#/platform/linkKinds'
import { takeNextLink } from '#/platform/nextLink'
import { phone } from '#/platform/phone'

/** Opens a web page, call, mail or message in the phone's app for it. False if the phone has none. */
export const openLink = async (link: string): Promise<boolean> =>
  (isWebPage(link) || isContact(link)) && hasOpened(Linking.openURL(withPlus(link)))

const hasOpened = (opening: Promise<unknown>) =>
  opening.then(
    () => true,
    () => false,
  )

/** Opens the phone's settings, at the app's permissions or at the location services. */
export async function openSettings(page: 'app' | 'location'): Promise<void> {
  if (page === 'app' || !(await openLocationSettings())) await Linking.openSettings()
}

const openLocationSettings = (): Promise<boolean> =>
  hasOpened(
    phone.os === 'ios'
      ? Linking.openURL('App-Prefs:Privacy&path=LOCATION')
      : Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS'),
  )

let restart: Promise<{ next: string | null | undefined; former: string | null }> | undefined

/**
 * The link that started the app. After a restart by the app itself, the phone still returns the former one, until Android
 * builds the app's view anew, for another link or for none.
 */
export async function initialLink(): Promise<string | null> {
  const link = await Linking.getInitialURL()
  restart ??= takeNextLink().then((next) => ({ next, former: link }))
  const { next, former } = await restart
  return next === undefined || link !== former ? link : next
}

export function onLink(handler: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => handler(url))
  return () => subscription.remove()
}
