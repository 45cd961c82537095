import type { AppStateName } from '#/platform/types'

/** Which app of the phone is in front, as the browser plays it. */

const listeners = new Set<(state: AppStateName) => void>()

export function onVisit(listener: (state: AppStateName) => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

export function tell(state: AppStateName) {
  for (const listener of listeners) listener(state)
}

/** While another app is in front, ours rests. */
export async function visitOtherApp(visit: Promise<void>) {
  tell('background')
  await visit
  tell('active')
}
