import { authApi, type LoginData } from '#/auth/api'
import { showError } from '#/core/DropDownHolder'
import { keepSignedIn } from '#/core/session'

/** Checks the code of a sign-in; a good one leaves the customer's id and number on the phone. */
export async function checkCode({ userID, mobileNumber }: LoginData, otp: string): Promise<boolean> {
  const reply = await authApi.loginOtpValidation({ mobileNumber, otp, userID })
  if (!reply.success) {
    showError(reply.error)
    return false
  }
  await keepSignedIn({ userID, mobileNumber })
  return true
}

/** Asks for a new code; the answer is why there is none. */
export async function askNewCode({ userID, mobileNumber }: LoginData): Promise<string | undefined> {
  const reply = await authApi.resendLoginOtp({ mobileNumber, userID })
  return reply.success ? undefined : reply.error
}
