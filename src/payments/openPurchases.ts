import { sha256 } from 'js-sha256'
import type { RouteName } from '#/core/navigation'
import { customerID } from '#/core/session'
import { randomId } from '#/platform/randomId'
import { storage } from '#/platform/storage'

/**
 * Remembers each purchase from the moment its request goes out until the customer has been told how it ended. What stays
 * here may have been paid although no answer came, so the customer is asked before he buys the same kind of thing again.
 * The notes outlive a restart and a sign-out, and count for their own customer only.
 */

/** Each kind of purchase, with the screen that lists what the customer has bought. */
export const purchases = {
  trucks: 'MyOrderScreen',
  boxes: 'MyOrderScreen',
  trips: 'MyOrderScreen',
  packages: 'MonthlyTrip',
  contracts: 'MonthlyContractListScreen',
  topUps: 'WalletTransactionsScreen',
} satisfies Record<string, RouteName>

export type Purchase = keyof typeof purchases

/** The customer stands here as a hash of his id: nobody can read from the phone's storage who bought something. */
type Note = { id: string; customer: string; purchase: Purchase }

const key = 'openPurchases'
let notes: Promise<Note[]> | undefined

/** A phone that cannot read or write them has them until the app is closed: nobody is kept from paying. */
const notKept = (failure: unknown) => console.info('open purchases are not stored:', failure)

const read = () => {
  notes ??= storage
    .get(key)
    .then((stored): Note[] => JSON.parse(stored ?? '[]'))
    .catch((failure) => {
      notKept(failure)
      return []
    })
  return notes
}

async function change(to: (notes: Note[]) => Note[]) {
  notes = read().then(to)
  await storage.set(key, JSON.stringify(await notes)).catch(notKept)
}

const isMine = (purchase: Purchase) => {
  const customer = sha256(customerID())
  return (note: Note) => note.customer === customer && note.purchase === purchase
}

/** Notes a purchase whose request goes out now. Resolves to the id of the note. */
export async function openPurchase(purchase: Purchase) {
  const note = { id: randomId(), customer: sha256(customerID()), purchase }
  await change((all) => [...all, note])
  return note.id
}

/** The customer has been told how this purchase ended. */
export const closePurchase = (id: string) => change((all) => all.filter((note) => note.id !== id))

export const hasOpenPurchase = async (purchase: Purchase) => (await read()).some(isMine(purchase))

/** The customer wants to buy again, whatever became of the earlier purchases of this kind. */
export const forgetOpenPurchases = (purchase: Purchase) => {
  const isForgotten = isMine(purchase)
  return change((all) => all.filter((note) => !isForgotten(note)))
}
