import { StyleSheet } from 'react-native'
import { accountApi, type ChangeNoDetails } from '#/account/api'
import { keepSaved } from '#/account/profile/getUserDetails'
import { CodeForm } from '#/auth/code/CodeForm'
import { codeWidth } from '#/auth/code/CodeInput'
import { useCodeEntry } from '#/auth/code/useCodeEntry'
import { reasonOf } from '#/core/DropDownHolder'
import type { UserType } from '#/core/records'
import { t } from '#/core/translations'
import { dialog } from '#/platform/dialog'
import { storage } from '#/platform/storage'
import { FullButton } from '#/ui/FullButton'
import { IconButton } from '#/ui/IconButton'
import { nameOf } from '#/ui/names'
import { Sheet } from '#/ui/Sheet'

type NumberCodeProps = {
  changeNoDetails: ChangeNoDetails
  role: UserType | undefined
  /** Called with true once the new number is confirmed, with false when the customer closes the sheet. */
  close: (isChanged: boolean) => void
}

/** Confirms a new mobile number by the code that was sent to it. The sheet is open while `changeNoDetails` is set. */
export const OTPValidateModal = ({
  changeNoDetails,
  ...props
}: Omit<NumberCodeProps, 'changeNoDetails'> & { changeNoDetails: ChangeNoDetails | null }) => (
  <Sheet
    open={changeNoDetails !== null}
    onClose={() => props.close(false)}
    onOutside={() => {}}
    from="left"
    label={t('Validate_OTP')}
  >
    {changeNoDetails && <NumberCode changeNoDetails={changeNoDetails} {...props} />}
  </Sheet>
)

function NumberCode({ changeNoDetails, role, close }: NumberCodeProps) {
  const { existingMobileNumber, reqestedMobileNumber, userID } = changeNoDetails

  const validateOTP = async (otp: string, isWanted: () => boolean) => {
    if (!otp) {
      dialog(t('Note'), t('Please_enter_otp'))
      return ''
    }
    const reply = await accountApi.validateOtpForMobileNumberUpdate({
      existingMobileNumber,
      requestedMobileNumber: reqestedMobileNumber,
      otp,
      userID,
      role,
    })
    if (!reply.success) {
      if (isWanted()) dialog('error', reasonOf(reply.error))
      return ''
    }
    await storage.set('mobileNumber', reqestedMobileNumber)
    keepSaved({ mobileNumber: reqestedMobileNumber })
    close(true)
  }

  const resendOTP = async (isWanted: () => boolean) => {
    const reply = await accountApi.resendOtpForMobileNumberUpdate({ mobileNumber: reqestedMobileNumber, userID })
    if (reply.success) return undefined
    if (isWanted()) dialog(reasonOf(reply.error))
    return ''
  }

  const entry = useCodeEntry({ validate: validateOTP, resend: resendOTP, alwaysBoxes: true, reads: 'never' })

  return (
    <>
      <IconButton icon="close" label={nameOf('close')} onPress={() => close(false)} style={styles.cross} />
      <CodeForm entry={entry} title={t('Validate_OTP')} mobileNumber={reqestedMobileNumber}>
        <FullButton
          text={t('Submit')}
          loading={entry.isClicked}
          onPress={() => void entry.validateOTP()}
          style={styles.submit}
        />
      </CodeForm>
    </>
  )
}

const styles = StyleSheet.create({
  cross: { alignSelf: 'flex-end', marginTop: -12, marginEnd: -12 },
  submit: { alignSelf: 'center', width: codeWidth, maxWidth: '100%' },
})
