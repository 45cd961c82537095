import { CodeScreen } from '#/auth/CodeScreen'
import { useParams } from '#/core/navigation'

/** The code screen of iPhones. It sends a code of any length, and the service checks it. */
export default function OTPScreenIOS() {
  const { loginData } = useParams('OTPScreenIOS')
  return <CodeScreen loginData={loginData} event="otpScreenIOS" fewestDigits={1} />
}
