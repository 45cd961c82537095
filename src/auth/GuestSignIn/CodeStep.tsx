import type { LoginData } from '#/auth/api'
import { CodeForm } from '#/auth/code/CodeForm'
import { askNewCode, signIn } from '#/auth/code/signIn'
import { useCodeEntry } from '#/auth/code/useCodeEntry'
import { enter } from '#/core/navigation'
import type { UserRecord } from '#/core/records'
import { t } from '#/core/translations'
import { FullButton } from '#/ui/FullButton'

type CodeStepProps = {
  loginData: LoginData
  /** Called once the customer is signed in. */
  loginCallBack: (user: UserRecord) => void
}

export function CodeStep({ loginData, loginCallBack }: CodeStepProps) {
  const entry = useCodeEntry({
    validate: async (code, isWanted) => {
      if (!code) return t('Please_enter_otp')
      const user = await signIn(loginData, code, { isWanted })
      if (user?.registeredAs) loginCallBack(user)
      else if (user) enter('AuthLoading', { screen: 'SignUpScreen' })
    },
    resend: () => askNewCode(loginData),
  })

  return (
    <CodeForm entry={entry} mobileNumber={loginData.mobileNumber}>
      <FullButton text={t('login').toUpperCase()} loading={entry.isClicked} onPress={entry.validateOTP} />
    </CodeForm>
  )
}
