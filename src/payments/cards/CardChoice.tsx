import type { ComponentProps, ReactNode } from 'react'
import type { SavedCard } from '#/core/records'
import { CardRow, cardKey } from '#/payments/cards/CardRow'
import { CvvField } from '#/payments/cards/CvvField'

export type CardChoiceProps = Omit<ComponentProps<typeof CvvField>, 'ref'> & {
  cards: SavedCard[]
  isSelected: (card: SavedCard) => boolean
  onSelect: (card: SavedCard) => void
  /** Shown below the chosen card: a button to pay with it. */
  foot?: ReactNode
  /** Other rows follow: a line separates them from the last card. */
  goesOn?: boolean
}

/** Lets the customer choose a saved card, and enter its security code. */
export const CardChoice = ({ cards, isSelected, onSelect, foot, goesOn = false, ...code }: CardChoiceProps) => (
  <>
    {cards.map((card, index) => (
      <CardRow
        key={cardKey(card)}
        card={card}
        selected={isSelected(card)}
        onPress={() => onSelect(card)}
        foot={foot}
        isLast={!goesOn && index === cards.length - 1}
      >
        <CvvField {...code} />
      </CardRow>
    ))}
  </>
)
