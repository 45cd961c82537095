import { type ApiReply, ifAnswered } from '#/core/client'
import { inOrder, load } from '#/core/load'
import type { SavedCard } from '#/core/records'
import { balanceAction, cardsAction, dispatch, getState } from '#/core/store'
import { paymentsApi } from '#/payments/api'

const askForCards = inOrder()
const askForBalance = inOrder()

export const getCardsList = (userID: string, onError?: (error: string | undefined) => void) => {
  const isNews = askForCards()
  const cardList = withoutWallet(paymentsApi.cardList({ userID }), [])
  return load(cardList, (cards) => isNews() && dispatch(cardsAction(cards)), onError)
}

/** There are others now, and only the service knows them: whoever shows them asks. */
export function forgetCards() {
  askForCards()()
  dispatch(cardsAction(null))
}

/** Cards may share their first digits, or their last ones. */
export function dropCard({ first, cardNumber }: SavedCard) {
  askForCards()()
  const left = getState().payments.cardsList?.filter((card) => card.first !== first || card.cardNumber !== cardNumber)
  dispatch(cardsAction(left ?? null))
}

/** What is in the wallet. The store learns it too, or that nobody knows: money may have moved since the last answer. */
export async function readBalance(userID: string) {
  const isNews = askForBalance()
  let amount: number | null = null
  try {
    const reply = await withoutWallet(paymentsApi.balanceInWallet({ userID }), { amount: 0 })
    amount = reply.success?.amount ?? null
    return reply
  } finally {
    if (isNews()) dispatch(balanceAction(amount))
  }
}

export const getWalletBalance = (userID: string) => ifAnswered(readBalance(userID))

/** A customer without a wallet is no failure: there is nothing in it, and nothing to list. */
export async function withoutWallet<Payload>(call: Promise<ApiReply<Payload>>, nothing: Payload) {
  const reply = await call
  return reply.error === 'No wallet exists for this user.' ? { success: nothing } : reply
}
