import type { Ref } from 'react'
import { Pressable, type PressableProps, type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native'
import { colors } from '#/ui/theme'

type TouchableProps = Omit<PressableProps, 'style'> & {
  /** Its content darkens with it: pictures and words, which have no ground of their own. */
  darkens?: boolean
  style?: StyleProp<ViewStyle>
  ref?: Ref<View>
}

/** Whatever can be pressed: it shows so under the finger at once. While it cannot, a press ends there all the same. */
export function Touchable({ style, darkens = false, ...props }: TouchableProps) {
  return (
    <Pressable
      accessibilityRole="button"
      {...immediately}
      {...props}
      {...(props.disabled && swallows)}
      style={({ pressed }) => [style, props.disabled ? solid : pressed && (darkens || hasColor(style) ? darker : grey)]}
    />
  )
}

const plain: unknown[] = [undefined, 'transparent', colors.WHITE_COLOR, colors.DEFAULT_BG_COLOR]
const hasColor = (style: StyleProp<ViewStyle>) => !plain.includes(StyleSheet.flatten(style)?.backgroundColor)

const grey = { backgroundColor: colors.PRESSED }
const darker = { filter: 'brightness(0.88)' }

/** It would let presses through to the card on which it stands: phones ask it first, a browser takes it for a hole. */
const swallows = { onPress: undefined, onStartShouldSetResponderCapture: () => true }
const solid = { pointerEvents: 'auto' } as const

/** The browser's side waits 50 ms before it shows a press, unless told otherwise. */
const immediately = { delayPressIn: 0 }
