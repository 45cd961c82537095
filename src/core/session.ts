import { sessionApi } from '#/core/api'
import { dropAnswers, ifAnswered, whileHere } from '#/core/client'
import { config } from '#/core/config'
import { reasonOf } from '#/core/DropDownHolder'
import { listeners } from '#/core/listeners'
import { enter } from '#/core/navigation'
import type { UserRecord } from '#/core/records'
import { dispatch, logoutAction, profileAction } from '#/core/store'
import { t } from '#/core/translations'
import { identifyUser } from '#/platform/analytics'
import { dialog } from '#/platform/dialog'
import { storage } from '#/platform/storage'

/** What every sign-out removes from the phone; the language and the first-start mark stay. */
const sessionKeys = ['mobileNumber', 'userID', 'firebaseToken', 'userToken', 'isTokenRefreshed']

const nobody = {
  name: null as string | null,
  pic: null as string | null,
  registeredAs: null as string | null,
  roleInCompany: null as string | null,
  serviceType: null as 'Tovrak' | 'TovrakExpress' | null,
}

/** The signed-in customer, for code outside the components, like the support chat. Empty for a guest. */
export const person = { ...nobody }

let userID: string | null = null

/** The id of the signed-in customer, or null for a guest. It is known before the first screen is drawn. */
export const signedInUser = () => userID

/** The same for screens that a guest cannot open. Throws for a guest, so that no request goes out without an id. */
export function customerID(): string {
  if (userID === null) throw new Error('Nobody is signed in.')
  return userID
}

/** Reads at the start of the app who is signed in. */
export async function restoreSession() {
  userID = await storage.get('userID')
}

/** Signs the customer in, and keeps him signed in for the next start of the app. */
export function keepSignedIn(user: { userID: string; mobileNumber?: string; userToken?: string }) {
  userID = user.userID
  for (const [key, value] of Object.entries(user)) void storage.set(key, value)
}

const endings = listeners()

/** Registers a function that deletes data of the customer which is kept outside the store. */
export const onSessionEnd = endings.add

/** Removes the sign-in from the phone: nobody is signed in at the next start. Analytics forgets the user too. */
export function forgetSignIn() {
  identifyUser(null)
  return storage.remove(sessionKeys)
}

/** Deletes all data of the customer from the app, so that none of it reaches the next one. */
export async function clearSession() {
  dropAnswers()
  Object.assign(person, nobody)
  endings.tell()
  userID = null
  await forgetSignIn()
  dispatch(logoutAction())
}

/** Ends the session: clears its data and opens the sign-in screen. Every session ends by this function. */
export async function endSession(openAuthAfterMs = 0) {
  await clearSession()
  if (openAuthAfterMs > 0) await new Promise((resolve) => setTimeout(resolve, openAuthAfterMs))
  enter('Auth')
}

/** Signs the customer out at once, without waiting for the service to delete his push token. */
export async function signOut(openAuthAfterMs = 0) {
  if (userID) void ifAnswered(sessionApi.deleteRegistrationToken({ userID, role: config.ROLE }))
  await endSession(openAuthAfterMs)
}

type UserCheck =
  | { outcome: 'accepted'; user: UserRecord }
  /** The registration is unfinished, so the record is not put into the store. */
  | { outcome: 'unregistered'; user: UserRecord }
  /** Another phone has signed in, or the service no longer knows the user. */
  | { outcome: 'ended' }
  | { outcome: 'refused'; error: string }

/**
 * Reads the user's record and decides whether this phone stays signed in: an account is signed in on one phone,
 * the one whose token the record names. Throws `NoAnswer` if no answer comes.
 */
export async function checkUser(userID: string, end: () => Promise<void> = endSession): Promise<UserCheck> {
  const reply = await sessionApi.userDetails({ userID })
  const user = reply.success?.[0]
  if (!user) {
    const error = reasonOf(reply.error)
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

/** The route of the signed-in tree for this kind of customer. */
export const treeOf = (registeredAs: string | undefined) =>
  registeredAs === 'individual' || registeredAs === 'partner' ? 'AppStack' : 'AppStackCompany'
