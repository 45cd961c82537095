import { requestTrackingPermissionsAsync } from 'expo-tracking-transparency'

/** An iPhone asks once whether the app may follow its user across other apps; the answer changes nothing here. */
export const askTracking = async (): Promise<void> => void (await requestTrackingPermissionsAsync().catch(() => {}))
