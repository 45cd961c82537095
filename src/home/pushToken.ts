import { sessionApi } from '#/core/api'
import { whileHere } from '#/core/client'
import { config } from '#/core/config'
import { load } from '#/core/load'
import { onSessionEnd, signedInUser } from '#/core/session'
import { untilOnline } from '#/platform/network'
import { push } from '#/platform/push'
import { storage } from '#/platform/storage'

const pauseMs = 5000

/** Ends the phone's push token, as soon as the push service can be reached. */
async function endToken() {
  await untilOnline()
  if (await push.endToken()) return
  await new Promise((resolve) => setTimeout(resolve, pauseMs))
  await endToken()
}

/** Resolves when the push token of the phone's last customer has ended. */
let formerToken: Promise<void> | undefined

/**
 * Ends the push token of the phone's last customer. After a sign-out without a connection the services still send that
 * customer's notifications to it, and the next user of the phone would read them.
 */
export function endFormerToken() {
  formerToken = Promise.resolve(formerToken).then(endToken)
  return formerToken
}
onSessionEnd(() => void endFormerToken())

/**
 * Registers the phone's push token for this customer: once in a session, and again when a home screen opens if the
 * service has not accepted it. The token is registered even if the customer refuses the permission.
 */
export async function registerPushToken({ asks }: { asks: boolean }) {
  if (asks && !(await push.isPermitted())) await push.askPermission()
  if ((await storage.get('firebaseToken')) && (await storage.get('isTokenRefreshed'))) return
  const userID = signedInUser()
  if (!userID) return
  await whileHere(formerToken ?? endFormerToken())
  const registrationToken = await whileHere(push.token())
  if (!registrationToken) return
  await load(sessionApi.storeRegistrationToken({ userID, registrationToken, role: config.ROLE }), () => {
    void storage.set('firebaseToken', registrationToken)
    void storage.set('isTokenRefreshed', 'true')
  })
}
