import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { Icon } from '#/ui/Icon'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, fieldHeight, radii } from '#/ui/theme'

type ChoiceFieldProps = {
  /** What it asks for: in place of a value, then small above it. */
  label: string
  value?: string
  /** Opens the choice. Without it the field is only drawn, as the anchor of a popover. */
  onPress?: () => void
  /** It failed a check. */
  error?: boolean
  /** A picture or an icon before the text. */
  start?: ReactNode
  hasArrow?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * Looks like a field, and opens a sheet or a popover to choose from. A value that is written in two lines says by itself
 * what it is, and needs the room.
 */
export function ChoiceField({ label, value, onPress, error = false, start, hasArrow = true, style }: ChoiceFieldProps) {
  const isNarrow = useWindowDimensions().width < 380
  const hasTwoLines = !!value?.includes('\n')
  const content = (
    <>
      {start}
      <View style={styles.texts}>
        {value && !hasTwoLines && (
          <Text variant="caption" numberOfLines={1} maxFontSizeMultiplier={1.1}>
            {label}
          </Text>
        )}
        {value ? (
          <Text
            size={hasTwoLines ? 12 : 14}
            font={hasTwoLines ? 'regular' : 'medium'}
            color={colors.HEADING}
            numberOfLines={hasTwoLines ? 2 : 1}
            maxFontSizeMultiplier={hasTwoLines ? 1 : 1.1}
          >
            {value}
          </Text>
        ) : (
          <Text color={error ? colors.ERROR : colors.SECONDARY} numberOfLines={2}>
            {label}
          </Text>
        )}
      </View>
      {hasArrow && !hasTwoLines && !(value && isNarrow) && (
        <View style={styles.arrow}>
          <Icon name="keyboard-arrow-down" size={20} color={colors.SECONDARY} />
        </View>
      )}
    </>
  )
  const box = [styles.box, error && { borderColor: colors.ERROR }, style]
  return onPress ? (
    <Touchable accessibilityLabel={value ? `${label}, ${value}` : label} onPress={onPress} style={box}>
      {content}
    </Touchable>
  ) : (
    <View style={box}>{content}</View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: fieldHeight,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
  },
  texts: { flex: 1 },
  // The arrow is narrower than its letter.
  arrow: { marginHorizontal: -4 },
})
