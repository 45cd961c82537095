import dayjs from 'dayjs'
import { StyleSheet, View } from 'react-native'
import { accountApi } from '#/account/api'
import { CodeForm } from '#/auth/code/CodeForm'
import { useCodeEntry } from '#/auth/code/useCodeEntry'
import { reasonOf, showError } from '#/core/DropDownHolder'
import { useNow, useScreenState } from '#/core/screen'
import { forgetSignIn, signedInUser } from '#/core/session'
import { getState, useProfile } from '#/core/store'
import { t, tText } from '#/core/translations'
import { useBusy } from '#/core/useBusy'
import { FullButton } from '#/ui/FullButton'
import { Logo } from '#/ui/Logo'
import { Row } from '#/ui/Row'
import { Sheet } from '#/ui/Sheet'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

type DeleteMyAccountProps = { open: boolean; close: () => void; logout: () => void }

/** Deletes the account: asks whether the customer is sure, asks for a code, then shows the day of the deletion. */
export function DeleteMyAccount({ open, close, logout }: DeleteMyAccountProps) {
  const userID = signedInUser() ?? ''
  const { mobileNumber = '' } = useProfile()
  const [{ isOTP, isInfo }, set] = useScreenState({ isOTP: false, isInfo: false })

  const closeHandler = () => {
    set({ isOTP: false, isInfo: false })
    close()
  }

  const refused = (error = '') => {
    showError(error)
    closeHandler()
  }

  const deleteAccount = async (isWanted: () => boolean) => {
    const reply = await accountApi.accountDeletion({ userID, mobileNumber })
    if (!isWanted()) return
    if (reply.success) set({ isOTP: true })
    else refused(reply.error)
  }

  const resendOTP = async (isWanted: () => boolean) => {
    const reply = await accountApi.resendOTPForAccountDeletion({ userID, mobileNumber })
    if (reply.success || !isWanted()) return undefined
    refused(reply.error)
    return ''
  }

  const deleteAccountConfirmation = async (otp: string) => {
    if (!otp) return t('Please_enter_otp')
    const reply = await accountApi.accountDeletionConfirmation({ otp, userID, mobileNumber })
    if (!reply.success) return reasonOf(reply.error)
    set({ isOTP: false, isInfo: true })
    // Forgets the sign-in now, since the customer may close the app while the notice is shown.
    void forgetSignIn()
    // Does nothing if the customer has signed out meanwhile.
    setTimeout(() => getState().profile?.userID === userID && logout(), 3000)
  }

  return (
    <Sheet
      // The notice must be read also by a customer who has closed the sheet while his code was checked.
      open={open || isInfo}
      isUnasked={!open}
      onClose={closeHandler}
      title={isInfo ? undefined : isOTP ? tText('OTP') : t('Confirmation')}
      label={t('Delete_My_Account')}
    >
      {isInfo ? (
        <Notice />
      ) : isOTP ? (
        <DeletionCode
          close={closeHandler}
          mobileNumber={mobileNumber}
          deleteAccountConfirmation={deleteAccountConfirmation}
          resendOTP={resendOTP}
        />
      ) : (
        <Question close={closeHandler} deleteAccount={deleteAccount} />
      )}
    </Sheet>
  )
}

/** A component of its own, since `useBusy` must run inside the sheet to be reset when the sheet closes. */
function Question({
  close,
  deleteAccount,
}: {
  close: () => void
  deleteAccount: (isWanted: () => boolean) => Promise<void>
}) {
  const [isClicked, run] = useBusy()
  return (
    <View style={styles.question}>
      <Text variant="row" align="center">
        {t('Are_you_sure_you_want_to_delete_your_account')}
      </Text>
      <Row gap={12}>
        <FullButton
          text={t('Yes')}
          outline
          color={colors.DANGER}
          loading={isClicked}
          onPress={() => void run(deleteAccount)}
          style={styles.half}
        />
        <FullButton text={t('No')} disabled={isClicked} onPress={close} style={styles.half} />
      </Row>
    </View>
  )
}

type DeletionCodeProps = {
  close: () => void
  mobileNumber: string
  deleteAccountConfirmation: (code: string) => Promise<string | undefined>
  resendOTP: (isWanted: () => boolean) => Promise<string | undefined>
}

function DeletionCode({ close, mobileNumber, deleteAccountConfirmation, resendOTP }: DeletionCodeProps) {
  const entry = useCodeEntry({
    validate: deleteAccountConfirmation,
    resend: resendOTP,
    fewestDigits: 1,
    reads: 'first',
  })
  return (
    <CodeForm entry={entry} mobileNumber={mobileNumber}>
      <Row gap={12}>
        <FullButton
          text={t('Cancel')}
          color={colors.ERROR}
          loading={entry.isClicked}
          onPress={close}
          style={styles.half}
        />
        <FullButton
          text={t('Delete')}
          loading={entry.isClicked}
          onPress={() => void entry.validateOTP()}
          style={styles.half}
        />
      </Row>
    </CodeForm>
  )
}

function Notice() {
  const today = useNow()
  return (
    <View style={styles.notice}>
      <Logo width={200} height={50} />
      <Text variant="row" align="center">
        {t(
          'Your_account_deletion_process_is_initiated_and_will_be_deleted_in_a_month_If_you_wish_to_reclaim_your_account_please_login_in_a_month',
        )}
      </Text>
      <Text align="center">
        {`${t('Your_account_deletion_date')}\u00a0`}
        <Text font="medium" color={colors.ERROR} ltr>
          {dayjs(today).add(30, 'day').format('DD MMM YYYY')}
        </Text>
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  question: { gap: 20, paddingTop: 16, borderTopWidth: 1, borderTopColor: colors.LINE },
  half: { flex: 1 },
  notice: { alignItems: 'center', gap: 20, paddingVertical: 12 },
})
