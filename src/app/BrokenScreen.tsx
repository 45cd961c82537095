import { t } from '#/core/translations'
import { restartApp } from '#/platform/app'
import { FullButton } from '#/ui/FullButton'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'

/** Replaces a screen that cannot be drawn, and restarts the app. */
export const BrokenScreen = () => (
  <Screen
    scrolls={false}
    style={{ justifyContent: 'center', padding: 24 }}
    footer={<FullButton text={t('Try_again')} onPress={restartApp} />}
  >
    <Text variant="heading" align="center">
      {t('something_went_wrong_Please_try_again_later')}
    </Text>
  </Screen>
)
