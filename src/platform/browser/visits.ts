import { listeners } from '#/core/listeners'
import type { AppStateName } from '#/platform/types'

/** Tells the app when the simulated phone shows another app, and when it is back in front. */

export const { add: onVisit, tell } = listeners<[state: AppStateName]>()

/** Puts the app in the background until `visit` resolves. */
export async function visitOtherApp(visit: Promise<void>) {
  tell('background')
  await visit
  tell('active')
}
