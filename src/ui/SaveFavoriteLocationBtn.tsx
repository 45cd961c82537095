import { ActivityIndicator, StyleSheet } from 'react-native'
import favorite from '#/assets/images/favorite.png'
import { useProfile } from '#/core/store'
import { t } from '#/core/translations'
import { Picture } from '#/ui/Picture'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, touchSize } from '#/ui/theme'

type SaveFavoriteLocationBtnProps = { isLoading: boolean; onSavePress: () => void }

/** Saves the chosen place under a name. Hidden for guests, who cannot save places. */
export function SaveFavoriteLocationBtn({ isLoading, onSavePress }: SaveFavoriteLocationBtnProps) {
  const isGuest = !useProfile().userID
  if (isGuest) return null
  if (isLoading) return <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} style={{ marginEnd: 10 }} />
  return (
    <Touchable accessibilityLabel={t('Save')} onPress={onSavePress} style={styles.link}>
      <Picture source={favorite} width={13} height={16} />
      <Text font="bold" color={colors.PRIMARY_GREEN}>
        {t('Save')}
      </Text>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  link: { minHeight: touchSize, flexDirection: 'row', alignItems: 'center', gap: 6, paddingStart: 8 },
})
