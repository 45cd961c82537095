import { useScreenState } from '#/core/screen'

/**
 * What a customer types in place of a stored value. Once it is sent it goes on standing there, until somebody whose
 * order it is as well has stored something else.
 */
export function useTypedOver<Value>(stored: Value) {
  const asText = JSON.stringify(stored)
  const [, set, now] = useScreenState({
    typed: undefined as Value | undefined,
    sentOver: undefined as string | undefined,
  })
  return {
    /** As it is by now. */
    value: () => {
      const { typed, sentOver = asText } = now()
      return typed !== undefined && sentOver === asText ? typed : stored
    },
    type: (typed: Value | undefined) => set({ typed, sentOver: undefined }),
    /** He may have typed on meanwhile. */
    markSent: (value: Value) => {
      if (now().typed === value) set({ sentOver: asText })
    },
  }
}
