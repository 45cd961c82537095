import { Linking } from 'react-native'
import { isContact, isWebPage } from '#/platform/linkKinds'
import { phone } from '#/platform/phone'
import { storage } from '#/platform/storage'

/** Hands a web page, a number or an address to the phone's own app; false where none takes it. */
export const openLink = async (link: string): Promise<boolean> =>
  (isWebPage(link) || isContact(link)) && hasOpened(Linking.openURL(link))

const hasOpened = (opening: Promise<unknown>) =>
  opening.then(
    () => true,
    () => false,
  )

/** The page of the phone's settings where the app's permissions stand, or where the position is switched on. */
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
 * The link that started the app. Where the app has started itself anew, the phone goes on naming the one before: then
 * only the app knows.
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
