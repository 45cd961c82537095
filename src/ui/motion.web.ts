import { Animated, Easing } from 'react-native'

export const slide = (value: Animated.Value, toValue: number, duration = 250, easing = Easing.out(Easing.cubic)) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver: false })

/** In the browser buttons hold the focus as fields do. */
export const releaseFocus = () => {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}
