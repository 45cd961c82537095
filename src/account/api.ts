import { deleteJson, type FileToSend, get, post, postForm } from '#/core/client'
import type { SupportCenter, UserType } from '#/core/records'
import type { Language } from '#/core/translations'

/** A new mobile number that waits for its code; the second field is spelt as the service spells it. */
export type ChangeNoDetails = { existingMobileNumber: string; reqestedMobileNumber: string; userID: string }

/** A profile is saved at once, which a text says, or its new number has to be confirmed first. */
type Saved = string | ChangeNoDetails

/** One section of a plan's terms: its heading and its clauses. */
export type PlanTerms = { title: string; subject: string[] }
export type PlanTermsSection = { en: PlanTerms; ara: PlanTerms; urdu: PlanTerms }

type Account = { userID: string; mobileNumber: string }

export const accountApi = {
  supportCenters: get<{ userID: string }, SupportCenter[]>('BASE_API_URL', '/api/v1/user/supportCenters'),
  updateDefaultLang: post<{ userID: string; defaultLang: Language }, unknown>(
    'BASE_API_URL',
    '/api/v1/user/updateDefaultLang',
  ),

  /** Sends a code to the account's number; the account goes 30 days after the code has come back. */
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

  /** The text is not shown, the page of the web site is; a refusal is. */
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
