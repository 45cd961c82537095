import { sessionApi } from '#/core/api'
import { dropAnswers, ifAnswered, whileHere } from '#/core/client'
import { config } from '#/core/config'
import { DropDownHolder, reasonOf } from '#/core/DropDownHolder'
import { listeners } from '#/core/listeners'
import { requestsInOrder } from '#/core/load'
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
  isLeaving = false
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

/** Whether the customer is being told why the session ends. Several answers may give the reason: the first one counts. */
let isLeaving = false

/** Ends the session once the customer has been told why. */
async function leave(tell: () => Promise<unknown>, end: () => Promise<void> = endSession) {
  if (isLeaving) return
  isLeaving = true
  await whileHere(tell())
  await end()
}

/** Signs the customer out because the account has signed in on another phone. */
export const leaveToOtherPhone = (
  userName: string | undefined,
  options: { afterMs?: number; end?: () => Promise<void> } = {},
) =>
  leave(() => {
    DropDownHolder.alert(
      'warn',
      `Hello, ${userName ?? ''}`,
      'Someone has logged in with your account credentials in another device. So, we are logging out in this device',
    )
    return new Promise((resolve) => setTimeout(resolve, options.afterMs))
  }, options.end)

/** The requests for the user's record. An answer from before the customer has changed his profile does not count. */
export const userRequests = requestsInOrder()

type UserCheck =
  | { outcome: 'accepted'; user: UserRecord }
  /** The registration is unfinished, so the record is not put into the store. */
  | { outcome: 'unregistered'; user: UserRecord }
  /** Another phone has signed in, or the service no longer knows the user. The customer was told, and is signed out. */
  | { outcome: 'ended' }
  | { outcome: 'refused'; error: string }

/**
 * Reads the user's record, and does what its changes ask for. An account is signed in on one phone, the one whose token
 * the record names. If the account has become one of another kind, the screens of that kind open. Throws `NoAnswer` if
 * no answer comes, and returns nothing if a newer one has come already.
 */
export async function checkUser(userID: string, end?: () => Promise<void>): Promise<UserCheck | undefined> {
  const isNewest = userRequests.begin()
  const reply = await sessionApi.userDetails({ userID })
  if (!isNewest()) return
  const user = reply.success?.[0]
  if (!user) {
    const error = reasonOf(reply.error)
    if (error !== 'Invalid UserID') return { outcome: 'refused', error }
    await leave(
      () => new Promise<void>((resolve) => dialog(t('Note'), error, [{ text: t('ok'), onPress: resolve }])),
      end,
    )
    return { outcome: 'ended' }
  }
  const stored = await whileHere(storage.get('userToken'))
  if (stored && stored !== user.token) {
    await leaveToOtherPhone(user.userName, { end })
    return { outcome: 'ended' }
  }
  if (!stored) void storage.set('userToken', user.token)
  if (!user.registeredAs) return { outcome: 'unregistered', user }
  const tree = treeOf(user.registeredAs)
  const isOtherTree = person.registeredAs !== null && treeOf(person.registeredAs) !== tree
  acceptUser(user)
  if (isOtherTree) enter(tree)
  return { outcome: 'accepted', user }
}

/** Makes this the signed-in user for the whole app. */
export function acceptUser(user: UserRecord) {
  identifyUser(`${user.userID} ${config.ENVIRONMENT}`)
  const pic = user.imagePaths?.profilePic ?? null
  Object.assign(person, {
    name: user.userName,
    // A picture that was replaced on this phone has the time behind its address, to get past the image cache.
    pic: pic && person.pic?.startsWith(`${pic}?`) ? person.pic : pic,
    registeredAs: user.registeredAs,
  })
  dispatch(profileAction(user))
}

/** The route of the signed-in tree for this kind of customer. */
export const treeOf = (registeredAs: string | undefined) =>
  registeredAs === 'individual' || registeredAs === 'partner' ? 'AppStack' : 'AppStackCompany'
