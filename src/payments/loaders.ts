import type { ApiReply } from '#/core/client'
import { inOrder, load } from '#/core/load'
import { balanceAction, cardsAction, dispatch } from '#/core/store'
import { paymentsApi } from '#/payments/api'

export const getCardsList = (userID: string, onError?: (error: string | undefined) => void) =>
  load(paymentsApi.cardList({ userID }), (cards) => dispatch(cardsAction(cards)), onError)

const askForBalance = inOrder()

export function getWalletBalance(userID: string) {
  const isNews = askForBalance()
  return load(paymentsApi.balanceInWallet({ userID }), ({ amount }) => isNews() && dispatch(balanceAction(amount)))
}

/** A customer without a wallet is no failure: there is nothing in it, and nothing to list. */
export async function withoutWallet<Payload>(call: Promise<ApiReply<Payload>>, nothing: Payload) {
  const reply = await call
  return reply.error === 'No wallet exists for this user.' ? { success: nothing } : reply
}
