import { useRef } from 'react'
import { accountApi, type ChangeNoDetails } from '#/account/api'
import { getUserDetails, keepSaved, showSaved } from '#/account/profile/getUserDetails'
import { showError } from '#/core/DropDownHolder'
import { convertNumbersToEng } from '#/core/digits'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { getState, useProfile } from '#/core/store'
import { acceptText } from '#/core/typing'
import { useBusy } from '#/core/useBusy'
import { doubleTapMs } from '#/ui/theme'

/** What a company's owner can change; null where a field is empty. */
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

  // "Save" comes to stand where "Edit" was: the second tap of a double one is not meant for it.
  const editTappedAt = useRef(0)
  const setIsEdit = () => {
    editTappedAt.current = Date.now()
    set({ isEdit: true })
  }

  const changeHandler = (field: keyof CompanyFields, text: string, pattern?: RegExp) => {
    editTappedAt.current = 0
    const typed = field === 'vatNumber' ? convertNumbersToEng(text) : text
    set({ [field]: acceptText(now()[field], typed, pattern) })
  }

  /** The number may have been typed in its local form; the record has it as it is shown. */
  const showStoredNumber = () => !now().isEdit && set({ mobileNumber: getState().profile?.mobileNumber ?? null })

  const saveCompanyDetails = async () => {
    if (Date.now() - editTappedAt.current < doubleTapMs) return
    await run(async () => {
      const sent = now()
      const { companyName, userName, companyEmail, address, city, zipCode, vatNumber } = sent
      const reply = await accountApi.updateCompanyDetails({
        userID: customerID(),
        mobileNumber: sent.mobileNumber ?? profile.mobileNumber ?? '',
        // The service reads the text "null" as an emptied field.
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
      // What he has typed since is still to be saved.
      set({ isEdit: now() !== sent })
      if (typeof reply.success === 'string') void showSaved().then(showStoredNumber)
      else if (typeof reply.success === 'object') set({ changeNoDetails: reply.success })
    })
  }

  const closeOTPValidateModal = (isChanged: boolean) => {
    set({ changeNoDetails: null })
    if (isChanged) return void showSaved().then(showStoredNumber)
    showStoredNumber()
    // Where the answer to his code was lost, the new number may hold all the same.
    void getUserDetails().then(showStoredNumber)
  }

  return {
    ...state,
    isClicked,
    setIsEdit,
    changeHandler,
    saveCompanyDetails,
    closeOTPValidateModal,
  }
}
