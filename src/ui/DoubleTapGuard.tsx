import { useEffect, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { listeners } from '#/core/listeners'
import { root } from '#/core/navigation'
import { doubleTapMs } from '#/ui/theme'

/** Runs while the guard is up. */
let timer: ReturnType<typeof setTimeout> | undefined
const changes = listeners()

/** Call this when a press takes away what it hit: the second press of a double tap must not hit what lay below. */
export function ignoreDoubleTap() {
  clearTimeout(timer)
  timer = setTimeout(() => {
    timer = undefined
    changes.tell()
  }, doubleTapMs)
  changes.tell()
}

/** Lies over the whole app, and takes all presses for a moment after `ignoreDoubleTap` and after a screen has opened. */
export function DoubleTapGuard() {
  // React draws this change before all others, which can take longer than a double tap once a screen has opened.
  const isUp = useSyncExternalStore(changes.add, () => timer !== undefined)
  useEffect(() => {
    let shown = root.isReady() ? root.getCurrentRoute()?.key : undefined
    return root.addListener('state', () => {
      const next = root.getCurrentRoute()?.key
      if (next !== shown) ignoreDoubleTap()
      shown = next
    })
  }, [])

  // Phones leave out invisible views, unless they are told not to.
  return isUp && <View collapsable={false} style={StyleSheet.absoluteFill} />
}
