import { addEventListener, fetch, refresh } from '@react-native-community/netinfo'

/** Checks once whether the phone is connected. */
export async function isOnline(): Promise<boolean> {
  let state = await fetch()
  // After its start, Android knows nothing for a moment, and reports no connection. What it still does not know then is a
  // connection of an unusual kind.
  if (state.type === 'unknown') {
    await new Promise((resolve) => setTimeout(resolve, 500))
    state = await refresh()
  }
  return state.type === 'unknown' || state.isConnected === true
}

/** Resolves as soon as the phone has a connection. */
export async function untilOnline(): Promise<void> {
  if (await isOnline()) return
  await new Promise<void>((resolve) => {
    const stop = addEventListener(({ isConnected }) => {
      if (!isConnected) return
      resolve()
      // The first call can come before `stop` is there.
      queueMicrotask(() => stop())
    })
  })
}

/** Calls the handler each time a lost connection is back. */
export function onOnline(handler: () => void): () => void {
  let isLost = false
  return addEventListener(({ isConnected }) => {
    // While the phone changes from one network to another, it does not know whether it is connected.
    if (isConnected === null) return
    if (isLost && isConnected) handler()
    isLost = !isConnected
  })
}
