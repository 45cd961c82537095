import { useEffect } from 'react'
import { useScreenState } from '#/core/screen'

/**
 * What the customer has typed in place of a stored value. After it was sent, the sent value is shown until somebody else
 * has stored another one.
 */
export function useTypedOver<Value>(stored: Value, typedBefore?: Value) {
  const asText = JSON.stringify(stored)
  const [, set, now] = useScreenState({
    typed: typedBefore,
    sent: undefined as Value | undefined,
    sentOver: undefined as string | undefined,
  })
  const sent = () => (now().sentOver === asText ? now().sent : undefined)
  /** Undefined while the stored value is shown. */
  const typed = () => now().typed ?? sent()
  const isUnsent = () => (typed() ?? stored) !== (sent() ?? stored)
  // What no longer counts is forgotten for good. It would come back when somebody else stores another value.
  useEffect(() => {
    if (now().sentOver !== asText) set({ sent: undefined })
    if (!isUnsent()) set({ typed: undefined })
  })
  return {
    typed,
    /** Whether the typed value still has to be sent. */
    isUnsent,
    /** The value to show now. */
    value: () => typed() ?? stored,
    type: (typed: Value | undefined) => set({ typed }),
    /** Keeps what the customer has typed on meanwhile, or sent in another way. */
    markSent: (value: Value) => {
      const shown = typed()
      set({ typed: shown === value ? undefined : shown, sent: value, sentOver: asText })
    },
  }
}
