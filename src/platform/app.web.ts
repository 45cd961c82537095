import { swipeFromEdge } from '#/platform/browser/edgeSwipe'
import { takeBackKey } from '#/platform/browser/overlay'
import { showHomeScreen } from '#/platform/browser/PhoneHome'
import { onVisit, tell } from '#/platform/browser/visits'
import { phone } from '#/platform/phone'
import type { AppStateName } from '#/platform/types'

export const appState = (): AppStateName => (document.visibilityState === 'visible' ? 'active' : 'background')

export const onAppState = onVisit
document.addEventListener('visibilitychange', () => tell(appState()))

export function restartApp({ link }: { link?: string | null } = {}): void {
  if (link) history.replaceState(history.state, '', link)
  location.reload()
}

/** The app is gone; the phone shows its home screen, from which it starts again. */
export const exitApp = (): void => void showHomeScreen().then(() => restartApp())

export { onEdgeSwipe } from '#/platform/browser/edgeSwipe'

const backListeners: (() => boolean)[] = []

export function onBackKey(handler: () => boolean): () => void {
  backListeners.push(handler)
  return () => {
    const index = backListeners.lastIndexOf(handler)
    if (index >= 0) backListeners.splice(index, 1)
  }
}

const passBackKey = () => backListeners.toReversed().some((handler) => handler())

/** A keyboard's Escape closes what lies over the app, on both phones, and nothing else. */
const onEscape = ({ key }: KeyboardEvent) => {
  if (key !== 'Escape' || takeBackKey()) return
  if (document.querySelector('[aria-modal]:not([inert] *)')) passBackKey()
}
// Fields keep their keys to themselves unless one asks before them.
addEventListener('keydown', onEscape, true)

/**
 * The browser's back button plays the phone's own way back: the Android key, the swipe of an iPhone. One entry of the
 * history is kept ahead of the app: each press leaves it, and comes back at once. A restart of the app finds it there
 * already.
 */
if (history.state !== 'app') history.pushState('app', '')
addEventListener('popstate', (event) => {
  if (event.state === 'app') return
  history.forward()
  if (phone.os === 'ios') swipeFromEdge()
  else if (!takeBackKey() && !passBackKey()) exitApp()
})
