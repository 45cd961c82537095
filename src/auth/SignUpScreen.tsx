import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { AccountAgreement } from '#/auth/Agreement'
import { authApi } from '#/auth/api'
import { enterIfRegistered } from '#/auth/enterIfRegistered'
import { GoogleButton } from '#/auth/GoogleButton'
import { sessionApi } from '#/core/api'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError, showServerIssue } from '#/core/DropDownHolder'
import { enter, useOpenRoute } from '#/core/navigation'
import { useLatest } from '#/core/screen'
import { acceptUser, customerID } from '#/core/session'
import { t } from '#/core/translations'
import { emailPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'
import { ExitPrompt, useExitPrompt } from '#/home/ExitPrompt'
import { phone } from '#/platform/phone'
import { FullButton } from '#/ui/FullButton'
import { useMarkedForm } from '#/ui/form/useMarkedForm'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { TextButton } from '#/ui/TextButton'
import { TextField } from '#/ui/TextField'

const empty = { userName: null, emailId: null }

/** Registers an individual by name and e-mail address. On Android a Google account can provide both. */
export default function SignUpScreen() {
  const navigation = useNavigation()
  const openRoute = useOpenRoute()
  const exitPrompt = useExitPrompt({ onBack: true })
  const [isClicked, run] = useBusy()
  const { field, values, validation, mark } = useMarkedForm(empty, {
    userName: ['required'],
    emailId: ['required'],
  })
  const beginCheck = useLatest()

  /** Asks the service whether the e-mail address is free. Resolves to false once a later check has begun. */
  const validateUserName = async () => {
    validation({ takesFocus: false })
    const { emailId } = values()
    if (!emailId) return false
    const isLatest = beginCheck()
    const reply = await authApi.validateEmail({ userEmail: emailId })
    if (!isLatest()) return false
    if (reply.success) return true
    mark('emailId')
    // The press that left the field may have opened another screen, where this error would make no sense.
    if (navigation.isFocused()) {
      showError(reply.error)
      // The address may be his own.
      void enterIfRegistered()
    }
    return false
  }

  /**
   * Checks the e-mail address when the customer leaves its field. The form does not get busy, or it would ignore the
   * press on a button that left the field.
   */
  const onLeaveEmail = () => {
    if (!isClicked) void ifAnswered(validateUserName())
  }

  const saveUserDetails = async () => {
    if (!values().emailId) return void validation()
    // The customer may have opened the terms meanwhile. Creating an account means agreeing to them, so none is created.
    if (!(await validateUserName()) || !navigation.isFocused()) return
    const { userName, emailId } = values()
    if (!userName) {
      validation()
      DropDownHolder.alert('warn', t('Please_check_the_details'))
    } else if (!emailId || !emailPattern.test(emailId)) {
      mark('emailId')
      DropDownHolder.alert('warn', t('Please_enter_valid_Email_Id'))
    } else await register(userName, emailId)
  }

  const onLost = async () => {
    if (!(await enterIfRegistered())) showServerIssue()
  }
  const createAccount = () => run(saveUserDetails, onLost)

  const register = async (name: string, email: string) => {
    const userID = customerID()
    const reply = await authApi.userRegistration({ name, email, userID })
    if (!reply.success) {
      showError(reply.error)
      return void enterIfRegistered()
    }
    await getUserDetails(userID)
    enter('AppStack')
  }

  /** Reads the record of the new account. If that fails, the home screen reads it. */
  const getUserDetails = async (userID: string) => {
    const reply = await ifAnswered(sessionApi.userDetails({ userID }))
    const user = reply?.success?.[0]
    if (user?.registeredAs) acceptUser(user)
    DropDownHolder.alert('success', t('Your_Profile_updated_successfully'))
  }

  return (
    <Screen
      header={
        <HeaderBackBtn
          title={t('Create_a_new_account')}
          onPress={() => !isClicked && openRoute('CompanyDetailsScreen')}
        />
      }
      isForm
    >
      <TextField kind="name" label={t('Name')} placeholder={t('Name')} autoFocus {...field('userName')} />
      <TextField
        kind="email"
        label={t('Email_Id')}
        placeholder={t('Email_Id')}
        onBlur={onLeaveEmail}
        {...field('emailId')}
      />
      <FullButton text={t('Create_Account')} loading={isClicked} onPress={createAccount} style={styles.button} />
      {phone.os === 'android' && (
        <>
          <Text align="center">{t('Or')}</Text>
          <GoogleButton
            isClicked={isClicked}
            onAccount={({ name, email }) => run(() => register(name, email), onLost)}
          />
        </>
      )}
      <AccountAgreement />
      <TextButton text={t('Sign_in_as_Tovrak_Partner')} onPress={() => openRoute('PartnerDetailsScreen')} />
      <ExitPrompt {...exitPrompt} />
    </Screen>
  )
}

const styles = StyleSheet.create({ button: { marginTop: 8 } })
