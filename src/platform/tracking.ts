import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from 'expo-tracking-transparency'

/** An iPhone asks once whether the app may follow its user across other apps. */
export const askTracking = async (): Promise<void> => void (await requestTrackingPermissionsAsync().catch(() => {}))

/** Whether he has agreed; an Android phone asks nobody. */
export const isTracked = (): Promise<boolean> =>
  getTrackingPermissionsAsync().then(
    ({ granted }) => granted,
    () => false,
  )
