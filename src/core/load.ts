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

/**
 * Registers a function that loads data again once the app or the connection is back, for the phone may have missed
 * changes. Returns how to unregister it.
 */
export const afterInterruption = readers.add

/** Runs these functions: the connection is back, or the app is back in the foreground. */
export const readMissed = readers.tell

/**
 * Loads data that several screens and live events ask for, and that changes meanwhile:
 *
 *   const requests = requestsInOrder()
 *
 *   await requests.load(() => notificationsApi.notifications({ userID }), (notices) => dispatch(…))
 *   requests.dropAnswers()
 *
 * An answer counts unless a later request has been answered before.
 */
export function requestsInOrder() {
  let [last, answered] = [0, 0]
  /** Called when a request is sent. The returned function tells whether its answer counts. */
  const begin = () => {
    last += 1
    const mine = last
    return () => {
      const isNewest = mine >= answered
      if (isNewest) answered = mine
      return isNewest
    }
  }

  /** Like `load` above. If the data changes while the request runs, it is requested again. */
  async function loadNewest<Payload>(
    ask: () => Promise<ApiReply<Payload>>,
    take: (payload: Payload) => void,
    onError?: (error: string | undefined) => void,
  ): Promise<ApiReply<Payload> | undefined> {
    const isNewest = begin()
    let isOld = false
    const takeNewest = (payload: Payload) => {
      if (isNewest()) take(payload)
      // Nobody has asked for the data since it changed.
      else isOld = last < answered
    }
    const reply = await load(ask(), takeNewest, onError)
    return isOld ? loadNewest(ask, take, onError) : reply
  }

  return {
    begin,
    load: loadNewest,
    /** Drops the answers to all open requests, after a change that they may not contain yet. */
    dropAnswers() {
      answered = last + 1
    },
  }
}
