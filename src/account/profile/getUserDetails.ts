import { sessionApi } from '#/core/api'
import { person } from '#/core/session'
import { dispatch, profileAction } from '#/core/store'
import { t } from '#/core/translations'
import { storage } from '#/platform/storage'
import { DropDownHolder, showError } from '#/ui/DropDownHolder'

/** Reads the customer's record again after a change, and hands it to the whole app. */
export async function getUserDetails() {
  try {
    const reply = await sessionApi.userDetails({ userID: (await storage.get('userID')) ?? '' })
    const user = reply.success?.[0]
    if (!user) return showError(reply.error ?? '')
    person.name = user.userName
    dispatch(profileAction(user))
    return user
  } catch (error) {
    console.info('profile not read:', error instanceof Error ? error.message : error)
  }
}

export function showSaved() {
  DropDownHolder.alert('success', t('Your_Profile_updated_successfully'))
  return getUserDetails()
}
