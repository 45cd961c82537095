import { load } from '#/core/load'
import { balanceAction, cardsAction, dispatch } from '#/core/store'
import { paymentsApi } from '#/payments/api'

export const getCardsList = (userID: string, onError?: (error: string | undefined) => void) =>
  load(paymentsApi.cardList({ userID }), (cards) => dispatch(cardsAction(cards)), onError)

export const getWalletBalance = (userID: string) =>
  load(paymentsApi.balanceInWallet({ userID }), ({ amount }) => dispatch(balanceAction(amount)))
