import { Animated, Easing, Keyboard } from 'react-native'

/** Moves on the thread that draws, whatever the script is busy with. */
export const slide = (value: Animated.Value, toValue: number, duration = 250) =>
  Animated.timing(value, { toValue, duration, easing: Easing.out(Easing.cubic), useNativeDriver: true })

/** Puts the keyboard away before something covers the screen. */
export const releaseFocus = () => Keyboard.dismiss()
