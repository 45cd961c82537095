import type { ComponentProps } from 'react'
import { t } from '#/core/translations'
import { CardChoice, type CardChoiceProps } from '#/payments/cards/CardChoice'
import { KnownCards } from '#/payments/cards/KnownCards'
import { Card } from '#/ui/Card'
import { Text } from '#/ui/Text'

type AddedCardsProps = Omit<CardChoiceProps, 'cards'> & Pick<ComponentProps<typeof KnownCards>, 'onRefused'>

/** The saved cards under a heading, which is also there while they load, or if there are none. */
export const AddedCards = ({ onRefused, ...choice }: AddedCardsProps) => (
  <>
    <Text variant="heading" style={{ marginTop: 12, textTransform: 'uppercase' }}>
      {t('Added_cards')}
    </Text>
    <KnownCards onRefused={onRefused}>
      {(cards) =>
        cards.length === 0 ? (
          <Text align="center">{t('No_cards_are_added')}</Text>
        ) : (
          <Card style={{ paddingVertical: 0 }}>
            <CardChoice cards={cards} {...choice} />
          </Card>
        )
      }
    </KnownCards>
  </>
)
