import { showOtherApp } from '#/platform/browser/OtherApp'
import { showSettings } from '#/platform/browser/PhoneSettings'
import { visitOtherApp } from '#/platform/browser/visits'
import { isContact, isWebPage, withPlus } from '#/platform/linkKinds'
import { phone } from '#/platform/phone'

/** Opens web pages in a new browser tab, calls and mails in the simulated phone. False for other links. */
export async function openLink(link: string): Promise<boolean> {
  if (isWebPage(link)) window.open(link, '_blank', 'noopener')
  else if (isContact(link)) await visitOtherApp(showOtherApp(withPlus(link)))
  else return false
  return true
}

export const openSettings = (_page: 'app' | 'location'): Promise<void> => visitOtherApp(showSettings())

const firstLink = takeLink()

export const initialLink = async (): Promise<string | null> => firstLink

/** If the page was opened at a link of the service's web site, returns this link and restores the app's own address. */
function takeLink() {
  if (/^\/(app\/?)?$/.test(location.pathname)) return null
  const link = location.href
  history.replaceState(history.state, '', `/app/?phone=${phone.os}`)
  return link
}

/** The page around the simulated phone sends links as messages. */
export function onLink(handler: (link: string) => void): () => void {
  const listener = ({ data, origin }: MessageEvent) => {
    if (origin === location.origin && typeof data?.link === 'string') handler(data.link)
  }
  window.addEventListener('message', listener)
  return () => window.removeEventListener('message', listener)
}
