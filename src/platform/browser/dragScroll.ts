/**
 * Lets the mouse drag lists as a finger does, with momentum after its release. Browsers scroll by the wheel only, with
 * which many mice cannot scroll sideways.
 */

type Axis = 'x' | 'y'

type Drag = { from: Element; x: number; y: number; axis?: Axis; list?: HTMLElement; speed: number; at: number }

let drag: Drag | undefined
let isClickSwallowed = false

function listAround(element: Element, axis: Axis): HTMLElement | undefined {
  for (let one = element.closest<HTMLElement>('*'); one; one = one.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(one)
    const isLonger = axis === 'x' ? one.scrollWidth > one.clientWidth : one.scrollHeight > one.clientHeight
    if (isLonger && /auto|scroll/.test(axis === 'x' ? overflowX : overflowY)) return one
  }
  return undefined
}

const move = (list: Element, axis: Axis, by: number) =>
  list.scrollBy(axis === 'x' ? { left: by, behavior: 'instant' } : { top: by, behavior: 'instant' })

addEventListener('pointerdown', ({ pointerType, button, target, clientX: x, clientY: y, timeStamp: at }) => {
  isClickSwallowed = false
  drag = undefined
  if (pointerType !== 'mouse' || button !== 0 || !(target instanceof Element)) return
  if (!target.closest('input, textarea, .leaflet-container')) drag = { from: target, x, y, speed: 0, at }
})

addEventListener('pointermove', ({ clientX, clientY, timeStamp }) => {
  if (!drag) return
  const [byX, byY] = [drag.x - clientX, drag.y - clientY]
  if (!drag.axis) {
    const way = Math.hypot(byX, byY)
    if (way < 8) return
    const axis = Math.abs(byX) > Math.abs(byY) ? 'x' : 'y'
    const list = listAround(drag.from, axis)
    // Without a list to scroll, a click may move a little further and still counts as a click.
    if (!list && way < 20) return
    isClickSwallowed = true
    if (!list) {
      drag = undefined
      return
    }
    if (list.dataset.snap === undefined) {
      if (axis === 'x' && getComputedStyle(list).scrollSnapType !== 'none') list.dataset.pages = 'yes'
      list.dataset.snap = list.style.scrollSnapType
    }
    // Snapping would pull the list back at each step.
    list.style.scrollSnapType = 'none'
    Object.assign(drag, { axis, list })
  }
  const by = drag.axis === 'x' ? byX : byY
  if (drag.list && drag.axis) move(drag.list, drag.axis, by)
  Object.assign(drag, { x: clientX, y: clientY, speed: by / Math.max(timeStamp - drag.at, 1), at: timeStamp })
})

addEventListener('pointerup', ({ timeStamp }) => {
  const { list, axis, speed = 0, at = 0 } = drag ?? {}
  drag = undefined
  if (list && axis) runOn(list, axis, timeStamp - at < 50 ? speed : 0)
})

/** Scrolls on with falling speed, then to the next snap point. Lists of whole pages move by one page at most. */
function runOn(list: HTMLElement, axis: Axis, speed: number) {
  const half = list.clientWidth / 2
  if (list.dataset.pages) return settle(list, axis, Math.min(Math.max(speed * 250, -half), half))
  let last = performance.now()
  const step = () => {
    const now = performance.now()
    speed *= 0.996 ** (now - last)
    move(list, axis, speed * (now - last))
    last = now
    if (Math.abs(speed) > 0.05 && !drag) requestAnimationFrame(step)
    else settle(list, axis)
  }
  requestAnimationFrame(step)
}

/** Scrolls smoothly to the snap point, where the browser alone would jump. */
function settle(list: HTMLElement, axis: Axis, ahead = 0) {
  const side = axis === 'x' ? 'scrollLeft' : 'scrollTop'
  const from = list[side]
  list[side] += ahead
  list.style.scrollSnapType = list.dataset.snap ?? ''
  const way = list[side] - from
  if (way === 0) return
  list.style.scrollSnapType = 'none'
  const start = performance.now()
  const step = () => {
    const share = Math.min((performance.now() - start) / 200, 1)
    list[side] = from + way * (1 - (1 - share) ** 3)
    if (share < 1 && !drag) requestAnimationFrame(step)
    else list.style.scrollSnapType = list.dataset.snap ?? ''
  }
  step()
}

const swallow = (event: Event) => {
  event.preventDefault()
  event.stopPropagation()
}
addEventListener('click', (event) => isClickSwallowed && swallow(event), true)
// Prevents the browser from dragging pictures and selecting texts instead.
addEventListener('dragstart', swallow, true)
addEventListener('selectstart', (event) => drag && swallow(event), true)
