import { post, postForm } from '#/core/client'
import type { Language } from '#/core/translations'

/** Whom a one-time code was sent to; every request about the code names him. */
export type LoginData = { userID: string; mobileNumber: string }

export type PartnerDetails = {
  userID: string
  name: string
  email: string
  stcMobileNumber: string
  storeName: string
  storeLocation?: string
}

export const authApi = {
  /** Answers the number in the form that the services use. */
  validateMobileNumber: post<{ userMobileNumber: string }, { userMobileNumber: string }>(
    'BASE_API_URL',
    '/api/v1/user/validateMobileNumber',
  ),
  /** Sends a one-time code; a number without an account gets one. */
  loginV2: post<{ mobileNumber: string; defaultLang?: Language }, LoginData>('BASE_API_URL', '/api/v1/user/loginV2'),
  resendLoginOtp: post<LoginData, true>('BASE_API_URL', '/api/v1/user/resendLoginOtp'),
  loginOtpValidation: post<LoginData & { otp: string }, true>('BASE_API_URL', '/api/v1/user/loginOtpValidation'),

  companyRegistration: postForm<
    {
      userID: string
      companyName: string
      responsiblePersonName: string
      companyEmail: string
      vatNumber: string
      address?: string
      city?: string
      zipCode?: string
    },
    { userID: string }
  >('BASE_API_URL', '/api/v1/user/companyRegistration'),
  /** Whether the e-mail is still free. */
  validateEmail: post<{ userEmail: string }, true>('BASE_API_URL', '/api/v1/user/validateEmail'),
  userRegistration: post<{ name: string; email: string; userID: string }, true>(
    'BASE_API_URL',
    '/api/v1/user/userRegistration',
  ),
  partnerRegistration: post<PartnerDetails & { referredBy: string }, { userID: string }>(
    'BASE_API_URL',
    '/api/v1/user/partnerRegistration',
  ),
}
