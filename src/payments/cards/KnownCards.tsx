import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { SavedCard } from '#/core/records'
import { useProfile, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { cardRowHeight } from '#/payments/cards/CardRow'
import { getCardsList } from '#/payments/loaders'
import { useMissing } from '#/payments/useMissing'
import { TextButton } from '#/ui/TextButton'

type KnownCardsProps = {
  /** Called with the error text if the service refuses to list the cards. */
  onRefused?: (error: string | undefined) => void
  children: (cards: SavedCard[]) => ReactNode
}

/** Draws the saved cards. If the store lacks them, loads them, and shows a button to try again after a failure. */
export function KnownCards({ onRefused, children }: KnownCardsProps) {
  const { userID = '' } = useProfile()
  const cards = useStore((state) => state.payments.cardsList)
  const isMissing = cards === null && userID !== ''
  const { hasFailed, askAgain } = useMissing(isMissing, () => getCardsList(userID, onRefused))
  if (!isMissing) return children(cards ?? [])
  return (
    <View style={{ height: cardRowHeight, justifyContent: 'center' }}>
      <TextButton text={t('Try_again')} loading={!hasFailed} onPress={askAgain} />
    </View>
  )
}
