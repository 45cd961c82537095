import { sessionApi } from '#/core/api'
import { config } from '#/core/config'
import { signedInUser } from '#/core/session'
import { push } from '#/platform/push'
import { storage } from '#/platform/storage'

/**
 * Tells the tracker service where pushes reach this customer: once in a session, and again at the next home start
 * while it has not taken the token. A refused permission does not matter: the token is registered all the same.
 */
export async function registerPushToken({ asks }: { asks: boolean }) {
  try {
    if (asks && !(await push.isPermitted())) await push.askPermission()
    if ((await storage.get('firebaseToken')) && (await storage.get('isTokenRefreshed'))) return
    const [registrationToken, userID] = [await push.token(), signedInUser()]
    if (!userID || !registrationToken) return
    const reply = await sessionApi.storeRegistrationToken({ userID, registrationToken, role: config.ROLE })
    if (!reply.success) return
    await storage.set('firebaseToken', registrationToken)
    await storage.set('isTokenRefreshed', 'true')
  } catch (error) {
    console.info('push token not registered:', error instanceof Error ? error.message : error)
  }
}
