import { PermissionsAndroid } from 'react-native'
import { appState, onAppState } from '#/platform/app'
import { phone } from '#/platform/phone'

type Permission = Parameters<typeof PermissionsAndroid.check>[0]

let last: Promise<unknown> = Promise.resolve()

/**
 * Lets the phone ask its questions for permissions one after the other, while the app is in front. Android loses a
 * question that comes while another one is open, and so does an iPhone with the question about tracking.
 */
export function inTurn<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const answer = last.then(untilInFront).then(ask)
  last = answer.catch(() => {})
  return answer
}

const untilInFront = () =>
  new Promise<void>((resolve) => {
    if (appState() === 'active') return resolve()
    const stop = onAppState((next) => {
      if (next !== 'active') return
      stop()
      resolve()
    })
  })

/** The questions that wait for an answer. Who asks the same meanwhile gets the same answer. */
const open: Record<string, Promise<boolean>> = {}

/** Whether Android gives the app at least one of these permissions. Always true on an iPhone, where the libraries ask. */
export async function isAllowed(...permissions: Permission[]): Promise<boolean> {
  if (phone.os === 'ios') return true
  const given = await Promise.all(permissions.map((permission) => PermissionsAndroid.check(permission)))
  return given.includes(true)
}

/** Whether the app has one of these permissions after an Android customer was asked for them, if it had none. */
export async function askAndroid(...permissions: Permission[]): Promise<boolean> {
  if (await isAllowed(...permissions)) return true
  const question = permissions.join()
  open[question] ??= inTurn(() => PermissionsAndroid.requestMultiple(permissions))
    .then((answers) => Object.values(answers).includes('granted'))
    .catch(() => false)
    .finally(() => delete open[question])
  return open[question]
}
