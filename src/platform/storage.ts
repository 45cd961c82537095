import AsyncStorage from '@react-native-async-storage/async-storage'

/** Whether the phone has done it. If it cannot store anything, the app goes on all the same. */
const isDone = (change: Promise<void>): Promise<boolean> =>
  change.then(
    () => true,
    (failure) => {
      console.info('not stored:', failure)
      return false
    },
  )

/** Texts that survive a restart of the app. A key that was never written reads as null, and so does an empty text. */
export const storage = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  /** False if the text could not be stored. */
  set: (key: string, value: string): Promise<boolean> => isDone(AsyncStorage.setItem(key, value)),
  remove: (keys: string[]): Promise<boolean> => isDone(AsyncStorage.multiRemove(keys)),
}
