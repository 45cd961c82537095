import AsyncStorage from '@react-native-async-storage/async-storage'

/** Texts that survive a restart of the app. A key that was never written reads as null. */
export const storage = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  remove: (keys: string[]): Promise<void> => AsyncStorage.multiRemove(keys),
}
