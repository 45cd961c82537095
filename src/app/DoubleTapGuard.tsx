import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { root } from '#/core/navigation'
import { dropLateTouch } from '#/ui/lateTouch'
import { doubleTapMs } from '#/ui/theme'

/** Ignores presses for a moment after a screen has opened, so that the second press of a double tap hits nothing. */
export function DoubleTapGuard() {
  const [isUp, setIsUp] = useState(false)

  useEffect(() => {
    let shown = root.isReady() ? root.getCurrentRoute()?.key : undefined
    let timer: ReturnType<typeof setTimeout> | undefined
    const stop = root.addListener('state', () => {
      const next = root.getCurrentRoute()?.key
      if (next === shown) return
      shown = next
      setIsUp(true)
      clearTimeout(timer)
      timer = setTimeout(() => setIsUp(false), doubleTapMs)
    })
    return () => {
      stop()
      clearTimeout(timer)
    }
  }, [])

  // Always there, so that it still receives the end of a touch that began on it.
  return <View {...dropLateTouch} pointerEvents={isUp ? 'auto' : 'none'} style={StyleSheet.absoluteFill} />
}
