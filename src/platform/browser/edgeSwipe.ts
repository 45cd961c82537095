import { isCovered } from '#/platform/browser/overlay'
import { isRightToLeft } from '#/platform/direction'
import { phone } from '#/platform/phone'

/** The way back of the iPhone that the browser plays: a swipe from the edge at which its texts begin. */

const [edge, farEnough] = [24, 60]

let goBack = () => {}

export function onEdgeSwipe(handler: () => void): () => void {
  goBack = handler
  return () => {
    goBack = () => {}
  }
}

/** What lies over the app keeps the swipe from the screens beneath. */
export function swipeFromEdge() {
  if (!isCovered() && !document.querySelector('[aria-modal]:not([inert] *)')) goBack()
}

let start: { x: number; y: number } | undefined

const inward = (x: number) => (isRightToLeft() ? innerWidth - x : x)

const end = (x: number, y: number) => {
  if (start && inward(x) - start.x > farEnough && Math.abs(y - start.y) < farEnough) swipeFromEdge()
  start = undefined
}

if (phone.os === 'ios') {
  addEventListener('pointerdown', ({ clientX, clientY }) => {
    start = inward(clientX) < edge ? { x: inward(clientX), y: clientY } : undefined
  })
  addEventListener('pointerup', ({ pointerType, clientX, clientY }) => pointerType === 'mouse' && end(clientX, clientY))
  // The browser takes a finger for its own scrolling, and tells only here where it has left.
  addEventListener('touchend', ({ changedTouches: [touch] }) => touch && end(touch.clientX, touch.clientY))
}
