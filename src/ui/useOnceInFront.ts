import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { useIsCovered } from '#/ui/Layer'

/**
 * Runs a step as soon as the screen is in front, and no sheet or panel lies over it. So a step that opens something after
 * an answer never covers what the customer has opened meanwhile.
 *
 *   const { isWaiting, onceInFront, forget } = useOnceInFront()
 */
export function useOnceInFront() {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const isCovered = useIsCovered()
  const [step, setStep] = useState<() => void>()

  useEffect(() => {
    // `isFocused` is one step late after the screen has opened another one.
    if (!step || isCovered || !isFocused || !navigation.isFocused()) return
    setStep(undefined)
    step()
  }, [step, isCovered, isFocused, navigation])

  const onceInFront = useCallback((next: () => void) => setStep(() => next), [])
  const forget = useCallback(() => setStep(undefined), [])
  return { isWaiting: step !== undefined, onceInFront, forget }
}
