import type { accountApi, ChangeNoDetails } from '#/account/api'
import type { UserRecord } from '#/core/records'
import { isOwner } from '#/core/rights'
import { emailPattern } from '#/core/typing'
import { checkEmail, deletions, knownUser, sendCode } from '../auth/handlers'
import { type Books, table } from '../books'
import { colleaguesOf } from '../company/people'
import { type Context, type Handlers, Refused } from '../handlers'
import { contractTerms, tripTerms } from '../site/planTerms'

/** New mobile numbers that are not yet confirmed by a code, by user. */
const newNumbers = table(() => new Map<string, string>())

/** Saves a user's details. A new mobile number replaces the old one only when the code sent to it is confirmed. */
function save(
  user: UserRecord,
  { mobileNumber, ...fields }: Partial<UserRecord> & { mobileNumber: string; email: string },
  books: Books,
  context: Context,
): 'Saved' | ChangeNoDetails {
  if (fields.email && !emailPattern.test(fields.email)) throw new Refused('Please enter a valid e-mail')
  checkEmail(fields.email, books, user)
  const reqestedMobileNumber = `966${mobileNumber.slice(-9)}`
  if (reqestedMobileNumber === user.mobileNumber) {
    Object.assign(user, fields)
    return 'Saved'
  }
  if (!/^9665\d{8}$/.test(reqestedMobileNumber)) throw new Refused('Please enter a valid mobile number')
  if (books.userOf(reqestedMobileNumber)) throw new Refused('This number already belongs to another account')
  Object.assign(user, fields)
  newNumbers(books).set(user.userID, reqestedMobileNumber)
  sendCode(reqestedMobileNumber, books, context)
  return { existingMobileNumber: user.mobileNumber, reqestedMobileNumber, userID: user.userID }
}

/** Forms send "null" for a field that was emptied. */
const filled = (text: string) => (text === 'null' ? '' : text)

export const accountHandlers: Handlers<typeof accountApi> = {
  supportCenters: () => [
    {
      contactNumber: '920000000',
      contactMail: 'support@tovrak.example.sa',
      contactAddress: 'Olaya Street, Al Olaya, Riyadh',
    },
  ],
  updateDefaultLang: ({ userID, defaultLang }, books) =>
    void books.languages.set(knownUser(userID, books).userID, defaultLang),

  accountDeletion({ userID }, books, context) {
    sendCode(knownUser(userID, books).mobileNumber, books, context)
  },
  resendOTPForAccountDeletion({ userID }, books, context) {
    sendCode(knownUser(userID, books).mobileNumber, books, context)
  },
  accountDeletionConfirmation({ userID, otp }, books) {
    const { mobileNumber } = knownUser(userID, books)
    if (books.codes.get(mobileNumber) !== otp) throw new Refused('Wrong code')
    books.codes.delete(mobileNumber)
    deletions(books).set(userID, new Date(books.now().getTime() + 30 * 24 * 60 * 60 * 1000))
  },

  /** A new picture is stored at the address of the old one. */
  updateProfilePic({ userID, profilePic }, books) {
    const user = knownUser(userID, books)
    const url = user.imagePaths?.profilePic ?? profilePic.url
    books.files.delete(profilePic.url)
    books.files.set(url, { ...profilePic, url })
    user.imagePaths = { profilePic: url }
  },
  updateUserDetails: ({ userID, ...fields }, books, context) => save(knownUser(userID, books), fields, books, context),
  updatePartnerDetails: ({ userID, name, ...fields }, books, context) =>
    save(knownUser(userID, books), { ...fields, userName: name }, books, context),
  updateCompanyDetails({ userID, ...form }, books, context) {
    const user = knownUser(userID, books)
    if (user.registeredAs !== 'company' || !isOwner(user)) throw new Refused('Only the owner can change the company')
    const fields = Object.fromEntries(Object.entries(form).map(([name, text]) => [name, filled(text)])) as typeof form
    if (!fields.companyName) throw new Refused('Please enter the company name')
    const answer = save(user, fields, books, context)
    const { companyName, address, city, zipCode, vatNumber } = user
    for (const colleague of colleaguesOf(books, userID))
      Object.assign(knownUser(colleague, books), { companyName, address, city, zipCode, vatNumber })
    return answer
  },
  deleteCompanyDocuments: ({ userID }, books) => void knownUser(userID, books),

  resendOtpForMobileNumberUpdate({ userID }, books, context) {
    const mobileNumber = newNumbers(books).get(userID)
    if (!mobileNumber) throw new Refused('No new number was asked for')
    sendCode(mobileNumber, books, context)
  },
  validateOtpForMobileNumberUpdate({ userID, requestedMobileNumber, otp }, books) {
    const user = knownUser(userID, books)
    if (newNumbers(books).get(userID) !== requestedMobileNumber) throw new Refused('No new number was asked for')
    if (books.codes.get(requestedMobileNumber) !== otp) throw new Refused('Wrong code')
    books.codes.delete(requestedMobileNumber)
    newNumbers(books).delete(userID)
    user.mobileNumber = requestedMobileNumber
  },

  privacyPolicy: () => 'The privacy policy stands on the web site.',
  getmonthlyTripTerms: () => tripTerms,
  getmonthlyContractTerms: () => contractTerms,
}
