import { type ApiReply, ifAnswered } from '#/core/client'
import { load, requestsInOrder } from '#/core/load'
import type { SavedCard } from '#/core/records'
import { balanceAction, cardsAction, dispatch, getState } from '#/core/store'
import { paymentsApi } from '#/payments/api'

const cardRequests = requestsInOrder()
const balanceRequests = requestsInOrder()

export const getCardsList = (userID: string, onError?: (error: string | undefined) => void) => {
  const isNewest = cardRequests.begin()
  const cardList = withoutWallet(paymentsApi.cardList({ userID }), [])
  return load(cardList, (cards) => isNewest() && dispatch(cardsAction(cards)), onError)
}

/** A card was added: clears the saved cards in the store, so that the next screen loads them. */
export function forgetCards() {
  cardRequests.dropAnswers()
  dispatch(cardsAction(null))
}

/** Removes a deleted card from the store. Compares first and last digits, since neither alone is unique. */
export function dropCard({ first, cardNumber }: SavedCard) {
  cardRequests.dropAnswers()
  const left = getState().payments.cardsList?.filter((card) => card.first !== first || card.cardNumber !== cardNumber)
  dispatch(cardsAction(left ?? null))
}

/**
 * Loads the balance of the wallet, also into the store. After a failure the store has none: the old balance may be
 * wrong, since the customer may have paid meanwhile.
 */
export async function readBalance(userID: string) {
  const isNewest = balanceRequests.begin()
  let amount: number | null = null
  try {
    const reply = await withoutWallet(paymentsApi.balanceInWallet({ userID }), { amount: 0 })
    amount = reply.success?.amount ?? null
    return reply
  } finally {
    if (isNewest()) dispatch(balanceAction(amount))
  }
}

export const getWalletBalance = (userID: string) => ifAnswered(readBalance(userID))

/** Turns the refusal of a customer without a wallet into a success with `nothing`: an empty list, or a balance of 0. */
export async function withoutWallet<Payload>(call: Promise<ApiReply<Payload>>, nothing: Payload) {
  const reply = await call
  return reply.error === 'No wallet exists for this user.' ? { success: nothing } : reply
}
