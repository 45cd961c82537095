import { accountApi } from '#/account/api'
import { ifAnswered } from '#/core/client'

/** Where a blocked customer can ask; null where nobody says. */
export async function getSupportCenters(userID: string) {
  const reply = await ifAnswered(accountApi.supportCenters({ userID }))
  return reply?.success || null
}
