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

/** The saved cards. Guests have none. If a new card could not be loaded yet, the earlier ones are there without it. */
export function KnownCards({ onRefused, children }: KnownCardsProps) {
  const { userID } = useProfile()
  const { cardsList, hasAllCards } = useStore((state) => state.payments)
  const isComplete = userID ? hasAllCards : true
  const cards = userID ? cardsList : []
  const load = () => getCardsList(onRefused)
  return (
    <>
      {cards && (isComplete || cards.length > 0) && children(cards)}
      <Known key={userID} data={isComplete} load={load} height={cardRowHeight}>
        {() => null}
      </Known>
    </>
  )
}
