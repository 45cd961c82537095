import { useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { type ApiReply, ifAnswered } from '#/core/client'
import { showError } from '#/core/DropDownHolder'
import { afterInterruption } from '#/core/load'
import { useOnFocus } from '#/core/navigation'
import { keptIfSame } from '#/core/records'

/**
 * A screen's state as one record. `now()` reads the newest state, for handlers that have waited for an answer.
 *
 *   const [state, set, now] = useScreenState({ isClicked: false })
 *   set({ isClicked: true })
 */
export function useScreenState<State extends object>(initial: State | (() => State)) {
  const [state, setState] = useState(initial)
  const latest = useRef(state)
  const set = useCallback((changes: Partial<State>) => {
    // The record is only replaced if a value differs, so that comparing two records tells whether something has changed.
    if (Object.entries(changes).every(([field, value]) => Object.is(value, latest.current[field as keyof State])))
      return
    latest.current = { ...latest.current, ...changes }
    setState(latest.current)
  }, [])
  const now = useCallback(() => latest.current, [])
  return [state, set, now] as const
}

/**
 * Handlers for `memo` components: each stays the same function for all renders, but runs its newest version.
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
 * Drops answers to earlier requests:
 *
 *   const isLatest = begin()
 *   const reply = await …
 *   if (!isLatest()) return
 *
 * Requests for different things are counted separately by a key: `begin(index)`. For data that several screens share, there
 * is `requestsInOrder` of `core/load`.
 */
export function useLatest() {
  const newest = useRef(new Map<unknown, number>())
  return useCallback((of?: unknown) => {
    const mine = (newest.current.get(of) ?? 0) + 1
    newest.current.set(of, mine)
    return () => newest.current.get(of) === mine
  }, [])
}

/** Runs when the app or the connection is back while this screen is in front: for data that may have got lost. */
export function useAfterInterruption(handler: () => void) {
  const navigation = useNavigation()
  const read = useEffectEvent(handler)
  useEffect(() => afterInterruption(() => navigation.isFocused() && read()), [navigation])
}

/** Runs at each visit of the screen, and when the app or the connection is back: for data that others can change. */
export function useOnReturn(handler: () => void) {
  useOnFocus(handler)
  useAfterInterruption(handler)
}

type LoadOptions = {
  /** The id or other value to which the data belongs. When it changes, new data is loaded and the old data is gone. */
  of?: unknown
  /**
   * Loads again when the customer returns to the screen or to the app, and when the connection is back. Without this,
   * only data that has not arrived yet is requested again then.
   */
  onReturn?: boolean
  /** Called with the text of a refusal. By default the customer is shown the text. */
  onError?: (error: string | undefined) => void
}

/**
 * Loads a service's answer when the screen opens. Late answers are dropped: to an earlier request, or after the screen
 * has closed.
 *
 *   const order = useLoad(() => ordersApi.details({ orderID }), { of: orderID })
 *   <Loaded from={order}>{(details) => …}</Loaded>
 *
 * If `ask` returns nothing, there is nothing to load: no data and no waiting.
 */
export function useLoad<Payload, Beside = unknown>(
  ask: () => Promise<ApiReply<Payload, Beside> | undefined> | undefined,
  { of, onReturn = false, onError = showError }: LoadOptions = {},
) {
  const [{ answered, ...state }, set, now] = useScreenState({
    data: undefined as Payload | undefined,
    isLoading: true,
    /** The value of `of` to which the data belongs. */
    answered: of,
  })
  const latest = useLatest()
  /**
   * Whether the customer waits for an answer: he has opened the screen or pressed a button, and none has come yet. A
   * refusal is shown only then.
   */
  const isAwaited = useRef(false)

  const catchUp = async () => {
    const isLatest = latest()
    const question = ask()
    set({ isLoading: question !== undefined })
    const reply = question && (await ifAnswered(question))
    if (!isLatest()) return
    // Without a new answer the old data stays, unless it belongs to another `of`.
    const known = now().answered === of ? now().data : undefined
    set({
      isLoading: false,
      data: reply?.success === undefined ? known : keptIfSame(known, reply.success),
      answered: of,
    })
    if (!reply) return
    if (reply.success === undefined && isAwaited.current) onError(reply.error)
    isAwaited.current = false
  }
  const reload = () => {
    isAwaited.current = true
    return catchUp()
  }

  /** Whether the first request was sent. A screen that opens behind another tab sends it before the first visit. */
  const isOpen = useRef(false)
  useOnReturn(() => {
    if (isOpen.current && (onReturn || isAwaited.current)) void catchUp()
  })
  const onOpen = useEffectEvent(() => void reload())
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new value of `of` loads again
  useEffect(() => {
    isOpen.current = true
    onOpen()
    return () => void latest()
  }, [of, latest])

  const isOther = answered !== of
  return {
    data: isOther ? undefined : state.data,
    isLoading: isOther || state.isLoading,
    /** Loads again because the customer wants it. */
    reload,
    /** Loads again because the data may have changed. The customer does not learn of it if the service refuses. */
    catchUp,
    /** Changes the loaded data, after an action of the customer or a live event. */
    change: (to: (data: Payload) => Payload) => {
      const { data, isLoading } = now()
      if (data !== undefined) set({ data: to(data) })
      // An answer that is on its way may not contain the change yet.
      if (isLoading) void catchUp()
    },
  }
}

export type Loading<Data> = { data: Data | undefined; isLoading: boolean; reload: () => Promise<void> }

/** True while any of several overlapping tasks runs: `await track(task)`. */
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
 * The current time, for components: they must not read the clock while they render. It changes as each minute begins,
 * so that lists show a new day at midnight.
 */
export function useNow() {
  const [time, setTime] = useState(() => new Date())
  useEffect(() => {
    const timer = setTimeout(() => setTime(new Date()), minute - (time.getTime() % minute))
    return () => clearTimeout(timer)
  }, [time])
  return time
}
