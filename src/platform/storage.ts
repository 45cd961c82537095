import AsyncStorage from '@react-native-async-storage/async-storage'
import { Image } from 'expo-image'

/**
 * Whether the phone has done it. If its storage is full, the app makes room by deleting the pictures that it has loaded:
 * a sign-out, too, needs some. If that does not help, the app goes on all the same.
 */
async function isDone(change: () => Promise<void>): Promise<boolean> {
  try {
    await change().catch(() => Image.clearDiskCache().then(change))
    return true
  } catch (failure) {
    console.info('not stored:', failure)
    return false
  }
}

/** Texts that survive a restart of the app. A key that was never written reads as null, and so does an empty text. */
export const storage = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  /** False if the text could not be stored. */
  set: (key: string, value: string): Promise<boolean> => isDone(() => AsyncStorage.setItem(key, value)),
  remove: (keys: string[]): Promise<boolean> => isDone(() => AsyncStorage.multiRemove(keys)),
}
