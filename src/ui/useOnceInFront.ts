import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { isCovered, runInFront, useIsCovered } from '#/ui/Layer'

/** `hasLeft` tells that the customer was on another screen in between, so that an answer may be out of date. */
type Step = (hasLeft: boolean) => void

/**
 * Runs a step as soon as the screen is in front, and no sheet or panel lies over it. So a step that opens something after
 * an answer never covers what the customer has opened meanwhile. Of several steps that wait, one runs at a time.
 *
 *   const { isWaiting, onceInFront, forget } = useOnceInFront()
 */
export function useOnceInFront() {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const isBehind = useIsCovered()
  const [step, setStep] = useState<Step>()
  const hasLeft = useRef(false)

  useEffect(() => {
    if (!step) return
    // `isFocused` is one step late after the screen has opened another one, `isBehind` after something else has opened.
    if (!isFocused || !navigation.isFocused()) hasLeft.current = true
    else if (!isBehind && !isCovered()) {
      setStep(undefined)
      runInFront(() => step(hasLeft.current))
    }
  }, [step, isBehind, isFocused, navigation])

  const onceInFront = useCallback((next: Step) => {
    hasLeft.current = false
    setStep(() => next)
  }, [])
  const forget = useCallback(() => setStep(undefined), [])
  return { isWaiting: step !== undefined, onceInFront, forget }
}
