import { sessionApi } from '#/core/api'
import { config } from '#/core/config'
import { load } from '#/core/load'
import { onSessionEnd, signedInUser } from '#/core/session'
import { push } from '#/platform/push'
import { storage } from '#/platform/storage'

/** The token of this session. The phone keeps its token when a customer leaves, and his pushes would follow it. */
let ownToken: Promise<string | null> | undefined
onSessionEnd(() => {
  ownToken = undefined
})

/**
 * Tells the tracker service where pushes reach this customer: once in a session, and again at the next home start
 * while it has not taken the token. A refused permission does not matter: the token is registered all the same.
 */
export async function registerPushToken({ asks }: { asks: boolean }) {
  if (asks && !(await push.isPermitted())) await push.askPermission()
  if ((await storage.get('firebaseToken')) && (await storage.get('isTokenRefreshed'))) return
  const userID = signedInUser()
  if (!userID) return
  ownToken ??= push.newToken()
  const asked = ownToken
  const registrationToken = await asked
  const hasLeft = ownToken !== asked
  if (hasLeft) return
  if (!registrationToken) {
    ownToken = undefined
    return
  }
  const token = { userID, registrationToken, role: config.ROLE }
  await load(sessionApi.storeRegistrationToken(token), () => {
    void storage.set('firebaseToken', registrationToken)
    void storage.set('isTokenRefreshed', 'true')
  })
}
