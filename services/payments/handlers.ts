import type { paymentsApi } from '#/payments/api'
import type { Handlers } from '../handlers'
import { balanceOf, cards } from './wallets'

export const paymentsHandlers: Handlers<typeof paymentsApi> = {
  cardList: ({ userID }, books) => cards(books).get(userID) ?? [],
  balanceInWallet: ({ userID }, books) => ({ amount: balanceOf(books, userID) }),
}
