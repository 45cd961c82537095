import { ActivityIndicator } from 'react-native'
import { nameFrom } from '#/ui/names'
import { Text, type TextProps } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, touchSize } from '#/ui/theme'

type TextButtonProps = Pick<TextProps, 'size' | 'font' | 'rtl' | 'color'> & {
  text: string
  /** What the button acts on, for screen readers, if other buttons of the page have the same text. */
  about?: string
  onPress: () => void
  /** Shows a spinner instead of the text. */
  loading?: boolean
  disabled?: boolean
}

/** A button without a background, for minor actions like "Skip" or "Resend". */
export function TextButton({
  text,
  about,
  onPress,
  loading = false,
  disabled = false,
  color,
  ...type
}: TextButtonProps) {
  return (
    <Touchable
      darkens
      accessibilityLabel={nameFrom(text, about)}
      accessibilityState={{ disabled: disabled || loading, busy: loading }}
      disabled={disabled || loading}
      onPress={onPress}
      style={{ minHeight: touchSize, minWidth: touchSize, alignItems: 'center', justifyContent: 'center' }}
    >
      {loading ? (
        <ActivityIndicator size="small" color={colors.PRIMARY_GREEN} />
      ) : (
        <Text font="medium" {...type} color={disabled ? colors.MUTED_COLOR : (color ?? colors.PRIMARY_GREEN)}>
          {text}
        </Text>
      )}
    </Touchable>
  )
}
