import { useEffect } from 'react'
import { useScreenState } from '#/core/screen'

/**
 * What the customer has typed in place of a stored value. After it was sent, the sent value is shown until somebody else
 * has stored another one.
 */
export function useTypedOver<Value>(stored: Value) {
  const asText = JSON.stringify(stored)
  const [, set, now] = useScreenState({
    typed: undefined as Value | undefined,
    sent: undefined as Value | undefined,
    sentOver: undefined as string | undefined,
  })
  const sent = () => (now().sentOver === asText ? now().sent : undefined)
  // Forgotten for good: somebody else may store the value again that was there before.
  useEffect(() => {
    if (now().sentOver !== asText) set({ sent: undefined })
  })
  /** Undefined while the stored value is shown. */
  const typed = () => now().typed ?? sent()
  return {
    typed,
    /** Whether the typed value still has to be sent. */
    isUnsent: (typed() ?? stored) !== (sent() ?? stored),
    /** The value to show now. */
    value: () => typed() ?? stored,
    type: (typed: Value | undefined) => set({ typed }),
    /** Keeps what the customer has typed on meanwhile. */
    markSent: (value: Value) => {
      set({ sent: value, sentOver: asText })
      if (now().typed === value) set({ typed: undefined })
    },
  }
}
