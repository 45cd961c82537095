import { useCallback, useEffect, useRef, useState } from 'react'

/**
 * A screen's state as one record. Handlers wait and then read the state as it is by then: `now()`.
 *
 *   const [state, set, now] = useScreenState({ isClicked: false })
 *   set({ isClicked: true })
 */
export function useScreenState<State extends object>(initial: State | (() => State)) {
  const [state, setState] = useState(initial)
  const latest = useRef(state)
  const set = useCallback((changes: Partial<State>) => {
    latest.current = { ...latest.current, ...changes }
    setState(latest.current)
  }, [])
  const now = useCallback(() => latest.current, [])
  return [state, set, now] as const
}

/**
 * Where an older answer could overtake a newer one, only the latest counts:
 *
 *   const isLatest = begin()
 *   const reply = await …
 *   if (!isLatest()) return
 *
 * Answers for different things do not overtake one another: `begin(index)`.
 */
export function useLatest() {
  const newest = useRef(new Map<unknown, number>())
  return useCallback((of?: unknown) => {
    const mine = (newest.current.get(of) ?? 0) + 1
    newest.current.set(of, mine)
    return () => newest.current.get(of) === mine
  }, [])
}

/** Busy while any of several overlapping tasks runs: `await track(task)`. */
export function useRunning() {
  const [count, setCount] = useState(0)
  const track = useCallback(async <Result>(task: Promise<Result>) => {
    setCount((running) => running + 1)
    try {
      return await task
    } finally {
      setCount((running) => running - 1)
    }
  }, [])
  return [count > 0, track] as const
}

/** The time, read again at each interval: drawing never asks the clock itself. */
export function useNow(everyMs: number) {
  const [time, setTime] = useState(() => new Date())
  useEffect(() => {
    const timer = setInterval(() => setTime(new Date()), everyMs)
    return () => clearInterval(timer)
  }, [everyMs])
  return time
}
