import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { fieldName } from '#/ui/names'
import { Text } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, touchSize } from '#/ui/theme'

type ChoiceProps = {
  title: string
  /** Small text below the title. */
  text?: ReactNode
  isChosen: boolean
  /** Fills the box with green when it is chosen, instead of only drawing its border green. */
  isFilled?: boolean
  disabled?: boolean
  error?: boolean
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** One of a few options that stand side by side. */
export function Choice({ title, text, isChosen, isFilled = false, disabled, error, onPress, style }: ChoiceProps) {
  const color = isChosen ? (isFilled ? colors.WHITE_COLOR : colors.PRIMARY_GREEN) : undefined
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      accessibilityLabel={error ? fieldName(title, { value: title, error }) : undefined}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.choice,
        isChosen && { borderColor: colors.PRIMARY_GREEN },
        isChosen && isFilled && { backgroundColor: colors.PRIMARY_GREEN },
        error && { borderColor: colors.ERROR },
        disabled && { opacity: 0.5 },
        style,
      ]}
    >
      <Text variant="heading" color={color} align="center">
        {title}
      </Text>
      {text && (
        <Text variant="secondary" color={color ?? colors.DEFAULT_FONT_COLOR} align="center">
          {text}
        </Text>
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  choice: {
    minHeight: touchSize,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: 9,
    backgroundColor: colors.WHITE_COLOR,
  },
})
