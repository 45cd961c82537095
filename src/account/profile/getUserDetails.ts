import { sessionApi } from '#/core/api'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { customerID, person } from '#/core/session'
import { dispatch, profileAction } from '#/core/store'
import { t } from '#/core/translations'

/** Reads the customer's record again after a change, and hands it to the whole app. */
export async function getUserDetails() {
  const reply = await ifAnswered(sessionApi.userDetails({ userID: customerID() }))
  if (!reply) return
  const user = reply.success?.[0]
  if (!user) return showError(reply.error)
  person.name = user.userName
  dispatch(profileAction(user))
  return user
}

export function showSaved() {
  DropDownHolder.alert('success', t('Your_Profile_updated_successfully'))
  return getUserDetails()
}
