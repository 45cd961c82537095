import type { ReactNode } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { nameFrom } from '#/ui/names'
import { Row } from '#/ui/Row'
import { Text, type TextProps } from '#/ui/Text'
import { Touchable } from '#/ui/Touchable'
import { colors, radii } from '#/ui/theme'

type FullButtonProps = {
  text?: string
  /** What the button acts on, for screen readers, if other buttons of the page have the same text. */
  about?: string
  /** Facts that the customer confirms, such as the price. They stand before the text, and `label` names them too. */
  children?: ReactNode
  /** Replaces the text for screen readers. */
  label?: string
  onPress: () => void
  /** Shows a spinner instead of the text and ignores presses. */
  loading?: boolean
  disabled?: boolean
  /** Green by default. `DANGER` is for actions that cannot be undone. */
  color?: string
  /** White with a coloured border and text, for an action beside the main one. */
  outline?: boolean
  style?: StyleProp<ViewStyle>
  textProps?: Pick<TextProps, 'size' | 'font' | 'rtl' | 'style' | 'numberOfLines'>
}

/** The main action of a form or a sheet, in full width. For buttons side by side, use `style={{ flex: 1 }}`. */
export function FullButton({
  text,
  about,
  children,
  label = text,
  onPress,
  loading = false,
  disabled = false,
  color = colors.PRIMARY_GREEN,
  outline = false,
  style,
  textProps,
}: FullButtonProps) {
  const action = (
    <Text
      size={19}
      rtl={{ size: 22, font: 'bold' }}
      color={disabled ? '#444444' : outline ? color : colors.WHITE_COLOR}
      align="center"
      numberOfLines={1}
      maxFontSizeMultiplier={1.05}
      style={children ? { flexShrink: 0 } : undefined}
      {...textProps}
    >
      {text}
    </Text>
  )
  return (
    <Touchable
      accessibilityLabel={nameFrom(label, about) || undefined}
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
      ) : children ? (
        <Row apart style={styles.facts}>
          {children}
          {action}
        </Row>
      ) : (
        action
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
  facts: { alignSelf: 'stretch', paddingHorizontal: 16 },
  disabled: { backgroundColor: colors.MUTED_COLOR, borderColor: colors.MUTED_COLOR },
})
