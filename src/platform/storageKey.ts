/** The app's key for the object storage. */
export const storageKey = {
  ACCESS_KEY_ID: process.env.EXPO_PUBLIC_ACCESS_KEY_ID || '',
  SECRET_ACCESS_KEY: process.env.EXPO_PUBLIC_SECRET_ACCESS_KEY || '',
}
