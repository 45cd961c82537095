import { sha256 } from 'js-sha256'
import type { RouteName } from '#/core/navigation'
import { customerID } from '#/core/session'
import { randomId } from '#/platform/randomId'
import { storage } from '#/platform/storage'

/**
 * The phone notes each purchase before its request goes out, and deletes the note once the customer has been told the
 * result. A note that is left belongs to a purchase whose answer was lost, and which may have been paid. The customer is
 * then asked before buying something of the same kind again.
 *
 * The notes outlive a restart and a sign-out. Each customer is asked only about purchases of his own.
 */

/** Each kind of purchase, with the screen that shows what the customer has bought or still owes. */
export const purchaseLists = {
  trucks: 'MyOrderScreen',
  boxes: 'MyOrderScreen',
  trips: 'MyOrderScreen',
  packages: 'MonthlyTrip',
  contracts: 'MonthlyContractListScreen',
  topUps: 'WalletTransactionsScreen',
  credit: 'AccountSummaryScreen',
} satisfies Record<string, RouteName>

export type Purchase = keyof typeof purchaseLists

/** `customer` is a hash of the customer's id, so that the phone's storage does not tell who has bought something. */
type Note = { id: string; customer: string; purchase: Purchase }

const key = 'openPurchases'
let notes: Promise<Note[]> | undefined

/** If the phone's storage fails, the notes last until the app is closed, and the customer can pay all the same. */
const read = () => {
  notes ??= storage
    .get(key)
    .then((stored): Note[] => JSON.parse(stored ?? '[]'))
    .catch((failure) => {
      console.info('open purchases cannot be read:', failure)
      return []
    })
  return notes
}

async function change(to: (notes: Note[]) => Note[]) {
  notes = read().then(to)
  await storage.set(key, JSON.stringify(await notes))
}

/** Finds the notes on such purchases of the signed-in customer. */
const ownNotes = (purchase: Purchase) => {
  const customer = sha256(customerID())
  return (note: Note) => note.customer === customer && note.purchase === purchase
}

/** Adds a note, and returns its id. It replaces the earlier ones: the customer was asked about them. */
export async function notePurchase(purchase: Purchase) {
  const isOwn = ownNotes(purchase)
  const note = { id: randomId(), customer: sha256(customerID()), purchase }
  await change((all) => [...all.filter((one) => !isOwn(one)), note])
  return note.id
}

export const deleteNote = (id: string) => change((all) => all.filter((note) => note.id !== id))

export async function hasNotes(purchase: Purchase) {
  const isOwn = ownNotes(purchase)
  return (await read()).some(isOwn)
}
