import { StyleSheet, View } from 'react-native'
import { t } from '#/core/translations'
import { Sheet } from '#/ui/Sheet'
import { TextButton } from '#/ui/TextButton'
import { colors } from '#/ui/theme'

type RemoveFavoriteLocationProps = {
  isVisible: boolean
  onClose: () => void
  onRemoveFavoritePress: () => void
  isDropLocation: boolean
}

export const RemoveFavoriteLocation = ({
  isVisible,
  onClose,
  onRemoveFavoritePress,
  isDropLocation,
}: RemoveFavoriteLocationProps) => (
  <Sheet
    open={isVisible}
    onClose={onClose}
    title={t(isDropLocation ? 'remove_Drop_Location' : 'remove_Favourite_Location')}
  >
    <View style={styles.action}>
      <TextButton text={t('Delete')} size={16} color={colors.DANGER} onPress={onRemoveFavoritePress} />
    </View>
  </Sheet>
)

const styles = StyleSheet.create({
  action: { paddingVertical: 4, borderTopWidth: 1, borderBottomWidth: 1, borderColor: colors.LINE },
})
