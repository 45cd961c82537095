import { sha256 } from 'js-sha256'
import { unnoticed } from '#/booking/timeSlots'
import { type ApiReply, ifAnswered, NoAnswer, whileHere } from '#/core/client'
import { t } from '#/core/translations'
import type { BankLink } from '#/payments/api'
import { storage } from '#/platform/storage'

/** What is bought, in two texts of `factsOf`: a request and the customer's own lists tell them alike. */
export type Goods = {
  /** What it is about, whatever else he changes: the same places and truck, the same city and truck. */
  kind: string
  /** All the rest. */
  details: string
  /** When its truck comes. The app puts that off by itself while the customer hesitates. */
  start?: Date
}

/**
 * The same, whether a service tells a number as text, or a name in small letters. It is only ever compared, and is kept
 * in the phone: nobody reads there who gets what, and where.
 */
export const factsOf = (...facts: unknown[]) => sha256(facts.flat(Number.POSITIVE_INFINITY).join('|').toLowerCase())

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
type Sent = {
  goods: Goods
  /** Its own purchase knows it again, as long as the app runs. */
  goodsOf?: Purchase<never>['goodsOf']
  /** What he had before, by its ids; nothing where the service refused to tell, as it may to whoever has none. */
  knew: string[] | undefined
  /** The bank's page that has to agree first. */
  page?: string
}

/**
 * All screens that sell know it: whoever has gone back and got a new price may have paid the first. So does the next
 * start, for many close the app where their bank or their line stays silent.
 */
let unheard: Sent[] = []
let reading: Promise<void> | undefined
const read = () => {
  reading ??= storage
    .get('unheardPayments')
    .then((kept) => {
      unheard = JSON.parse(kept ?? '[]', (key, value) => (key === 'start' ? new Date(value) : value))
    })
    .catch(notKept)
  return reading
}
/** A phone without room pays all the same: until the app is closed, it knows. */
const notKept = (failure: unknown) => console.info('payments are not kept:', failure)
const change = async (to: (sent: Sent[]) => Sent[]) => {
  await read()
  unheard = to(unheard)
  await storage.set('unheardPayments', JSON.stringify(unheard)).catch(notKept)
}
/** The kinds of which one is being bought right now, perhaps in another tab. */
const inHand = new Set<string>()

export const forgetPayments = () => {
  unheard = []
  inHand.clear()
}

const isSame = (one: Goods, other: Goods, minutes = 0) =>
  one.kind === other.kind &&
  one.details === other.details &&
  Math.abs(Number(one.start ?? 0) - Number(other.start ?? 0)) <= minutes * 60_000
/** What is to be known of these goods from now on: that they were sent, or nothing more. */
const note = (goods: Goods, ...now: Sent[]) =>
  change((all) => [...all.filter((sent) => !isSame(sent.goods, goods)), ...now])

/** The bank's page has told how the payment ended. */
export const hearFromPage = (page: string | undefined) =>
  change((all) => all.filter((sent) => !page || sent.page !== page))

/**
 * Buys something, and no second time because an answer was lost. Only that counts as arrived which the customer did not
 * have when it was sent, which still stands, and which is what was sent in everything that his lists tell. As long as
 * nobody tells whether it has arrived, nothing more of its kind is sent.
 */
export async function payOnce<Bought, Beside>(
  purchase: Purchase<Bought>,
  send: () => Promise<ApiReply<string, Beside>>,
): Promise<ApiReply<string, Beside & { orderID: string }>> {
  const { kind } = purchase.goods
  if (inHand.has(kind)) return { error: t('Payment_Processing') } as Reply<Beside>
  inHand.add(kind)
  try {
    return await buy(purchase, send)
  } finally {
    inHand.delete(kind)
  }
}

type Reply<Beside> = ApiReply<string, Beside & BankLink & { orderID: string }>

async function buy<Bought, Beside>(
  { goods, list, idOf, goodsOf, success }: Purchase<Bought>,
  send: () => Promise<ApiReply<string, Beside>>,
) {
  const findArrived = async (sent: Sent, had: Bought[]) => {
    for (const one of had.filter((one) => !sent.knew?.includes(String(idOf(one))))) {
      const found = await (sent.goodsOf ?? goodsOf)(one as never)
      if (found && isSame(found, sent.goods)) return { success, orderID: idOf(one) } as Reply<Beside>
    }
    return undefined
  }

  await read()
  const before = await list()
  for (const earlier of unheard.filter((sent) => sent.goods.kind === goods.kind)) {
    if (!before.success) return before as Reply<Beside>
    const arrived = await findArrived(earlier, before.success)
    if (!arrived) continue
    await note(earlier.goods)
    // Where he has changed something since, what has arrived is not what he pays for now; and it may be an older one.
    return earlier.knew && isSame(earlier.goods, goods, unnoticed)
      ? arrived
      : ({ error: t('Earlier_payment_has_arrived') } as Reply<Beside>)
  }

  const sent: Sent = { goods, goodsOf, knew: before.success?.map((one) => String(idOf(one))) }
  await note(goods, sent)
  try {
    const reply = (await send()) as Reply<Beside>
    sent.page = reply.success && reply.redirectLink
    await note(goods, ...(sent.page ? [sent] : []))
    return reply
  } catch (failure) {
    if (!(failure instanceof NoAnswer)) throw failure
    // He has waited long enough where the line is silent.
    const silence = new Promise<undefined>((resolve) => setTimeout(resolve, 10_000))
    const look = async () => {
      const after = await list()
      return sent.knew && after.success && findArrived(sent, after.success)
    }
    const arrived = await Promise.race([ifAnswered(look()), whileHere(silence)])
    if (!arrived) throw failure
    await note(goods)
    return arrived
  }
}
