import { Animated, Easing } from 'react-native'

export const slide = (value: Animated.Value, toValue: number, duration = 250) =>
  Animated.timing(value, { toValue, duration, easing: Easing.out(Easing.cubic), useNativeDriver: false })

/** In the browser buttons hold the focus as fields do. */
export const releaseFocus = () => {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}
