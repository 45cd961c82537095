import {
  getAdvertisingId,
  getTrackingPermissionsAsync,
  requestTrackingPermissionsAsync,
} from 'expo-tracking-transparency'
import { onAppState } from '#/platform/app'
import { inTurn } from '#/platform/permissions'
import { phone } from '#/platform/phone'

/** Lets an iPhone ask whether the app may track its user. The iPhone asks only once. */
export const askTracking = async (): Promise<void> =>
  void (await inTurn(requestTrackingPermissionsAsync).catch(() => {}))

/** Android does not ask: users refuse in the settings, which removes their advertising id. */
const hasAgreed = async () =>
  phone.os === 'android' ? Boolean(getAdvertisingId()) : (await getTrackingPermissionsAsync()).granted

/** Kept until the customer leaves the app: reading it is slow on Android, and it changes only in the settings. */
let answer: Promise<boolean> | undefined
onAppState(() => {
  answer = undefined
})

/** Whether the customer allows tracking. */
export const isTracked = (): Promise<boolean> => {
  answer ??= hasAgreed().catch(() => false)
  return answer
}
