import { useIsFocused } from '@react-navigation/native'
import { useEffect, useSyncExternalStore } from 'react'

let foot = 120
const watchers = new Set<() => void>()

/** Where the header of the screen in front ends: what drops from the top rests below it, never on its buttons. */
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
