import { useRef, useState } from 'react'
import { useOnReturn } from '#/core/screen'

/**
 * Counts the attempts to load a road. The customer can press for another one. After `tryOnReturn` it also starts when he
 * comes back to the screen or to the app, perhaps with a new permission, or when the connection is back.
 */
export function useAttempts() {
  const [attempt, setAttempt] = useState(0)
  const [failed, setFailed] = useState<number>()
  const isWorthAnother = useRef(false)

  const tryAgain = () => {
    isWorthAnother.current = false
    setAttempt(attempt + 1)
  }
  useOnReturn(() => {
    if (isWorthAnother.current) tryAgain()
  })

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
