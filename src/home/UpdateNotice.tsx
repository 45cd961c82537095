import { StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { config } from '#/core/config'
import { getState, useStore } from '#/core/store'
import { t } from '#/core/translations'
import { openLink } from '#/platform/links'
import { phone } from '#/platform/phone'
import { FullButton } from '#/ui/FullButton'
import { Logo } from '#/ui/Logo'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { colors } from '#/ui/theme'
import { useOnceInFront } from '#/ui/useOnceInFront'

/**
 * Whether a home screen must show the notice. If the store is slow to answer, what the customer has begun on an open
 * screen stays, and the notice comes when the screen is opened again.
 */
export function useIsAppUpdate() {
  const [isAppUpdate] = useState(() => getState().isAppUpdate)
  return isAppUpdate
}

/**
 * Opens a home screen again if the store has answered after it was opened, so that it shows the notice. Stands only on a
 * screen where the customer has begun nothing.
 */
export function LateUpdateNotice() {
  const navigation = useNavigation()
  const { name } = useRoute()
  const isAppUpdate = useStore((state) => state.isAppUpdate)
  const { onceInFront } = useOnceInFront()
  useEffect(() => {
    if (isAppUpdate) onceInFront(() => navigation.dispatch(StackActions.replace(name)))
  }, [isAppUpdate, onceInFront, navigation, name])
  return null
}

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
