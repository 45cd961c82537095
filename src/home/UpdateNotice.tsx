import { StyleSheet } from 'react-native'
import { config } from '#/core/config'
import { t } from '#/core/translations'
import { openLink } from '#/platform/links'
import { phone } from '#/platform/phone'
import { FullButton } from '#/ui/FullButton'
import { Logo } from '#/ui/Logo'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'

/** Replaces a home screen when the customer must install a new version of the app. */
export const UpdateNotice = () => (
  <Screen background={colors.WHITE_COLOR} style={styles.page}>
    <Logo width={161} height={70} />
    <Text variant="row" align="center">
      {t('There_is_a_new_update_to_our_App_Update_it_right_now_to_have_a_seamless_service')}
    </Text>
    <FullButton text={t('Update')} onPress={openStorePage} />
  </Screen>
)

const openStorePage = () => openLink(phone.os === 'android' ? config.PLAY_STORE_PAGE : config.APP_STORE_PAGE)

const styles = StyleSheet.create({
  page: { justifyContent: 'center', alignItems: 'center', gap: 24, paddingHorizontal: 32 },
})
