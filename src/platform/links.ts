import { Linking } from 'react-native'
import { isContact, isWebPage } from '#/platform/linkKinds'
import { phone } from '#/platform/phone'
import { storage } from '#/platform/storage'

/** Opens a web page, call, mail or message in the phone's app for it. False if the phone has none. */
export const openLink = async (link: string): Promise<boolean> =>
  (isWebPage(link) || isContact(link)) && hasOpened(Linking.openURL(link))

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

let nextLink: Promise<string | null> | undefined

/**
 * The link that started the app. After a restart by the app itself, the phone still returns the old link. `restartApp`
 * therefore stores the right one, or an empty text for none.
 */
export async function initialLink(): Promise<string | null> {
  nextLink ??= takeNextLink()
  const next = await nextLink
  return next === null ? Linking.getInitialURL() : next || null
}

async function takeNextLink() {
  const next = await storage.get('nextLink')
  if (next !== null) await storage.remove(['nextLink'])
  return next
}

export function onLink(handler: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => handler(url))
  return () => subscription.remove()
}
