import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useHeader } from '#/ui/headerInFront'
import { backwards, Icon } from '#/ui/Icon'
import { nameOf } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, disc, edge, shadows } from '#/ui/theme'

type BackButtonHeaderProps = { title?: string; textColor?: string; onPress: () => void }

/** A plain row with a back button below the status bar, for pages without a green band. */
export function BackButtonHeader({ title, textColor = '#000', onPress }: BackButtonHeaderProps) {
  const top = useSafeAreaInsets().top + 8
  const onTitleLayout = useHeader(top + buttonSize)
  return (
    <View style={[styles.row, { paddingTop: top }]}>
      <Touchable accessibilityLabel={nameOf('back')} hitSlop={4} onPress={onPress} style={styles.button}>
        <Icon fontAwesome={backwards('angle-left', 'angle-right')} size={30} color="#000" />
      </Touchable>
      <View style={styles.title} onLayout={onTitleLayout}>
        <Text variant="title" color={textColor} numberOfLines={1} maxFontSizeMultiplier={1.1}>
          {title}
        </Text>
      </View>
    </View>
  )
}

const buttonSize = 40

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 24, paddingHorizontal: edge },
  button: {
    ...disc(buttonSize),
    backgroundColor: colors.WHITE_COLOR,
    boxShadow: shadows.card,
  },
  title: { flex: 1 },
})
