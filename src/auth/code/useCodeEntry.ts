import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { Keyboard, type TextInput } from 'react-native'
import { useScreenState } from '#/core/screen'
import { acceptText, digitsPattern } from '#/core/typing'
import { useBusy } from '#/core/useBusy'
import { phone } from '#/platform/phone'
import { textMessages } from '#/platform/textMessages'

/** What to show under the code: undefined after a success, an empty text if the error was already shown elsewhere. */
type Refusal = string | undefined

type Options = {
  /** Checks the code, which is empty while digits are missing. */
  validate: (code: string, isWanted: () => boolean) => Promise<Refusal>
  /** Sends a new code. */
  resend: (isWanted: () => boolean) => Promise<Refusal>
  /** How many digits the single field of an iPhone needs at least. The four boxes always need all four. */
  fewestDigits?: number
  /** Shows the four boxes on an iPhone too. */
  alwaysBoxes?: boolean
  /** Which text messages fill in the code on Android: each one that was asked for, only the first one, or none. */
  reads?: 'every' | 'first' | 'never'
}

export type CodeEntry = ReturnType<typeof useCodeEntry>

/**
 * The state of a one-time code that `CodeForm` shows. An Android phone has four boxes and reads the code from the text
 * message. An iPhone has a single field, for which the system suggests the code.
 */
export function useCodeEntry({ validate, resend, fewestDigits = 4, alwaysBoxes = false, reads = 'every' }: Options) {
  const hasBoxes = alwaysBoxes || phone.os === 'android'
  const nothing = hasBoxes ? ['', '', '', ''] : ['']
  const [{ digits, errMsg }, set, now] = useScreenState({ digits: nothing, errMsg: '' })
  const [isClicked, run] = useBusy()
  const navigation = useNavigation()
  const inputs = useRef<(TextInput | null)[]>([])

  const put = (box: number, text: string) =>
    set({ digits: now().digits.map((digit, index) => (index === box ? text : digit)), errMsg: '' })

  const inputFieldSwitch = (box: number) => {
    if (box < 3) inputs.current[box + 1]?.focus()
    else if (now().digits[2]) Keyboard.dismiss()
  }

  const onChangeHandler = (box: number, text: string) => {
    const digit = acceptText(null, text, digitsPattern)
    if (text && !digit) return
    if (digit && hasBoxes) inputFieldSwitch(box)
    put(box, digit ?? '')
  }

  /** Backspace in an empty box clears the box before it. */
  const onBackspace = (box: number) => {
    if (box === 0 || now().digits[box]) return
    inputs.current[box - 1]?.focus()
    put(box - 1, '')
  }

  const validateOTP = () =>
    run(async (isWanted) => {
      set({ errMsg: '' })
      const code = now().digits.join('')
      const refusal = await validate(code.length < (hasBoxes ? 4 : fewestDigits) ? '' : code, isWanted)
      set({ errMsg: refusal ?? '' })
    })

  const stopReading = useRef(() => {})
  const autoFillOTP = () => {
    stopReading.current()
    if (!hasBoxes || reads === 'never') return
    stopReading.current = textMessages.read((message) => {
      const code = /\d{4}/.exec(message)?.[0]
      if (!code) return
      stopReading.current()
      set({ digits: [...code] })
      Keyboard.dismiss()
      // The customer may have opened the terms. Sending the code means agreeing to them, so it is only filled in.
      if (navigation.isFocused()) void validateOTP()
    })
  }

  const resendOTP = () =>
    run(async (isWanted) => {
      set({ errMsg: '' })
      const refusal = await resend(isWanted)
      if (!isWanted()) return
      if (refusal !== undefined) return set({ errMsg: refusal })
      set({ digits: nothing })
      inputs.current[0]?.focus()
      if (reads === 'every') autoFillOTP()
    })

  const start = useEffectEvent(autoFillOTP)
  useEffect(() => {
    start()
    return () => stopReading.current()
  }, [])

  return { digits, errMsg, isClicked, inputs, onChangeHandler, onBackspace, validateOTP, resendOTP }
}
