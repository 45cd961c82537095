import { useRef } from 'react'
import type { TextInput } from 'react-native'
import { authApi, type LoginData } from '#/auth/api'
import { reasonOf } from '#/core/DropDownHolder'
import { useScreenState } from '#/core/screen'
import { language, t } from '#/core/translations'
import { acceptText, digitsPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'

type Options = {
  /** Called with "warn" when no number was typed, and with "error" when the service refuses the number. */
  onError: (kind: 'warn' | 'error', text: string) => void
  /** Called once the service has sent the code. */
  onCode: (loginData: LoginData) => void
}

/** The first step of signing in: the service checks the mobile number and sends a one-time code to it. */
export function useNumberStep({ onError, onCode }: Options) {
  const [{ mobileNumber, error }, set, now] = useScreenState({ mobileNumber: null as string | null, error: false })
  const input = useRef<TextInput>(null)
  const [isClicked, run, giveUp] = useBusy()

  const numberHandler = (text: string) =>
    set({ mobileNumber: acceptText(now().mobileNumber, text, digitsPattern), error: false })

  const validateMobileNumber = async () => {
    const { mobileNumber: userMobileNumber } = now()
    if (!userMobileNumber) {
      set({ error: true })
      input.current?.focus()
      return onError('warn', t('Please_enter_mobile_number'))
    }
    await run(async (isWanted) => {
      const number = await authApi.validateMobileNumber({ userMobileNumber })
      if (!isWanted()) return
      if (!number.success) return onError('error', reasonOf(number.error))
      await sendOTP(number.success.userMobileNumber, isWanted)
    })
  }

  const sendOTP = async (number: string, isWanted: () => boolean) => {
    const reply = await authApi.loginV2({ mobileNumber: number, defaultLang: language() })
    if (!isWanted()) return
    if (reply.success) onCode(reply.success)
    else onError('error', reasonOf(reply.error))
  }

  /** The props of `NumberField`. */
  const field = { ref: input, value: mobileNumber, error, onChangeText: numberHandler }
  return { mobileNumber, field, isClicked, giveUp, validateMobileNumber }
}
