import { CodeScreen } from '#/auth/CodeScreen'
import { useParams } from '#/core/navigation'

/** The code screen of Android phones. */
export default function OTPScreen() {
  const { loginData } = useParams('OTPScreen')
  return <CodeScreen loginData={loginData} event="otpScreenAndroid" />
}
