import { showOtherApp } from '#/platform/browser/OtherApp'
import { showSettings } from '#/platform/browser/PhoneSettings'
import { visitOtherApp } from '#/platform/browser/visits'
import { isContact, isWebPage } from '#/platform/linkKinds'
import { phone } from '#/platform/phone'

/** Web pages open beside the phone; calls and mails in the phone's own apps. Nothing else is opened. */
export async function openLink(link: string): Promise<boolean> {
  if (isWebPage(link)) window.open(link, '_blank', 'noopener')
  else if (isContact(link)) await visitOtherApp(showOtherApp(link))
  else return false
  return true
}

export const openSettings = (_page: 'app' | 'location'): Promise<void> => visitOtherApp(showSettings())

const firstLink = takeLink()

export const initialLink = async (): Promise<string | null> => firstLink

/** A page of the service's web site was opened: the phone hands it to the app, which then stands at its own address. */
function takeLink() {
  if (/^\/(app\/?)?$/.test(location.pathname)) return null
  const link = location.href
  history.replaceState(history.state, '', `/app/?phone=${phone.os}`)
  return link
}

/** The page around the phone hands links over as a message. */
export function onLink(handler: (link: string) => void): () => void {
  const listener = ({ data, origin }: MessageEvent) => {
    if (origin === location.origin && typeof data?.link === 'string') handler(data.link)
  }
  window.addEventListener('message', listener)
  return () => window.removeEventListener('message', listener)
}
