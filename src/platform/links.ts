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

let nextLink: ReturnType<typeof takeNextLink> | undefined

/** The link that started the app. */
export async function initialLink(): Promise<string | null> {
  nextLink ??= takeNextLink()
  const next = await nextLink
  return next === undefined ? Linking.getInitialURL() : next
}

export function onLink(handler: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => handler(url))
  return () => subscription.remove()
}
