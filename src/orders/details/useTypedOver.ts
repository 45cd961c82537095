import { useScreenState } from '#/core/screen'

/**
 * What the customer has typed in place of a stored value. After it was sent, the typed value is shown until somebody
 * else has stored another one.
 */
export function useTypedOver<Value>(stored: Value) {
  const asText = JSON.stringify(stored)
  const [, set, now] = useScreenState({
    typed: undefined as Value | undefined,
    sentOver: undefined as string | undefined,
  })
  /** Undefined while the stored value is shown. */
  const typed = () => {
    const { typed, sentOver = asText } = now()
    return sentOver === asText ? typed : undefined
  }
  return {
    typed,
    /** Whether the typed value still has to be sent. */
    isUnsent: now().sentOver === undefined && (typed() ?? stored) !== stored,
    /** The value to show now. */
    value: () => typed() ?? stored,
    type: (typed: Value | undefined) => set({ typed, sentOver: undefined }),
    /** Does nothing if the customer has typed on meanwhile. */
    markSent: (value: Value) => {
      if (now().typed === value) set({ sentOver: asText })
    },
  }
}
