import { isCovered } from '#/platform/browser/overlay'
import { isRightToLeft } from '#/platform/direction'
import { phone } from '#/platform/phone'

/** The back swipe of the simulated iPhone. It starts at the left edge, or at the right one in Arabic and Urdu. */

const [edge, farEnough] = [24, 60]

let goBack = () => {}

export function onEdgeSwipe(handler: () => void): () => void {
  goBack = handler
  return () => {
    goBack = () => {}
  }
}

/** Goes back, unless a dialog or a sheet covers the screen. */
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
  // While a finger scrolls, browsers send no `pointerup`.
  addEventListener('touchend', ({ changedTouches: [touch] }) => touch && end(touch.clientX, touch.clientY))
}
