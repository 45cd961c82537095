import {
  getAdvertisingId,
  getTrackingPermissionsAsync,
  requestTrackingPermissionsAsync,
} from 'expo-tracking-transparency'
import { onAppState } from '#/platform/app'
import { phone } from '#/platform/phone'

/** An iPhone asks once whether the app may follow its user across other apps. */
export const askTracking = async (): Promise<void> => void (await requestTrackingPermissionsAsync().catch(() => {}))

/** An Android phone asks nobody: whoever refuses in its settings has no advertising id. */
const hasAgreed = async () =>
  phone.os === 'android' ? Boolean(getAdvertisingId()) : (await getTrackingPermissionsAsync()).granted

/** It takes an Android phone a while to tell, and nobody changes his mind without leaving the app. */
let answer: Promise<boolean> | undefined
onAppState(() => {
  answer = undefined
})

/** Whether he lets himself be tracked. */
export const isTracked = (): Promise<boolean> => {
  answer ??= hasAgreed().catch(() => false)
  return answer
}
