import { sessionApi } from '#/core/api'
import { ifAnswered } from '#/core/client'
import { enter } from '#/core/navigation'
import { acceptUser, signedInUser, treeOf } from '#/core/session'

/**
 * A registration whose answer was lost may have arrived, and the next one is then refused, since its e-mail is taken:
 * the customer's record tells, and lets him in. The answer says whether it did.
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
