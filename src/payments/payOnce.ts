import { type ApiReply, ifAnswered, NoAnswer } from '#/core/client'
import { t } from '#/core/translations'

/** What is bought, in two texts that a request and the customer's own lists tell alike. Neither holds the price. */
export type Goods = {
  /** What it is about, whatever else he changes: the same places and truck, the same city and truck. */
  kind: string
  /** All the rest. */
  details: string
}

export type Purchase<Bought> = {
  goods: Goods
  /** What the customer has of its kind. */
  list: () => Promise<ApiReply<Bought[]>>
  idOf: (bought: Bought) => string
  /** What one of his list is; nothing where it no longer stands. */
  goodsOf: (bought: Bought) => Goods | undefined | Promise<Goods | undefined>
  /** Says that it has arrived, where the service's own answer was lost. */
  success: string
}

/** What was sent, and of which nobody has told what became of it. */
type Sent = Goods & {
  /** What he had before, by its ids. */
  knew: Set<string>
  /** The bank's page that has to agree first. */
  page?: string
}

/** All screens that sell know it: whoever has gone back and got a new price may have paid the first. */
let unheard: Sent[] = []
export const forgetPayments = () => {
  unheard = []
}

const isSame = (one: Goods) => (other: Goods) => one.kind === other.kind && one.details === other.details
const forget = (goods: Goods) => {
  unheard = unheard.filter((sent) => !isSame(goods)(sent))
}

/** The bank's page has told how the payment ended. */
export const hearFromPage = (page: string | undefined) => {
  unheard = unheard.filter((sent) => sent.page !== page)
}

/**
 * Buys something, and no second time because an answer was lost. Only that counts as arrived which the customer did not
 * have when it was sent, which still stands, and which is what was sent in everything that his lists tell. As long as
 * nobody tells whether it has arrived, nothing more of its kind is sent.
 */
export async function payOnce<Bought, Beside>(
  { goods, list, idOf, goodsOf, success }: Purchase<Bought>,
  send: () => Promise<ApiReply<string, Beside>>,
): Promise<ApiReply<string, Beside & { orderID: string }>> {
  type Reply = ApiReply<string, Beside & { orderID: string; redirectLink: string }>

  const findArrived = async (sent: Sent, had: Bought[]) => {
    for (const one of had.filter((one) => !sent.knew.has(idOf(one)))) {
      const found = await goodsOf(one)
      if (!found || !isSame(sent)(found)) continue
      forget(sent)
      return { success, orderID: idOf(one) } as Reply
    }
    return undefined
  }

  const before = await list()
  for (const earlier of unheard.filter(({ kind }) => kind === goods.kind)) {
    if (!before.success) return before as Reply
    const arrived = await findArrived(earlier, before.success)
    // Where he has changed something since, what has arrived is not what he pays for now.
    if (arrived) return isSame(goods)(earlier) ? arrived : { error: t('Earlier_payment_has_arrived') }
  }

  const sent: Sent = { ...goods, knew: new Set(before.success?.map(idOf)) }
  forget(goods)
  unheard.push(sent)
  try {
    const reply = (await send()) as Reply
    sent.page = reply.success && reply.redirectLink
    if (!sent.page) forget(goods)
    return reply
  } catch (failure) {
    if (!(failure instanceof NoAnswer)) throw failure
    // He has waited long enough where the line is silent.
    const silence = new Promise<undefined>((resolve) => setTimeout(resolve, 10_000))
    const look = async () => {
      const after = await list()
      return after.success && findArrived(sent, after.success)
    }
    const arrived = await Promise.race([ifAnswered(look()), silence])
    if (arrived) return arrived
    throw failure
  }
}
