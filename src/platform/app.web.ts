import { swipeFromEdge } from '#/platform/browser/edgeSwipe'
import { takeBackKey } from '#/platform/browser/overlay'
import { showHomeScreen } from '#/platform/browser/PhoneHome'
import { phone } from '#/platform/phone'

export { appState, onAppState } from '#/platform/browser/visits'

export function restartApp({ link }: { link?: string | null } = {}): void {
  if (link) history.replaceState(history.state, '', link)
  location.reload()
}

/** Shows the home screen of the simulated phone, from which the app can be started again. */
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

/** The Escape key closes dialogs and sheets. It never goes back from a screen. */
const onEscape = ({ key }: KeyboardEvent) => {
  if (key !== 'Escape' || takeBackKey()) return
  if (document.querySelector('[aria-modal]:not([inert] *)')) passBackKey()
}
// In the capture phase, since text fields stop their key events.
addEventListener('keydown', onEscape, true)

/**
 * The browser's back button simulates the back key of Android and the back swipe of an iPhone. For this the app stays
 * on an extra history entry: each press leaves it, and `forward` returns to it. After a restart it is still there.
 */
if (history.state !== 'app') history.pushState('app', '')
addEventListener('popstate', (event) => {
  if (event.state === 'app') return
  history.forward()
  if (phone.os === 'ios') swipeFromEdge()
  else if (!takeBackKey() && !passBackKey()) exitApp()
})
// Chromium would also take a swipe to the right for its back button.
document.documentElement.style.overscrollBehaviorX = 'none'
