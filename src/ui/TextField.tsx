import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native'
import { withoutExtras } from '#/core/typing'
import { isRightToLeft } from '#/platform/direction'
import { phone } from '#/platform/phone'
import { fontStyle, lineTrim } from '#/ui/fonts'
import { fieldName } from '#/ui/names'
import { runsRightToLeft } from '#/ui/runsRightToLeft'
import { Text } from '#/ui/Text'
import { colors, maxFontScale, noOutline, radii } from '#/ui/theme'

/** Keyboard and autofill for each kind of text. */
const kinds = {
  text: {},
  name: { autoComplete: 'name', autoCapitalize: 'words' },
  email: { inputMode: 'email', autoComplete: 'email', autoCapitalize: 'none', autoCorrect: false },
  phone: { inputMode: 'tel', autoComplete: 'tel' },
  number: { inputMode: 'numeric', autoComplete: 'off' },
  decimal: { inputMode: 'decimal', autoComplete: 'off' },
  code: { inputMode: 'numeric', autoComplete: 'one-time-code' },
} as const satisfies Record<string, TextInputProps>

/** An iPhone makes the selection pale by itself; Android would hide the selected text behind a solid colour. */
const selectionColor = phone.os === 'android' ? '#0D9D5740' : colors.PRIMARY_GREEN

export type TextFieldProps = Omit<TextInputProps, 'style' | 'inputMode' | 'keyboardType' | 'value'> & {
  value: string | undefined
  kind?: keyof typeof kinds
  /** Shown above the field. Without a label, screen readers use the placeholder. */
  label?: string
  /** Help below the label. */
  hint?: string
  /** Marks the field as invalid. */
  error?: boolean
  /** Shown before and after the text. */
  start?: ReactNode
  end?: ReactNode
  /** Style of the box. */
  style?: StyleProp<ViewStyle>
  /** Style of the text. */
  inputStyle?: TextInputProps['style']
  ref?: Ref<TextInput>
}

export function TextField({
  value,
  kind = 'text',
  label,
  hint,
  error = false,
  start,
  end,
  style,
  inputStyle,
  ref,
  onFocus,
  onBlur,
  onChangeText,
  ...props
}: TextFieldProps) {
  const input = useRef<TextInput>(null)
  useImperativeHandle(ref, () => input.current as TextInput)
  const [hasFocus, setHasFocus] = useState(false)
  /**
   * What was just typed. The field of a sheet gets its new `value` one drawing later, and would meanwhile put the old
   * text back under the phone's keyboard.
   */
  const [typed, setTyped] = useState<string>()
  // biome-ignore lint/correctness/useExhaustiveDependencies: the typed text counts for one drawing
  useEffect(() => setTyped(undefined), [typed])
  /** Numbers and e-mail addresses run left to right in every language. */
  const ltr = kind !== 'text' && kind !== 'name'
  // The text is aligned to the side on which the placeholder began.
  const isFromRight = isRightToLeft() && !(ltr && isLatin(props.placeholder))
  const isRightToLeftText = ltr ? isFromRight && !value : runsRightToLeft(value ?? '', isFromRight)

  const box = (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => input.current?.focus()}
      style={[
        styles.box,
        props.multiline && styles.high,
        hasFocus && styles.focused,
        error && { borderColor: colors.ERROR },
        props.editable === false && { backgroundColor: colors.DEFAULT_BG_COLOR },
        style,
      ]}
    >
      {start}
      <TextInput
        aria-invalid={error}
        placeholderTextColor={colors.MUTED_COLOR}
        cursorColor={colors.PRIMARY_GREEN}
        selectionColor={selectionColor}
        // Without a colour of their own, Android's handles would be as pale as the selection.
        selectionHandleColor={colors.PRIMARY_GREEN}
        // On iPhones, a field that scrolls by itself stays under the keyboard. This one grows with its text.
        scrollEnabled={false}
        maxFontSizeMultiplier={maxFontScale}
        {...kinds[kind]}
        {...props}
        accessibilityLabel={fieldName(props.accessibilityLabel ?? label ?? props.placeholder ?? '', { value, error })}
        ref={input}
        value={typed ?? value ?? ''}
        onChangeText={(text) => {
          const cleaned = withoutExtras(kind, text)
          setTyped(cleaned)
          onChangeText?.(cleaned)
        }}
        onFocus={(event) => {
          setHasFocus(true)
          onFocus?.(event)
        }}
        onBlur={(event) => {
          setHasFocus(false)
          onBlur?.(event)
        }}
        style={[
          styles.input,
          fontStyle('regular'),
          { writingDirection: isRightToLeftText ? 'rtl' : 'ltr', textAlign: isFromRight ? 'right' : 'left' },
          props.multiline && styles.lines,
          inputStyle,
        ]}
      />
      {end}
    </Pressable>
  )

  if (!label) return box
  return (
    <View style={styles.labelled}>
      <Text variant="label">{label}</Text>
      {hint && <Text variant="secondary">{hint}</Text>}
      {box}
    </View>
  )
}

const isLatin = (placeholder = '') => /[A-Za-z]/.test(placeholder) && !/[\u0600-\u06FF]/.test(placeholder)

const styles = StyleSheet.create({
  labelled: { gap: 6 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 50,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.LINE,
    borderRadius: radii.control,
    backgroundColor: colors.WHITE_COLOR,
    cursor: 'auto',
  },
  focused: { borderColor: colors.PRIMARY_GREEN, boxShadow: `0 0 0 3px ${colors.GREEN_TINT}` },
  high: { height: 'auto', minHeight: 96, alignItems: 'flex-start', paddingVertical: 12 },
  input: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    padding: 0,
    fontSize: 16,
    color: colors.HEADING,
    ...noOutline,
  },
  lines: { lineHeight: 22 - lineTrim, textAlignVertical: 'top' },
})
