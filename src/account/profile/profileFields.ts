import type { UserType } from '#/core/records'
import type { TextKey } from '#/core/translations'
import { emailPattern } from '#/core/typing'
import { type Marks, type Rules, validate } from '#/core/validate'

/** The fields that an individual or a partner can edit; null where one is empty. */
export type ProfileFields = {
  userName: string | null
  mobileNumber: string | null
  emailId: string | null
  stcMobileNumber: string | null
  storeName: string | null
  storeLocation: string | null
}

const needed = (message: string) => (value: string | null) => value === null && message

const profileFieldRules: Rules<Partial<ProfileFields>> = {
  userName: needed('Please enter Name'),
  mobileNumber: needed('Please enter Mobile Number'),
  emailId: needed('Please enter Email'),
  stcMobileNumber: needed('Please enter STC PAY mobile number'),
  storeLocation: needed('Please enter Store location'),
  storeName: needed('Please enter Store name'),
}

/**
 * Returns the fields to mark as wrong, and the warning if the profile cannot be saved. A partner's missing mobile
 * number gives the warning, but the field is never marked.
 */
export function checkProfile(fields: ProfileFields, registeredAs: UserType | undefined) {
  const { userName, mobileNumber, emailId, stcMobileNumber, storeName } = fields
  const isPartner = registeredAs === 'partner'
  const tested = isPartner ? { userName, stcMobileNumber, emailId, storeName } : { userName, mobileNumber, emailId }
  const error: Marks<Partial<ProfileFields>> = validate<Partial<ProfileFields>>(tested, profileFieldRules)
  const warning: TextKey | undefined =
    !mobileNumber || Object.values(tested).includes(null)
      ? 'Please_fill_all_details'
      : emailPattern.test(emailId ?? '')
        ? undefined
        : 'Please_enter_valid_Email_Id'
  return { error, warning }
}
