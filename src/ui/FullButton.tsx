import type { ReactNode } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Text, type TextProps } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, radii } from '#/ui/theme'

type FullButtonProps = {
  text?: string
  /** Drawn in place of the text, which then only says what the button is. */
  children?: ReactNode
  onPress: () => void
  /** Its work is under way: a spinner takes the place of the label, and presses are ignored. */
  loading?: boolean
  disabled?: boolean
  /** Green, unless what it does cannot be undone. */
  color?: string
  /** White, with border and text in its colour: for what stands beside the main action. */
  outline?: boolean
  style?: StyleProp<ViewStyle>
  textProps?: Pick<TextProps, 'size' | 'font' | 'rtl' | 'style' | 'numberOfLines'>
}

/** The main action of a form or a sheet, as wide as what holds it; side by side, give each `style={{ flex: 1 }}`. */
export function FullButton({
  text,
  children,
  onPress,
  loading = false,
  disabled = false,
  color = colors.PRIMARY_GREEN,
  outline = false,
  style,
  textProps,
}: FullButtonProps) {
  return (
    <Touchable
      accessibilityLabel={text || undefined}
      accessibilityState={{ disabled: disabled || loading, busy: loading }}
      disabled={disabled || loading}
      onPress={onPress}
      style={[
        styles.button,
        outline ? { borderWidth: 1, borderColor: color } : { backgroundColor: color },
        style,
        disabled && styles.disabled,
      ]}
    >
      {loading ? (
        <ActivityIndicator color="#414141" />
      ) : (
        (children ?? (
          <Text
            size={19}
            rtl={{ size: 22, font: 'bold' }}
            color={disabled ? '#444444' : outline ? color : colors.WHITE_COLOR}
            align="center"
            numberOfLines={1}
            {...textProps}
          >
            {text}
          </Text>
        ))
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    height: 52.5,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
  },
  disabled: { backgroundColor: colors.MUTED_COLOR, borderColor: colors.MUTED_COLOR },
})
