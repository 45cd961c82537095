import { accountApi, type ChangeNoDetails } from '#/account/api'
import { getUserDetails, keepSaved, showSaved } from '#/account/profile/getUserDetails'
import { showError } from '#/core/DropDownHolder'
import { convertNumbersToEng } from '#/core/digits'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { useProfile } from '#/core/store'
import { acceptText } from '#/core/typing'
import { useBusy } from '#/core/useBusy'

/** The fields that the owner of a company can edit; null where one is empty. */
export type CompanyFields = Record<
  'companyName' | 'mobileNumber' | 'userName' | 'companyEmail' | 'address' | 'city' | 'zipCode' | 'vatNumber',
  string | null
>

export function useCompanyFields(startsInEdit: boolean) {
  const profile = useProfile()
  const [{ typed, isEdit, changeNoDetails }, set, now] = useScreenState({
    /** Only what the customer has changed: somebody else may correct another field meanwhile. */
    typed: {} as Partial<CompanyFields>,
    isEdit: startsInEdit,
    changeNoDetails: null as ChangeNoDetails | null,
  })
  const fields: CompanyFields = {
    companyName: profile.companyName || null,
    mobileNumber: profile.mobileNumber || null,
    userName: profile.userName || null,
    companyEmail: profile.email || null,
    address: profile.address || null,
    city: profile.city || null,
    zipCode: profile.zipCode || null,
    vatNumber: profile.vatNumber || null,
    ...typed,
  }
  const [isClicked, run] = useBusy()

  const changeHandler = (field: keyof CompanyFields, text: string, pattern?: RegExp) => {
    const accepted = acceptText(fields[field], field === 'vatNumber' ? convertNumbersToEng(text) : text, pattern)
    set({ typed: { ...now().typed, [field]: accepted } })
  }

  const saveCompanyDetails = () =>
    run(async () => {
      const { companyName, mobileNumber, userName, companyEmail, address, city, zipCode, vatNumber } = fields
      const reply = await accountApi.updateCompanyDetails({
        userID: customerID(),
        mobileNumber: mobileNumber ?? profile.mobileNumber ?? '',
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
      set({ typed: {}, isEdit: false })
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
