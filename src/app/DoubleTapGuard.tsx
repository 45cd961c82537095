import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { root } from '#/core/navigation'
import { doubleTapMs } from '#/ui/theme'

/** Whoever taps twice means the screen that he saw: the second tap must not reach the one that has just come. */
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

  return isUp && <View style={StyleSheet.absoluteFill} />
}
