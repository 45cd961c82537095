import { listeners } from '#/core/listeners'
import type { AppStateName } from '#/platform/types'

/** Which app of the phone is in front, as the browser plays it. */

export const { add: onVisit, tell } = listeners<[state: AppStateName]>()

/** While another app is in front, ours rests. */
export async function visitOtherApp(visit: Promise<void>) {
  tell('background')
  await visit
  tell('active')
}
