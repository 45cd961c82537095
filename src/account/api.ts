import { deleteJson, get, post, postForm } from '#/core/client'
import type { SupportCenter, UserType } from '#/core/records'
import type { Language } from '#/core/translations'
import type { FileToSend } from '#/platform/types'

/** A new mobile number that must still be confirmed by a code. `reqestedMobileNumber` is the service's own spelling. */
export type ChangeNoDetails = { existingMobileNumber: string; reqestedMobileNumber: string; userID: string }

/** The answer to a saved profile: a text, or the new mobile number if that has to be confirmed first. */
type Saved = string | ChangeNoDetails

/** One section of the terms of a monthly package or contract: its heading and its clauses. */
export type PlanTerms = { title: string; subject: string[] }
export type PlanTermsSection = { en: PlanTerms; ara: PlanTerms; urdu: PlanTerms }

type Account = { userID: string; mobileNumber: string }

export const accountApi = {
  supportCenters: get<{ userID: string }, SupportCenter[]>('BASE_API_URL', '/api/v1/user/supportCenters'),
  updateDefaultLang: post<{ userID: string; defaultLang: Language }, unknown>(
    'BASE_API_URL',
    '/api/v1/user/updateDefaultLang',
  ),

  /** Sends a code to the account's number. The account is deleted 30 days after that code is confirmed. */
  accountDeletion: post<Account, unknown>('BASE_API_URL', '/api/v1/user/accountDeletion'),
  resendOTPForAccountDeletion: post<Account, unknown>('BASE_API_URL', '/api/v1/user/resendOTPForAccountDeletion'),
  accountDeletionConfirmation: post<{ otp: string } & Account, unknown>(
    'BASE_API_URL',
    '/api/v1/user/accountDeletionConfirmation',
  ),

  updateProfilePic: postForm<{ profilePic: FileToSend; userID: string }, unknown>(
    'BASE_API_URL',
    '/api/v1/user/updateProfilePic',
  ),
  updateUserDetails: post<{ userName: string; mobileNumber: string; email: string; userID: string }, Saved>(
    'BASE_API_URL',
    '/api/v1/user/updateUserDetails',
  ),
  updatePartnerDetails: post<
    {
      name: string
      mobileNumber: string
      stcMobileNumber: string
      email: string
      userID: string
      storeName: string
      storeLocation?: string
    },
    Saved
  >('BASE_API_URL', '/api/v1/user/updatePartnerDetails'),
  updateCompanyDetails: postForm<
    {
      userID: string
      mobileNumber: string
      companyName: string
      userName: string
      email: string
      address: string
      city: string
      zipCode: string
      vatNumber: string
    },
    Saved | true
  >('BASE_API_URL', '/api/v1/user/updateCompanyDetails'),
  deleteCompanyDocuments: deleteJson<{ userID: string; documents: { vat: string[] } }, unknown>(
    'BASE_API_URL',
    '/api/v1/user/deleteCompanyDocuments',
  ),

  resendOtpForMobileNumberUpdate: post<Account, unknown>('BASE_API_URL', '/api/v1/user/resendOtpForMobileNumberUpdate'),
  validateOtpForMobileNumberUpdate: post<
    {
      existingMobileNumber: string
      requestedMobileNumber: string
      otp: string
      userID: string
      role: UserType | undefined
    },
    unknown
  >('BASE_API_URL', '/api/v1/user/validateOtpForMobileNumberUpdate'),

  /** The app ignores the text and shows the page of the web site. It only reports an error. */
  privacyPolicy: get<{ role: 'company' | 'user'; language: 'ar' | 'eng' | 'urdu' }, string>(
    'BASE_API_URL',
    '/api/v1/user/privacyPolicy',
  ),
  getmonthlyTripTerms: get<{ userID: string | null }, PlanTermsSection[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/monthlyTrips/getmonthlyTripTerms',
  ),
  getmonthlyContractTerms: get<{ userID: string | null }, PlanTermsSection[]>(
    'BASE_API_ORDERS',
    '/api/v1/order/monthlyContracts/getmonthlyContractTerms',
  ),
}
