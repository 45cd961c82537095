import { StyleSheet, View } from 'react-native'
import { Agreement } from '#/auth/Agreement'
import type { LoginData } from '#/auth/api'
import { CodeForm } from '#/auth/code/CodeForm'
import { askNewCode, signIn } from '#/auth/code/signIn'
import { useCodeEntry } from '#/auth/code/useCodeEntry'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { enter, useGoBack } from '#/core/navigation'
import { treeOf } from '#/core/session'
import { t } from '#/core/translations'
import { trackFirebase, trackStep } from '#/platform/analytics'
import { FullButton } from '#/ui/FullButton'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'
import { Screen } from '#/ui/Screen'

type CodeScreenProps = { loginData: LoginData; event: string; fewestDigits?: number }

/** Takes the code from the text message, signs the customer in and opens the screens for this kind of account. */
export function CodeScreen({ loginData, event, fewestDigits }: CodeScreenProps) {
  const goBack = useGoBack()
  const entry = useCodeEntry({
    fewestDigits,
    validate: async (code, isWanted) => {
      trackFirebase(event, { id: loginData.mobileNumber })
      if (!code) return void DropDownHolder.alert('warn', t('Please_enter_otp'))
      const user = await signIn(loginData, code, { isWanted, onUnknown: goBack })
      if (user?.registeredAs) enter(treeOf(user.registeredAs))
      else if (user) enter('AuthLoading', { screen: 'CompanyDetailsScreen' })
    },
    resend: async (isWanted) => {
      trackStep('Resend OTP')
      const refusal = await askNewCode(loginData)
      if (refusal === undefined || !isWanted()) return undefined
      showError(refusal)
      return ''
    },
  })

  const onValidate = () => {
    trackStep('Validate OTP')
    void entry.validateOTP()
  }

  return (
    <Screen header={<HeaderBackBtn title={t('Enter_otp')} look="borderless" />} isForm>
      <CodeForm entry={entry} mobileNumber={loginData.mobileNumber}>
        <FullButton text={t('Validate_OTP')} loading={entry.isClicked} onPress={onValidate} />
      </CodeForm>
      <View style={styles.consent}>
        <Agreement
          before={t('Once_you_enter_the_OTP_you_are_agreed_to')}
          link={t('TC')}
          after={t('of_Tovrak')}
          userID={loginData.userID}
        />
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  consent: { flexGrow: 1, justifyContent: 'flex-end', paddingTop: 24 },
})
