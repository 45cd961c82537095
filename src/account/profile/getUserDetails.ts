import { sessionApi } from '#/core/api'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import type { Profile } from '#/core/records'
import { customerID, person, userRequests } from '#/core/session'
import { dispatch, profileAction } from '#/core/store'
import { t } from '#/core/translations'

/** Reads the customer's record again after a change and puts it into the store. */
export async function getUserDetails() {
  const isNewest = userRequests.begin()
  const reply = await ifAnswered(sessionApi.userDetails({ userID: customerID() }))
  if (!reply || !isNewest()) return
  const user = reply.success?.[0]
  if (!user) return showError(reply.error)
  person.name = user.userName
  dispatch(profileAction(user))
  return user
}

/** Puts the saved fields into the store at once, since reading the whole record afterwards may fail. */
export function keepSaved(saved: Profile) {
  if (saved.userName) person.name = saved.userName
  dispatch(profileAction(saved))
  userRequests.dropAnswers()
}

export function showSaved() {
  DropDownHolder.alert('success', t('Your_Profile_updated_successfully'))
  return getUserDetails()
}
