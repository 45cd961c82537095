import { useState } from 'react'
import { authApi } from '#/auth/api'
import { enterIfRegistered } from '#/auth/enterIfRegistered'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { listed } from '#/core/language'
import { enter, useParams } from '#/core/navigation'
import { customerID, keepSignedIn } from '#/core/session'
import { t } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { FullButton } from '#/ui/FullButton'
import { Screen } from '#/ui/Screen'
import { TextField } from '#/ui/TextField'

/** Creates a partner's account with the referral code that a marketer gave out. */
export default function ReferralScreen() {
  const { details } = useParams('ReferralScreen')
  const [referredBy, setReferredBy] = useState('')
  const [isClicked, run] = useBusy()

  const saveUserDetails = async () => {
    if (!referredBy) return DropDownHolder.alert('warn', t('please_enter_referral_code'))
    await run(register, async () => {
      if (!(await enterIfRegistered())) showServerIssue()
    })
  }

  const register = async () => {
    const { name, email, stcMobileNumber, storeName, storeLocation } = details
    const userID = customerID()
    const reply = await authApi.partnerRegistration({
      userID,
      name,
      email,
      stcMobileNumber,
      referredBy,
      storeName,
      storeLocation,
    })
    if (!reply.success) {
      showError(reply.error)
      return void enterIfRegistered()
    }
    keepSignedIn({ userID: reply.success.userID })
    DropDownHolder.alert('success', listed(t('Hello'), name), t('Your_partner_account_created_successfully'))
    // His record tells the booking form that he is a partner.
    if (!(await enterIfRegistered())) enter('AppStack')
  }

  return (
    <Screen isForm>
      <TextField
        label={t('Enter_Code')}
        hint={t('Enter_Referral_Code_which_is_available_with_marketer')}
        autoFocus
        autoCorrect={false}
        value={referredBy}
        onChangeText={setReferredBy}
      />
      <FullButton text={t('sign_up')} loading={isClicked} onPress={saveUserDetails} />
    </Screen>
  )
}
