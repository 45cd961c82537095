import { useRef, useState } from 'react'
import { useOnAppReturn, useOnFocus } from '#/core/navigation'

/**
 * How often a route has been asked for: again by a press, or when the customer comes back with a connection, or with
 * leave to know his position.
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
    /** The newest one came to nothing. */
    hasFailed: failed === attempt,
    fail: () => setFailed(attempt),
    tryAgain,
    tryOnReturn: () => {
      isWorthAnother.current = true
    },
  }
}
