import { t } from '#/core/translations'
import { CardChoice, type CardChoiceProps } from '#/payments/cards/CardChoice'
import { Card } from '#/ui/Card'
import { Loader } from '#/ui/Loader'
import { Text } from '#/ui/Text'

/** The saved cards under a heading of their own, also while they are on their way and where there are none. */
export const AddedCards = ({ isLoading, ...choice }: CardChoiceProps & { isLoading: boolean }) => (
  <>
    <Text variant="heading" style={{ marginTop: 12, textTransform: 'uppercase' }}>
      {t('Added_cards')}
    </Text>
    {isLoading ? (
      <Loader size="small" />
    ) : choice.cards.length === 0 ? (
      <Text align="center">{t('No_cards_are_added')}</Text>
    ) : (
      <Card style={{ paddingVertical: 0 }}>
        <CardChoice {...choice} />
      </Card>
    )}
  </>
)
