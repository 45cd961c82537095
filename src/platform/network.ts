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

/** Calls the handler each time a lost connection is back. */
export function onOnline(handler: () => void): () => void {
  let isLost = false
  return addEventListener(({ type }) => {
    // While the type is "unknown", the phone reports no connection, but none was lost: see `isOnline`.
    const isOffline = type === 'none'
    if (isLost && !isOffline) handler()
    isLost = isOffline
  })
}
