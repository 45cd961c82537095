import { StyleSheet, View } from 'react-native'
import { backwards, Icon } from '#/ui/Icon'
import { nameOf } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, shadows } from '#/ui/theme'

type BackButtonHeaderProps = { title?: string; textColor?: string; onPress: () => void }

/** A plain row with a back button, for pages without a green band. */
export function BackButtonHeader({ title, textColor = '#000', onPress }: BackButtonHeaderProps) {
  return (
    <View style={styles.row}>
      <Touchable accessibilityLabel={nameOf('back')} hitSlop={4} onPress={onPress} style={styles.button}>
        <Icon fontAwesome={backwards('angle-left', 'angle-right')} size={30} color="#000" />
      </Touchable>
      <Text variant="title" color={textColor} numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 24 },
  button: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.card,
  },
  title: { flex: 1 },
})
