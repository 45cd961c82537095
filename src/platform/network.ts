import { addEventListener, fetch } from '@react-native-community/netinfo'

/** Checks once whether the phone is connected. */
export const isOnline = async (): Promise<boolean> => (await fetch()).isConnected === true

/** Resolves as soon as the phone has a connection. */
export const untilOnline = (): Promise<void> =>
  new Promise((resolve) => {
    const stop = addEventListener(({ isConnected }) => {
      if (!isConnected) return
      resolve()
      // The first call can come before `stop` is there.
      queueMicrotask(() => stop())
    })
  })
