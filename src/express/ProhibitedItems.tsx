import { t } from '#/core/translations'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** Lists the goods that cannot be sent. */
export default function ProhibitedItems() {
  return (
    <Screen>
      <Text variant="row" color={colors.DEFAULT_FONT_COLOR}>
        {t('prohibited_items_content')}
      </Text>
    </Screen>
  )
}
