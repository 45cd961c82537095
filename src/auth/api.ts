import { post, postForm } from '#/core/client'
import type { Language } from '#/core/translations'

/** The customer who was sent a one-time code. Every request about that code carries this record. */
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
  /** Returns the number in the form that the services store. */
  validateMobileNumber: post<{ userMobileNumber: string }, { userMobileNumber: string }>(
    'BASE_API_URL',
    '/api/v1/user/validateMobileNumber',
  ),
  /** Sends a one-time code. For an unknown number it also creates an account. */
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
  /** Succeeds when no account uses the e-mail address. */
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
