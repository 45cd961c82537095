import { sessionApi } from '#/core/api'
import { whileHere } from '#/core/client'
import { config } from '#/core/config'
import { load } from '#/core/load'
import { onSessionEnd, signedInUser } from '#/core/session'
import { push } from '#/platform/push'
import { storage } from '#/platform/storage'

// The next user of the phone must not read this customer's notifications.
onSessionEnd(() => void push.endToken())

/**
 * Registers the phone's push token for this customer: once in a session, and again when a home screen opens if the
 * service has not accepted it. The token is registered even if the customer refuses the permission.
 */
export async function registerPushToken({ asks }: { asks: boolean }) {
  if (asks && !(await push.isPermitted())) await push.askPermission()
  if ((await storage.get('firebaseToken')) && (await storage.get('isTokenRefreshed'))) return
  const userID = signedInUser()
  if (!userID) return
  // After a sign-out without a connection, the last customer's notifications would still come to the old token.
  await whileHere(push.endToken())
  const registrationToken = await whileHere(push.token())
  if (!registrationToken) return
  await load(sessionApi.storeRegistrationToken({ userID, registrationToken, role: config.ROLE }), () => {
    void storage.set('firebaseToken', registrationToken)
    void storage.set('isTokenRefreshed', 'true')
  })
}
