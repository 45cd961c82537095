import type { ReactNode } from 'react'
import type { SavedCard } from '#/core/records'
import { useProfile, useStore } from '#/core/store'
import { cardRowHeight } from '#/payments/cards/CardRow'
import { Known } from '#/payments/Known'
import { getCardsList } from '#/payments/loaders'

type KnownCardsProps = {
  /** Called with the error text if the service refuses to list the cards. */
  onRefused?: (error: string | undefined) => void
  children: (cards: SavedCard[]) => ReactNode
}

/** The saved cards. Guests have none. */
export function KnownCards({ onRefused, children }: KnownCardsProps) {
  const { userID = '' } = useProfile()
  const cards = useStore((state) => state.payments.cardsList)
  const load = () => getCardsList(userID, onRefused)
  return (
    <Known key={userID} data={userID ? cards : []} load={load} height={cardRowHeight}>
      {children}
    </Known>
  )
}
