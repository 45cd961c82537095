import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { type ApiReply, ifAnswered } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import { readOnReturn } from '#/core/load'
import { useOnFocus } from '#/core/navigation'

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
 * Handlers made once, for what is `memo`: each stays the same function, and runs as the screen is by then.
 *
 *   const { openOrder } = useHandlers({ openOrder: (orderID: string) => … })
 */
export function useHandlers<Handlers extends Record<string, (...input: never[]) => unknown>>(handlers: Handlers) {
  const newest = useRef(handlers)
  useLayoutEffect(() => {
    newest.current = handlers
  })
  const [same] = useState(() => {
    const names = Object.keys(handlers)
    return Object.fromEntries(names.map((name) => [name, (...input: never[]) => newest.current[name]?.(...input)]))
  })
  return same as Handlers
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

type LoadOptions = {
  /** What is asked about. Another value asks anew, and what was known of the one before is gone. */
  of?: unknown
  /**
   * Asks again as soon as there may be something new: when the customer comes back to the screen or to the app, and when
   * the live connection does.
   */
  onReturn?: boolean
  /** What a refusal does; its text is shown unless given. */
  onError?: (error: string | undefined) => void
}

/**
 * What a screen shows of a service's answer. It asks when the screen opens; a late answer to an earlier question, or
 * to a screen that has been left, does nothing.
 *
 *   const order = useLoad(() => ordersApi.details({ orderID }), { of: orderID })
 *   <Loaded from={order}>{(details) => …}</Loaded>
 *
 * A question that returns nothing is not asked: there is no data and no waiting.
 */
export function useLoad<Payload, Beside = unknown>(
  ask: () => Promise<ApiReply<Payload, Beside> | undefined> | undefined,
  { of, onReturn = false, onError = showError }: LoadOptions = {},
) {
  const [{ answered, ...state }, set, now] = useScreenState({
    data: undefined as Payload | undefined,
    isLoading: true,
    /** What the data belongs to. */
    answered: of,
  })
  const latest = useLatest()

  const reload = async () => {
    const isLatest = latest()
    const question = ask()
    set({ isLoading: question !== undefined })
    const reply = question && (await ifAnswered(question))
    if (!isLatest()) return
    // What is known stays where no new answer comes, unless it belongs to something else.
    const known = now().answered === of ? now().data : undefined
    set({ isLoading: false, data: reply?.success || known, answered: of })
    if (reply && !reply.success) onError(reply.error)
  }

  const onOpen = useEffectEvent(() => void reload())
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question is asked anew
  useEffect(() => {
    onOpen()
    return () => void latest()
  }, [of, latest])
  const isBack = useRef(false)
  useOnFocus(() => {
    if (onReturn && isBack.current) void reload()
    isBack.current = true
  })
  useEffect(() => (onReturn ? readOnReturn(() => onOpen()) : undefined), [onReturn])

  const isOther = answered !== of
  return {
    data: isOther ? undefined : state.data,
    isLoading: isOther || state.isLoading,
    reload,
    /** For what the screen itself changes, or hears of by a live event. */
    change: (to: (data: Payload) => Payload) => {
      const { data } = now()
      if (data !== undefined) set({ data: to(data) })
    },
  }
}

export type Loading<Data> = { data: Data | undefined; isLoading: boolean; reload: () => Promise<void> }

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

const minute = 60_000

/**
 * The time: drawing never asks the clock itself. It is read again as each minute begins, so that a new day is there at
 * midnight.
 */
export function useNow() {
  const [time, setTime] = useState(() => new Date())
  useEffect(() => {
    const timer = setTimeout(() => setTime(new Date()), minute - (time.getTime() % minute))
    return () => clearTimeout(timer)
  }, [time])
  return time
}
