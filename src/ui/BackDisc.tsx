import { StyleSheet } from 'react-native'
import { backwards, Icon } from '#/ui/Icon'
import { nameOf } from '#/ui/names'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, shadows } from '#/ui/theme'

/** A round white back button, for light bars and over maps. */
export const BackDisc = ({ onPress }: { onPress: () => void }) => (
  <Touchable accessibilityLabel={nameOf('back')} onPress={onPress} style={styles.disc}>
    <Icon name={backwards('keyboard-arrow-left', 'keyboard-arrow-right')} size={25} color="#334856" />
  </Touchable>
)

const styles = StyleSheet.create({
  disc: { ...disc(50), backgroundColor: colors.WHITE_COLOR, boxShadow: shadows.card },
})
