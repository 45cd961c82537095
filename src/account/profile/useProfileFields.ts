import { accountApi, type ChangeNoDetails } from '#/account/api'
import { getUserDetails, keepSaved, showSaved } from '#/account/profile/getUserDetails'
import { checkProfile, type ProfileFields } from '#/account/profile/profileFields'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { removeCountryCode } from '#/core/digits'
import { useScreenState } from '#/core/screen'
import { customerID } from '#/core/session'
import { getState, useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { acceptText } from '#/core/typing'
import { useBusy } from '#/core/useBusy'

type State = ProfileFields & {
  isEdit: boolean
  error: ReturnType<typeof checkProfile>['error']
  changeNoDetails: ChangeNoDetails | null
}

/** The editable fields of an individual or a partner. No button of the screen saves them yet. */
export function useProfileFields(startsInEdit: boolean) {
  const profile = useProfile()
  const [state, set, now] = useScreenState<State>(() => ({
    userName: profile.userName || null,
    mobileNumber: removeCountryCode(profile.mobileNumber) || null,
    emailId: profile.email || null,
    stcMobileNumber: profile.stcMobileNumber || null,
    storeName: profile.storeName || null,
    storeLocation: profile.storeLocation || null,
    isEdit: startsInEdit,
    error: {},
    changeNoDetails: null,
  }))
  const [isClicked, run] = useBusy()

  const changeHandler = (field: keyof ProfileFields, text: string, pattern?: RegExp) =>
    set({ [field]: acceptText(now()[field], text, pattern) })

  /** Checks and saves the fields. The service changes the mobile number only after its code is confirmed. */
  const save = (send: (userID: string) => ReturnType<typeof accountApi.updateUserDetails>) =>
    run(
      async () => {
        const { error, warning } = checkProfile(now(), profile.registeredAs)
        set({ error })
        if (warning) return DropDownHolder.alert('warn', t(warning))
        const { userName, emailId, stcMobileNumber, storeName, storeLocation } = now()
        const reply = await send(customerID())
        if (!reply.success) return showError(reply.error)
        const store = {
          stcMobileNumber: stcMobileNumber ?? '',
          storeName: storeName ?? '',
          storeLocation: storeLocation ?? '',
        }
        keepSaved({ userName: userName ?? '', email: emailId ?? '', ...(profile.registeredAs === 'partner' && store) })
        if (typeof reply.success === 'string') void showSaved()
        else set({ changeNoDetails: reply.success })
        set({ isEdit: false })
      },
      () => {
        set({ isEdit: false })
        showServerIssue()
      },
    )

  const text = (field: keyof ProfileFields) => now()[field] ?? ''

  const saveUserDetails = () =>
    save((userID) =>
      accountApi.updateUserDetails({
        userName: text('userName'),
        mobileNumber: text('mobileNumber'),
        email: text('emailId'),
        userID,
      }),
    )

  const savePartnerDetails = () =>
    save((userID) =>
      accountApi.updatePartnerDetails({
        name: text('userName'),
        mobileNumber: text('mobileNumber'),
        stcMobileNumber: text('stcMobileNumber'),
        email: text('emailId'),
        userID,
        storeName: text('storeName'),
        storeLocation: now().storeLocation ?? undefined,
      }),
    )

  const closeOTPValidateModal = (isChanged: boolean) => {
    set({ changeNoDetails: null })
    if (isChanged) return void showSaved()
    set({ mobileNumber: removeCountryCode(getState().profile?.mobileNumber) || null })
    // The service may have changed the number although its answer was lost, so the profile is read again.
    void getUserDetails()
  }

  return { ...state, isClicked, changeHandler, saveUserDetails, savePartnerDetails, closeOTPValidateModal }
}
