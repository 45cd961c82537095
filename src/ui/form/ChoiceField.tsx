import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { Icon } from '#/ui/Icon'
import { fieldName, nameFrom } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, fieldHeight, radii } from '#/ui/theme'

type ChoiceFieldProps = {
  /** Shown instead of a value, and small above a chosen one. */
  label: string
  value?: string
  /** Opens the choices. Leave it out for the anchor of a `Popover`, which handles the press itself. */
  onPress?: () => void
  /** Marks the field as invalid. */
  error?: boolean
  /** A picture or an icon before the text. */
  start?: ReactNode
  hasArrow?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * Looks like a text field, but opens a sheet or a popover with choices. A value with two lines is shown without label
 * and arrow, since it needs their room, and on the narrowest phones also without the picture.
 */
export function ChoiceField({ label, value, onPress, error = false, start, hasArrow = true, style }: ChoiceFieldProps) {
  const { width } = useWindowDimensions()
  const hasTwoLines = !!value?.includes('\n')
  const content = (
    <>
      {!(hasTwoLines && width < 340) && start}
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
          <Text color={error ? colors.ERROR : colors.SECONDARY} numberOfLines={2} maxFontSizeMultiplier={1.1}>
            {label}
          </Text>
        )}
      </View>
      {hasArrow && !hasTwoLines && !(value && width < 380) && (
        <View style={styles.arrow}>
          <Icon name="keyboard-arrow-down" size={20} color={colors.SECONDARY} />
        </View>
      )}
    </>
  )
  const box = [styles.box, error && { borderColor: colors.ERROR }, style]
  return onPress ? (
    <Touchable accessibilityLabel={fieldName(nameFrom(label, value), { value, error })} onPress={onPress} style={box}>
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
  // The icon has empty margins.
  arrow: { marginHorizontal: -4 },
})
