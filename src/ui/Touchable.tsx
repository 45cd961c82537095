import type { Ref } from 'react'
import { Pressable, type PressableProps, type StyleProp, type View, type ViewStyle } from 'react-native'

type TouchableProps = Omit<PressableProps, 'style'> & { style?: StyleProp<ViewStyle>; ref?: Ref<View> }

/** Whatever can be pressed: it dims under the finger at once. */
export function Touchable({ style, ...props }: TouchableProps) {
  return (
    <Pressable
      accessibilityRole="button"
      {...immediately}
      {...props}
      style={({ pressed }) => [style, pressed && { opacity: 0.6 }]}
    />
  )
}

/** The browser's side waits 50 ms before it shows a press, unless told otherwise. */
const immediately = { delayPressIn: 0 }
