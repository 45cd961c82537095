import { get, post } from '#/core/client'
import type { SavedCard } from '#/core/records'

export const paymentsApi = {
  /** A user without a wallet gets the error "No wallet exists for this user." */
  cardList: get<{ userID: string }, SavedCard[]>('BASE_API_PAYMENT', '/api/v1/cards/card/list'),
  balanceInWallet: post<{ userID: string }, { amount: number }>(
    'BASE_API_PAYMENT',
    '/api/v1/payments/payment/balanceInWallet',
  ),
}
