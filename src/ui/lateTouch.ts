import type { GestureResponderEvent } from 'react-native'

/**
 * For an element that takes the presses of its children for a moment. Browsers press what lies under the finger when a
 * touch ends. A touch that began on this element is then dropped, also if its children take presses again by now.
 */
export const dropLateTouch = {
  onTouchEnd: (event: GestureResponderEvent) => {
    if (event.target === event.currentTarget) event.preventDefault()
  },
}
