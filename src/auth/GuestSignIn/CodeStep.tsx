import type { LoginData } from '#/auth/api'
import { CodeForm } from '#/auth/code/CodeForm'
import { askNewCode, checkCode } from '#/auth/code/signIn'
import { useCodeEntry } from '#/auth/code/useCodeEntry'
import { sessionApi } from '#/core/api'
import { ifAnswered } from '#/core/client'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { forgetSignedIn, treeOf } from '#/core/session'
import { t } from '#/core/translations'
import { dialog } from '#/platform/dialog'
import { storage } from '#/platform/storage'
import { FullButton } from '#/ui/FullButton'

type CodeStepProps = {
  loginData: LoginData
  /** The code was good, and the account is an individual's or a partner's, or it is not. */
  loginCallBack: (isLoddedIn: true, isIndividual: boolean) => void
}

export function CodeStep({ loginData, loginCallBack }: CodeStepProps) {
  /** Only the kind of account is asked here: the next step makes the guest a customer. */
  const getUserDetails = async () => {
    const reply = await ifAnswered(sessionApi.userDetails({ userID: loginData.userID }))
    const user = reply?.success?.[0]
    if (user) {
      await storage.set('userToken', user.token)
      loginCallBack(true, treeOf(user.registeredAs) === 'AppStack')
    } else if (reply?.error === 'Invalid UserID') {
      dialog(t('Note'), reply.error, [{ text: t('ok'), onPress: () => void forgetSignedIn() }])
    } else if (reply?.error) {
      showError(reply.error)
    } else {
      DropDownHolder.alert('error', t('something_went_wrong_Please_try_again_later'))
    }
  }

  const entry = useCodeEntry({
    validate: async (code) => {
      if (!code) return t('Please_enter_otp')
      if (await checkCode(loginData, code)) await getUserDetails()
      return undefined
    },
    resend: () => askNewCode(loginData),
  })

  return (
    <CodeForm entry={entry} mobileNumber={loginData.mobileNumber}>
      <FullButton text={t('login').toUpperCase()} loading={entry.isClicked} onPress={entry.validateOTP} />
    </CodeForm>
  )
}
