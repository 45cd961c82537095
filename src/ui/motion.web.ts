import { Animated, Easing } from 'react-native'

export const slide = (value: Animated.Value, toValue: number, duration = 250, easing = Easing.out(Easing.cubic)) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver: false })
