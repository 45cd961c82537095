import { useIsFocused } from '@react-navigation/native'
import { useEffect, useSyncExternalStore } from 'react'

let foot = 120
const watchers = new Set<() => void>()

/** The lower edge of the header in front, for messages and panels at the top of the screen. */
export const headerFoot = () => foot

export const useFootInFront = () => useSyncExternalStore(watch, headerFoot)

function watch(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

export function useHeaderFoot(height: number) {
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    foot = height
    for (const tell of watchers) tell()
  }, [isFocused, height])
}
