import { t } from '#/core/translations'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** What may not be sent. */
export default function ProhibitedItems() {
  return (
    <Screen>
      <Text size={16}>{t('prohibited_items_content')}</Text>
    </Screen>
  )
}
