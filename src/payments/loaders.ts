import type { ApiReply } from '#/core/client'
import { afterInterruption, requestsInOrder } from '#/core/load'
import type { SavedCard } from '#/core/records'
import { customerID, signedInUser } from '#/core/session'
import { balanceAction, cardsAction, dispatch, getState, hasAllCardsAction } from '#/core/store'
import { paymentsApi } from '#/payments/api'

/** Load the balance and the saved cards into the store. After a failure the store keeps what it has. */

const cardRequests = requestsInOrder()
const balanceRequests = requestsInOrder()
const known = () => getState().payments

export async function getCardsList(onError?: (error: string | undefined) => void) {
  if (!known().hasAllCards) dispatch(hasAllCardsAction(undefined))
  const reply = await cardRequests.load(
    () => withoutWallet(paymentsApi.cardList({ userID: customerID() }), []),
    (cards) => {
      // Nobody can pay with a card without a number.
      dispatch(cardsAction(cards.filter(({ cardNumber }) => cardNumber)))
      dispatch(hasAllCardsAction(true))
    },
    onError,
  )
  if (!reply?.success && !known().hasAllCards) dispatch(hasAllCardsAction(null))
}

/** Loads the cards after one was added. The earlier ones stay until then. */
export function renewCards() {
  cardRequests.dropAnswers()
  dispatch(hasAllCardsAction(null))
  void getCardsList()
}

/** Removes a deleted card from the store. Compares first and last digits, since neither alone is unique. */
export function dropCard({ first, cardNumber }: SavedCard) {
  cardRequests.dropAnswers()
  const left = known().cardsList?.filter((card) => card.first !== first || card.cardNumber !== cardNumber)
  dispatch(cardsAction(left ?? null))
}

export async function getWalletBalance() {
  if (known().balance === null) dispatch(balanceAction(undefined))
  const reply = await balanceRequests.load(
    () => withoutWallet(paymentsApi.balanceInWallet({ userID: customerID() }), { amount: 0 }),
    ({ amount }) => dispatch(balanceAction(amount ?? null)),
  )
  if (!reply?.success && known().balance === undefined) dispatch(balanceAction(null))
  return reply
}

/** Loads the balance after a payment. The store is emptied first, so that nobody reads the old balance. */
export function renewBalance() {
  balanceRequests.dropAnswers()
  dispatch(balanceAction(null))
  void getWalletBalance()
}

afterInterruption(() => {
  if (!signedInUser()) return
  void getWalletBalance()
  void getCardsList()
})

/** Turns the refusal of a customer without a wallet into a success with `nothing`: an empty list, or a balance of 0. */
export async function withoutWallet<Payload>(call: Promise<ApiReply<Payload>>, nothing: Payload) {
  const reply = await call
  return reply.error === 'No wallet exists for this user.' ? { success: nothing } : reply
}
