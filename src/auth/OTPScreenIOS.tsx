import { CodeScreen } from '#/auth/CodeScreen'
import { useParams } from '#/core/navigation'

/** The code screen of iPhones; how many digits make a code is left to the service. */
export default function OTPScreenIOS() {
  const { loginData } = useParams('OTPScreenIOS')
  return <CodeScreen loginData={loginData} event="otpScreenIOS" fewestDigits={1} />
}
