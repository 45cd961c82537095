import type { authApi } from '#/auth/api'
import type { UserRecord } from '#/core/records'
import { isBlocked } from '#/core/rights'
import { type Books, table } from '../books'
import { type Context, type Handlers, Refused } from '../handlers'

/** Codes that Tovrak's staff give to new partners for their registration. */
const referralCodes = ['TOVRAK', 'RIYADH24']

/** When each account will be deleted. Signing in before that time keeps the account. */
export const deletions = table(() => new Map<string, Date>())

function removeDeleted(books: Books) {
  for (const [userID, time] of deletions(books)) {
    if (time > books.now()) continue
    books.users.splice(books.users.indexOf(knownUser(userID, books)), 1)
    deletions(books).delete(userID)
  }
}

/** A 5 and eight more digits, with or without the country code. */
const saudiMobile = /^(?:00966|966|0)?(5\d{8})$/

export function nationalNumber(mobileNumber: string) {
  const [, national] = mobileNumber.match(saudiMobile) ?? []
  if (!national) throw new Refused('Please enter a valid mobile number')
  return national
}

export function sendCode(mobileNumber: string, books: Books, { sendText }: Context) {
  const code = String(Math.floor(1000 + books.chance() * 9000))
  books.codes.set(mobileNumber, code)
  sendText(mobileNumber, `${code} is your Tovrak code. Do not share it with anyone.`)
}

function newUser(mobileNumber: string, books: Books): UserRecord {
  const user = { userID: books.nextID('USR'), userName: '', mobileNumber, email: '', status: 'active', token: '' }
  books.users.push(user)
  return user
}

export function knownUser(userID: string, books: Books) {
  const user = books.user(userID)
  if (!user) throw new Refused('Invalid UserID')
  return user
}

/** Refuses a blocked customer, before anything is sold to him or any truck is sent. Guests may ask for prices. */
export function checkActive(userID: string | null | undefined, books: Books) {
  if (isBlocked(books.user(userID) ?? {}))
    throw new Refused('Your account has been blocked. Please contact the support team.')
}

export function checkEmail(email: string, books: Books, owner?: UserRecord) {
  const isTaken = books.users.some((user) => user !== owner && user.email.toLowerCase() === email.toLowerCase())
  if (email && isTaken) throw new Refused('This e-mail already belongs to another account')
}

export const authHandlers: Handlers<typeof authApi> = {
  validateMobileNumber: ({ userMobileNumber }) => ({ userMobileNumber: `966${nationalNumber(userMobileNumber)}` }),

  loginV2: ({ mobileNumber, defaultLang }, books, context) => {
    removeDeleted(books)
    const { userID } = books.userOf(mobileNumber) ?? newUser(mobileNumber, books)
    if (defaultLang) books.languages.set(userID, defaultLang)
    sendCode(mobileNumber, books, context)
    return { userID, mobileNumber }
  },

  resendLoginOtp: ({ userID, mobileNumber }, books, context) => {
    knownUser(userID, books)
    sendCode(mobileNumber, books, context)
    return true
  },

  /** The code stays valid until the next one is sent, so that a phone that got no answer can send it again. */
  loginOtpValidation: ({ userID, mobileNumber, otp }, books, { emit }) => {
    const user = knownUser(userID, books)
    if (user.mobileNumber !== mobileNumber || books.codes.get(mobileNumber) !== otp) throw new Refused('Wrong code')
    deletions(books).delete(userID)
    user.token = books.token()
    emit(userID, 'DEVICE_LOGOUT', { token: user.token })
    return true
  },

  companyRegistration: ({ userID, responsiblePersonName, companyEmail, ...company }, books) => {
    const user = knownUser(userID, books)
    checkEmail(companyEmail, books, user)
    Object.assign(user, company, {
      registeredAs: 'company',
      roleInCompany: 'superAdmin',
      creditBasedOrders: 'no',
      accessPermissions: { monthlyTripRegistration: { write: true } },
      userName: responsiblePersonName,
      email: companyEmail,
    })
    return { userID }
  },

  validateEmail: ({ userEmail }, books) => {
    checkEmail(userEmail, books)
    return true
  },

  userRegistration: ({ userID, name, email }, books) => {
    const user = knownUser(userID, books)
    checkEmail(email, books, user)
    Object.assign(user, { registeredAs: 'individual', userName: name, email })
    return true
  },

  partnerRegistration: ({ userID, name, referredBy, ...partner }, books) => {
    const user = knownUser(userID, books)
    if (!referralCodes.includes(referredBy.trim().toUpperCase())) throw new Refused('This referral code is not known')
    checkEmail(partner.email, books, user)
    Object.assign(user, partner, { registeredAs: 'partner', userName: name })
    return { userID }
  },
}
