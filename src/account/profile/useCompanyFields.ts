import { accountApi, type ChangeNoDetails } from '#/account/api'
import { getUserDetails, keepSaved, showSaved } from '#/account/profile/getUserDetails'
import { showError } from '#/core/DropDownHolder'
import { convertNumbersToEng } from '#/core/digits'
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

export function useCompanyFields(startsInEdit: boolean) {
  const profile = useProfile()
  const [state, set, now] = useScreenState<
    CompanyFields & { isEdit: boolean; changeNoDetails: ChangeNoDetails | null }
  >(() => ({
    companyName: profile.companyName || null,
    mobileNumber: profile.mobileNumber || null,
    userName: profile.userName || null,
    companyEmail: profile.email || null,
    address: profile.address || null,
    city: profile.city || null,
    zipCode: profile.zipCode || null,
    vatNumber: profile.vatNumber || null,
    isEdit: startsInEdit,
    changeNoDetails: null,
  }))
  const [isClicked, run] = useBusy()

  const changeHandler = (field: keyof CompanyFields, text: string, pattern?: RegExp) => {
    const typed = field === 'vatNumber' ? convertNumbersToEng(text) : text
    set({ [field]: acceptText(now()[field], typed, pattern) })
  }

  /** Shows the number as the service has stored it: the customer may have typed it without the country code. */
  const showStoredNumber = () => !now().isEdit && set({ mobileNumber: getState().profile?.mobileNumber ?? null })

  const saveCompanyDetails = () =>
    run(async () => {
      const sent = now()
      const { companyName, userName, companyEmail, address, city, zipCode, vatNumber } = sent
      const reply = await accountApi.updateCompanyDetails({
        userID: customerID(),
        mobileNumber: sent.mobileNumber ?? profile.mobileNumber ?? '',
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
      set({ isEdit: now() !== sent })
      if (typeof reply.success === 'string') void showSaved().then(showStoredNumber)
      else if (typeof reply.success === 'object') set({ changeNoDetails: reply.success })
    })

  const closeOTPValidateModal = (isChanged: boolean) => {
    set({ changeNoDetails: null })
    if (isChanged) return void showSaved().then(showStoredNumber)
    showStoredNumber()
    // The service may have changed the number although its answer was lost, so the profile is read again.
    void getUserDetails().then(showStoredNumber)
  }

  return {
    ...state,
    isClicked,
    setIsEdit: () => set({ isEdit: true }),
    changeHandler,
    saveCompanyDetails,
    closeOTPValidateModal,
  }
}
