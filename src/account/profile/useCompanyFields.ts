import { accountApi, type ChangeNoDetails } from '#/account/api'
import { getUserDetails, keepSaved, showSaved } from '#/account/profile/getUserDetails'
import { showError } from '#/core/DropDownHolder'
import { convertNumbersToEng } from '#/core/digits'
import type { Profile } from '#/core/records'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { getState, useProfile } from '#/core/store'
import { acceptText } from '#/core/typing'
import { useBusy } from '#/core/useBusy'

/** The fields that the owner of a company can edit; null where one is empty. */
export type CompanyFields = Record<
  'companyName' | 'mobileNumber' | 'userName' | 'companyEmail' | 'address' | 'city' | 'zipCode' | 'vatNumber',
  string | null
>

const savedFields = (profile: Profile): CompanyFields => ({
  companyName: profile.companyName || null,
  mobileNumber: profile.mobileNumber || null,
  userName: profile.userName || null,
  companyEmail: profile.email || null,
  address: profile.address || null,
  city: profile.city || null,
  zipCode: profile.zipCode || null,
  vatNumber: profile.vatNumber || null,
})

export function useCompanyFields(startsInEdit: boolean) {
  const profile = useProfile()
  const [{ typed, isEdit, changeNoDetails }, set, now] = useScreenState({
    /** Only what the customer has changed: somebody else may correct another field meanwhile. */
    typed: {} as Partial<CompanyFields>,
    isEdit: startsInEdit,
    changeNoDetails: null as ChangeNoDetails | null,
  })
  const fields = { ...savedFields(profile), ...typed }
  const [isClicked, run] = useBusy()

  const changeHandler = (field: keyof CompanyFields, text: string, pattern?: RegExp) => {
    const accepted = acceptText(fields[field], field === 'vatNumber' ? convertNumbersToEng(text) : text, pattern)
    set({ typed: { ...now().typed, [field]: accepted } })
  }

  const saveCompanyDetails = () =>
    run(async () => {
      // The service replaces all fields, and a colleague may have corrected one since this phone read them.
      await getUserDetails()
      const saved = getState().profile ?? profile
      const newest = { ...savedFields(saved), ...typed }
      const { companyName, mobileNumber, userName, companyEmail, address, city, zipCode, vatNumber } = newest
      const reply = await accountApi.updateCompanyDetails({
        userID: customerID(),
        mobileNumber: mobileNumber ?? saved.mobileNumber ?? '',
        // The service takes the text "null" for an emptied field.
        companyName: String(companyName),
        userName: String(userName),
        email: String(companyEmail),
        address: String(address),
        city: String(city),
        zipCode: String(zipCode),
        vatNumber: String(vatNumber),
      })
      if (!reply.success) return showError(reply.error)
      keepSaved({
        companyName: companyName ?? '',
        userName: userName ?? '',
        email: companyEmail ?? '',
        address: address ?? '',
        city: city ?? '',
        zipCode: zipCode ?? '',
        vatNumber: vatNumber ?? '',
      })
      // Text that was typed while the request ran is not saved yet, so the fields stay editable.
      const unsaved = Object.entries(now().typed).filter(([name, text]) => text !== typed[name as keyof CompanyFields])
      set({ typed: Object.fromEntries(unsaved), isEdit: unsaved.length > 0 })
      if (typeof reply.success === 'string') void showSaved()
      else if (typeof reply.success === 'object') set({ changeNoDetails: reply.success })
    })

  const closeOTPValidateModal = (isChanged: boolean) => {
    set({ changeNoDetails: null })
    // The service may have changed the number although its answer was lost, so the profile is read in any case.
    void (isChanged ? showSaved() : getUserDetails())
  }

  return {
    ...fields,
    isEdit,
    changeNoDetails,
    isClicked,
    setIsEdit: () => set({ isEdit: true }),
    changeHandler,
    saveCompanyDetails,
    closeOTPValidateModal,
  }
}
