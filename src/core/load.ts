import { type ApiReply, ifAnswered } from '#/core/client'
import { listeners } from '#/core/listeners'

/**
 * Waits for a reply and hands on its payload, mostly to the store. It never fails towards its caller: without an
 * answer the store keeps what it had. A refusal is shown only where `onError` is given. Who needs to know whether there
 * was an answer gets the reply.
 */
export async function load<Payload>(
  call: Promise<ApiReply<Payload>>,
  take: (payload: Payload) => void,
  onError?: (error: string | undefined) => void,
) {
  const reply = await ifAnswered(call)
  if (reply?.success) take(reply.success)
  else if (reply) onError?.(reply.error)
  return reply
}

/** The same for counts: they may be 0, which elsewhere means "no answer". */
export async function loadCount(call: Promise<ApiReply<number>>, take: (count: number) => void) {
  const reply = await ifAnswered(call)
  if (typeof reply?.success === 'number') take(reply.success)
}

const readers = listeners()

/** Whoever shows what goes on without the customer reads it anew as soon as the phone may have missed something. */
export const readOnReturn = readers.add

/** The live connection is there again, or the app is in front again. */
export const readMissed = readers.tell

/**
 * Visits, live events and payments ask for one thing at the same time. An answer is news unless a later question has
 * been answered before it:
 *
 *   const askForBalance = inOrder()
 *
 *   const isNews = askForBalance()
 *   await load(call, (balance) => isNews() && …)
 */
export function inOrder() {
  let [asked, known] = [0, 0]
  return () => {
    asked += 1
    const mine = asked
    return () => {
      const isNews = mine >= known
      if (isNews) known = mine
      return isNews
    }
  }
}
