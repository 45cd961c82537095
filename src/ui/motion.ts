import { Animated, Easing } from 'react-native'

/** Moves on the thread that draws, whatever the script is busy with. */
export const slide = (value: Animated.Value, toValue: number, duration = 250, easing = Easing.out(Easing.cubic)) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver: true })
