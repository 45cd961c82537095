import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Icon } from '#/ui/Icon'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, radii } from '#/ui/theme'

type ChoiceFieldProps = {
  /** What it asks for: shown until something is chosen, and its name. */
  label: string
  value?: string
  /** Opens the choice. Without it the field is only drawn, as the anchor of a popover. */
  onPress?: () => void
  /** It failed a check. */
  error?: boolean
  disabled?: boolean
  /** A picture or an icon before the text. */
  start?: ReactNode
  hasArrow?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * Looks like a field, and opens a sheet or a popover to choose from. A long value takes a second line; one that is
 * written in two lines is small and needs the arrow's room.
 */
export function ChoiceField({
  label,
  value,
  onPress,
  error = false,
  disabled = false,
  start,
  hasArrow = true,
  style,
}: ChoiceFieldProps) {
  const hasTwoLines = !!value?.includes('\n')
  const content = (
    <>
      {start}
      <Text
        size={hasTwoLines ? 12 : 14}
        rtl={{ size: hasTwoLines ? 12 : 15 }}
        color={value ? colors.HEADING : error ? colors.ERROR : colors.SECONDARY}
        numberOfLines={2}
        maxFontSizeMultiplier={hasTwoLines ? 1 : undefined}
        style={styles.text}
      >
        {value || label}
      </Text>
      {hasArrow && !hasTwoLines && (
        <View style={styles.arrow}>
          <Icon name="keyboard-arrow-down" size={20} color={colors.SECONDARY} />
        </View>
      )}
    </>
  )
  const box = [styles.box, error && { borderColor: colors.ERROR }, disabled && { opacity: 0.5 }, style]
  return onPress ? (
    <Touchable
      accessibilityLabel={value ? `${label}, ${value}` : label}
      disabled={disabled}
      onPress={onPress}
      style={box}
    >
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
    height: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
  },
  text: { flex: 1 },
  // The arrow is narrower than its letter.
  arrow: { marginHorizontal: -4 },
})
