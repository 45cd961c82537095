import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useOnFocus } from '#/core/navigation'
import { onAppState } from '#/platform/app'

/** How often a route has been asked for. The customer may come back with a connection, or with leave to know his position. */
export function useAttempts() {
  const [attempt, setAttempt] = useState(0)
  const isWorthAnother = useRef(false)

  const onReturn = () => {
    if (isWorthAnother.current) setAttempt(attempt + 1)
    isWorthAnother.current = false
  }
  useOnFocus(onReturn)
  const onAppReturn = useEffectEvent(onReturn)
  useEffect(() => onAppState((next) => next === 'active' && onAppReturn()), [])

  return {
    attempt,
    tryOnReturn: () => {
      isWorthAnother.current = true
    },
  }
}
