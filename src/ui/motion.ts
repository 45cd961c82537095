import { Animated, Easing } from 'react-native'

/** Animates natively, so that the movement stays smooth while the script is busy. */
export const slide = (value: Animated.Value, toValue: number, duration = 250, easing = Easing.out(Easing.cubic)) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver: true })
