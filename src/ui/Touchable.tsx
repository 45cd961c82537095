import { type Ref, useContext } from 'react'
import { Pressable, type PressableProps, type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native'
import { rememberPress } from '#/ui/lastPress'
import { PressRoom } from '#/ui/SideScroll'
import { colors } from '#/ui/theme'

type TouchableProps = Omit<PressableProps, 'style'> & {
  /** Shows a press by darkening the content. For pictures and texts without a background. */
  darkens?: boolean
  style?: StyleProp<ViewStyle>
  ref?: Ref<View>
}

/** Base of all buttons. Shows a press at once. While disabled, it still keeps presses from the elements below it. */
export function Touchable({ style, darkens = false, onPress, ...props }: TouchableProps) {
  const pressRetentionOffset = useContext(PressRoom)
  return (
    <Pressable
      accessibilityRole="button"
      pressRetentionOffset={pressRetentionOffset}
      {...immediately}
      {...props}
      onPress={
        onPress &&
        ((event) => {
          rememberPress(event)
          onPress(event)
        })
      }
      {...(props.disabled && swallows)}
      style={({ pressed }) => [style, props.disabled ? solid : pressed && (darkens || hasColor(style) ? darker : grey)]}
    />
  )
}

const plain: unknown[] = [undefined, 'transparent', colors.WHITE_COLOR, colors.DEFAULT_BG_COLOR]
const hasColor = (style: StyleProp<ViewStyle>) => !plain.includes(StyleSheet.flatten(style)?.backgroundColor)

const grey = { backgroundColor: colors.PRESSED }
const darker = { filter: 'brightness(0.88)' }

/** These keep presses on a disabled button from the card below it: `swallows` on phones, `solid` in browsers. */
const swallows = { onPress: undefined, onStartShouldSetResponderCapture: () => true }
const solid = { pointerEvents: 'auto' } as const

/** `react-native-web` otherwise waits 50 ms before it shows a press. */
const immediately = { delayPressIn: 0 }
