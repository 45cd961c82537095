import { useRef, useState } from 'react'
import { useOnAppReturn, useOnFocus } from '#/core/navigation'

/**
 * Counts the attempts to load a route. The customer can press for another one. After `tryOnReturn` it also starts when
 * the customer comes back to the screen or to the app, perhaps with a connection or a new permission.
 */
export function useAttempts() {
  const [attempt, setAttempt] = useState(0)
  const [failed, setFailed] = useState<number>()
  const isWorthAnother = useRef(false)

  const tryAgain = () => {
    isWorthAnother.current = false
    setAttempt(attempt + 1)
  }
  const onReturn = () => isWorthAnother.current && tryAgain()
  useOnFocus(onReturn)
  useOnAppReturn(onReturn)

  return {
    attempt,
    /** Whether the last attempt has failed. */
    hasFailed: failed === attempt,
    fail: () => setFailed(attempt),
    tryAgain,
    tryOnReturn: () => {
      isWorthAnother.current = true
    },
  }
}
