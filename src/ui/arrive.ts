import { Animated } from 'react-native'
import { slide } from '#/ui/motion'
import { doubleTapMs } from '#/ui/theme'

/**
 * Moves a panel from 0 to 1 on its `way`, and tells whether it takes presses: only once it stands still. A finger that aims
 * at a moving button would miss it, phones learn the new places of the buttons only then, and the second press of the
 * double tap that opens the panel must hit nothing. Returns the function that gives up the arrival, for an effect.
 */
export function arrive(way: Animated.Value, takePresses: (flag: boolean) => void, pauseMs = 0) {
  const arrival = Animated.sequence([slide(way, 1, doubleTapMs), Animated.delay(pauseMs)])
  // Also if something else has stopped the movement: a panel that takes no presses would lock the app.
  arrival.start(() => takePresses(true))
  return () => {
    arrival.stop()
    takePresses(false)
  }
}
