import { sessionApi } from '#/core/api'
import { dropAnswers, ifAnswered, whileHere } from '#/core/client'
import { config } from '#/core/config'
import { listeners } from '#/core/listeners'
import { enter } from '#/core/navigation'
import type { UserRecord } from '#/core/records'
import { dispatch, logoutAction, profileAction } from '#/core/store'
import { t } from '#/core/translations'
import { identifyUser } from '#/platform/analytics'
import { dialog } from '#/platform/dialog'
import { storage } from '#/platform/storage'

/** What every sign-out removes from the phone; the language and the first-start mark stay. */
const sessionKeys = ['mobileNumber', 'userID', 'firebaseToken', 'userToken', 'isTokenRefreshed', 'unheardPayments']

const nobody = {
  name: null as string | null,
  pic: null as string | null,
  registeredAs: null as string | null,
  roleInCompany: null as string | null,
  serviceType: null as 'Tovrak' | 'TovrakExpress' | null,
}

/** Who is signed in, for what cannot reach the store: headers, the support chat. Empty for a guest. */
export const person = { ...nobody }

let userID: string | null = null

/** The id of whoever is signed in on this phone; null for a guest. Known before anything is drawn. */
export const signedInUser = () => userID

/** The same where a guest cannot come: that one does is a mistake of ours, and no service hears of it. */
export function customerID(): string {
  if (userID === null) throw new Error('Nobody is signed in.')
  return userID
}

/** Finds out at the start who is signed in. */
export async function restoreSession() {
  userID = await storage.get('userID')
}

/** From here on the customer is signed in, also when the app starts again. */
export function keepSignedIn(user: { userID: string; mobileNumber?: string; userToken?: string }) {
  userID = user.userID
  for (const [key, value] of Object.entries(user)) void storage.set(key, value)
}

const endings = listeners()

/** Whoever keeps something of the customer outside the store cleans it up here. */
export const onSessionEnd = endings.add

/** From here on nobody is signed in when the app starts again, and the customer counts as nobody. */
export function forgetSignIn() {
  identifyUser(null)
  return storage.remove(sessionKeys)
}

/** Forgets the customer: nothing of him reaches the next one. */
export async function clearSession() {
  dropAnswers()
  Object.assign(person, nobody)
  endings.tell()
  userID = null
  await forgetSignIn()
  dispatch(logoutAction())
}

/** The one way every session ends: all of it is cleared, and the app stands at the sign-in screen again. */
export async function endSession(openAuthAfterMs = 0) {
  await clearSession()
  if (openAuthAfterMs > 0) await new Promise((resolve) => setTimeout(resolve, openAuthAfterMs))
  enter('Auth')
}

/** Signs the customer out at once, whatever the service says to the push token that he gives up. */
export async function signOut(openAuthAfterMs = 0) {
  if (userID) void ifAnswered(sessionApi.deleteRegistrationToken({ userID, role: config.ROLE }))
  await endSession(openAuthAfterMs)
}

type UserCheck =
  | { outcome: 'accepted'; user: UserRecord }
  /** The registration is unfinished: nothing of the record is kept. */
  | { outcome: 'unregistered'; user: UserRecord }
  /** Another phone has signed in, or the service no longer knows the user. */
  | { outcome: 'ended' }
  | { outcome: 'refused'; error: string }

/**
 * Reads the user's record and decides whether this phone stays signed in: an account is signed in on one phone,
 * the one whose token the record names. A failure of the transport throws.
 */
export async function checkUser(userID: string, end: () => Promise<void> = endSession): Promise<UserCheck> {
  const reply = await sessionApi.userDetails({ userID })
  const user = reply.success?.[0]
  if (!user) {
    const error = reply.error ?? t('something_went_wrong_Please_try_again_later')
    if (error !== 'Invalid UserID') return { outcome: 'refused', error }
    await new Promise<void>((resolve) => dialog(t('Note'), error, [{ text: t('ok'), onPress: resolve }]))
    await end()
    return { outcome: 'ended' }
  }
  const stored = await whileHere(storage.get('userToken'))
  if (stored && stored !== user.token) {
    await end()
    return { outcome: 'ended' }
  }
  if (!stored) await storage.set('userToken', user.token)
  if (!user.registeredAs) return { outcome: 'unregistered', user }
  acceptUser(user)
  return { outcome: 'accepted', user }
}

/** Makes this the signed-in user for the whole app. */
export function acceptUser(user: UserRecord) {
  identifyUser(`${user.userID} ${config.ENVIRONMENT}`)
  Object.assign(person, {
    name: user.userName,
    pic: user.imagePaths?.profilePic ?? null,
    registeredAs: user.registeredAs,
    roleInCompany: user.roleInCompany ?? null,
  })
  dispatch(profileAction(user))
}

/** The signed-in tree of a kind of customer. */
export const treeOf = (registeredAs: string | undefined) =>
  registeredAs === 'individual' || registeredAs === 'partner' ? 'AppStack' : 'AppStackCompany'
