import { listeners } from '#/core/listeners'
import { phone } from '#/platform/phone'
import type { AppStateName } from '#/platform/types'

/** Tells the app when the simulated phone shows something else, and when the app is back in front. */

const seen = (): AppStateName => (document.visibilityState === 'visible' ? 'active' : 'background')

let state = seen()
export const appState = () => state

const changes = listeners<[state: AppStateName]>()
export const onAppState = changes.add

function tell(next: AppStateName) {
  state = next
  changes.tell(next)
}
document.addEventListener('visibilitychange', () => tell(seen()))

/** Puts the app in the background until `visit` resolves. */
export async function visitOtherApp<Result>(visit: Promise<Result>, meanwhile: AppStateName = 'background') {
  tell(meanwhile)
  const result = await visit
  tell('active')
  return result
}

/** Shows a question or a sheet of the system itself. Android counts it as another app. */
export const askBySystem = <Answer>(answer: Promise<Answer>) =>
  visitOtherApp(answer, phone.os === 'ios' ? 'inactive' : 'background')
