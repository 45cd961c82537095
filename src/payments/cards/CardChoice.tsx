import type { ComponentProps, ReactNode } from 'react'
import type { SavedCard } from '#/core/records'
import { CardRow, cardKey } from '#/payments/cards/CardRow'
import { CvvField } from '#/payments/cards/CvvField'

export type CardChoiceProps = Omit<ComponentProps<typeof CvvField>, 'ref'> & {
  cards: SavedCard[]
  isSelected: (card: SavedCard) => boolean
  onSelect: (card: SavedCard) => void
  /** Below the chosen card: the way to pay with it at once. */
  foot?: ReactNode
  /** Other rows follow below the last card. */
  goesOn?: boolean
}

/** The saved cards, to pay with one of them. The chosen one asks for its code. */
export const CardChoice = ({ cards, isSelected, onSelect, foot, goesOn = false, ...code }: CardChoiceProps) =>
  cards.map((card, index) => (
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
  ))
