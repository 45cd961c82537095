import { type ApiReply, ifAnswered } from '#/core/client'
import { listeners } from '#/core/listeners'

/**
 * Waits for a reply and gives its payload to `take`, which mostly puts it into the store. Without an answer nothing
 * happens: the store keeps its old value, and the result is undefined. `onError` gets the text of a refusal.
 */
export async function load<Payload>(
  call: Promise<ApiReply<Payload>>,
  take: (payload: Payload) => void,
  onError?: (error: string | undefined) => void,
) {
  const reply = await ifAnswered(call)
  if (reply?.success !== undefined) take(reply.success)
  else if (reply) onError?.(reply.error)
  return reply
}

const readers = listeners()

/** Registers a function that loads data again after the phone may have missed changes. Returns how to unregister it. */
export const readOnReturn = readers.add

/** Runs these functions: the live connection is open again, or the app is back in the foreground. */
export const readMissed = readers.tell

/**
 * Drops outdated answers where the same data is requested several times at once, for instance by a screen that opens and
 * by a live event. An answer counts unless a later request has been answered before:
 *
 *   const balanceRequests = requestsInOrder()
 *
 *   const isNewest = balanceRequests.begin()
 *   await load(call, (balance) => isNewest() && …)
 */
export function requestsInOrder() {
  let [last, answered] = [0, 0]
  return {
    begin() {
      last += 1
      const mine = last
      return () => {
        const isNewest = mine >= answered
        if (isNewest) answered = mine
        return isNewest
      }
    },
    /** Drops the answers to all open requests, after a change that they may not contain yet. */
    dropAnswers() {
      answered = last + 1
    },
  }
}
