import { sessionApi } from '#/core/api'
import { ifAnswered } from '#/core/client'
import { enter } from '#/core/navigation'
import { acceptUser, signedInUser, treeOf } from '#/core/session'

/**
 * Opens the app if the customer has an account after all, and resolves to whether it did. A registration may have
 * arrived although its answer was lost. Sending it again then fails, since the e-mail address is taken.
 */
export async function enterIfRegistered(): Promise<boolean> {
  const userID = signedInUser()
  const reply = userID ? await ifAnswered(sessionApi.userDetails({ userID })) : undefined
  const user = reply?.success?.[0]
  if (!user?.registeredAs) return false
  acceptUser(user)
  enter(treeOf(user.registeredAs))
  return true
}
