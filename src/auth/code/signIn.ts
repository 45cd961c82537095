import { authApi, type LoginData } from '#/auth/api'
import { sessionApi } from '#/core/api'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, reasonOf, showError } from '#/core/DropDownHolder'
import type { UserRecord } from '#/core/records'
import { acceptUser, keepSignedIn } from '#/core/session'
import { t } from '#/core/translations'
import { dialog } from '#/platform/dialog'

type Options = {
  isWanted: () => boolean
  /** Called when the service no longer knows the number, after the customer has confirmed the message about it. */
  onUnknown?: () => void
}

/**
 * Signs the customer in with the code from the text message. Shows the reason, and returns nothing, if the code is
 * wrong or the customer's record cannot be read. Nothing is stored before the record is there, since the customer may
 * give up while a request runs.
 */
export async function signIn(
  { userID, mobileNumber }: LoginData,
  otp: string,
  { isWanted, onUnknown }: Options,
): Promise<UserRecord | undefined> {
  const check = await authApi.loginOtpValidation({ mobileNumber, otp, userID })
  if (!isWanted()) return
  if (!check.success) return void showError(check.error)

  const reply = await ifAnswered(sessionApi.userDetails({ userID }))
  if (!isWanted()) return
  const user = reply?.success?.[0]
  if (user) {
    keepSignedIn({ userID, mobileNumber, userToken: user.token })
    if (user.registeredAs) acceptUser(user)
    return user
  }
  if (!reply) DropDownHolder.alert('error', t('something_went_wrong_Please_try_again_later'))
  else if (reply.error === 'Invalid UserID') dialog(t('Note'), reply.error, [{ text: t('ok'), onPress: onUnknown }])
  else showError(reply.error)
}

/** Sends a new code. Returns the error text if the service refuses. */
export async function askNewCode({ userID, mobileNumber }: LoginData): Promise<string | undefined> {
  const reply = await authApi.resendLoginOtp({ mobileNumber, userID })
  return reply.success ? undefined : reasonOf(reply.error)
}
