import { type ApiReply, ifAnswered, NoAnswer } from '#/core/client'

/**
 * What was paid for when, where nobody told what became of it. Every screen that sells the same knows it: whoever has
 * gone back and got a new price may have paid the first.
 */
const lost = new Map<string, number>()

const minute = 60_000

/**
 * Pays for `goods`: the same text for the same things, at whatever price. Where the answer is lost, now or at the last
 * try, `findBought` tells whether they are his already. It looks among what the customer has, and only at what is new.
 * Where it is refused, nothing is paid: nobody knows.
 */
export async function payOnce<Beside>(
  goods: string,
  send: () => Promise<ApiReply<string, Beside>>,
  findBought: (isNew: (bought: { date: string }) => boolean) => Promise<ApiReply<string, Beside> | undefined>,
): Promise<ApiReply<string, Beside>> {
  const findSince = async (at: number) => {
    // The clocks of phone and service may differ a little.
    const bought = await findBought(({ date }) => Date.parse(date) > at - minute)
    if (bought?.success) lost.delete(goods)
    return bought
  }
  const at = Date.now()
  const lostAt = lost.get(goods) ?? 0
  const bought = at - lostAt < 60 * minute && (await findSince(lostAt))
  if (bought) return bought
  try {
    const reply = await send()
    lost.delete(goods)
    return reply
  } catch (failure) {
    if (!(failure instanceof NoAnswer)) throw failure
    lost.set(goods, at)
    const bought = await ifAnswered(findSince(at))
    if (bought?.success) return bought
    throw failure
  }
}
