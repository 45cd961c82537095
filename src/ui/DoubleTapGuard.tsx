import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { listeners } from '#/core/listeners'
import { root } from '#/core/navigation'
import { dropLateTouch } from '#/ui/lateTouch'
import { doubleTapMs } from '#/ui/theme'
import { useMoment } from '#/ui/useMoment'

const presses = listeners()

/** Call this when a press takes away what it hit: the second press of a double tap must not hit what lay below. */
export const ignoreDoubleTap = presses.tell

/** Lies over the whole app, and takes all presses for a moment after `ignoreDoubleTap` and after a screen has opened. */
export function DoubleTapGuard() {
  const [isUp, raise] = useMoment()
  useEffect(() => presses.add(() => raise(doubleTapMs)), [raise])
  useEffect(() => {
    let shown = root.isReady() ? root.getCurrentRoute()?.key : undefined
    return root.addListener('state', () => {
      const next = root.getCurrentRoute()?.key
      if (next !== shown) ignoreDoubleTap()
      shown = next
    })
  }, [])

  // Always there, so that it still receives the end of a touch that began on it.
  return <View {...dropLateTouch} pointerEvents={isUp ? 'auto' : 'none'} style={StyleSheet.absoluteFill} />
}
