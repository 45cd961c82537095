import { getApps } from '@react-native-firebase/app'
import {
  AuthorizationStatus,
  deleteToken,
  getMessaging,
  getToken,
  hasPermission,
  onMessage,
  requestPermission,
} from '@react-native-firebase/messaging'
import { askAndroid, inTurn } from '#/platform/permissions'
import { phone } from '#/platform/phone'
import type { PushMessage } from '#/platform/types'

/** Without the project file of the push service there are no pushes. */
const isOn = () => getApps().length > 0

const isYes = (status: number) =>
  status === AuthorizationStatus.AUTHORIZED || status === AuthorizationStatus.PROVISIONAL

export const push = {
  isPermitted: async (): Promise<boolean> => isOn() && isYes(await hasPermission(getMessaging())),

  /** From Android 13 on the phone itself asks; before, pushes need no permission. */
  async askPermission(): Promise<void> {
    if (phone.apiLevel >= 33) await askAndroid('android.permission.POST_NOTIFICATIONS')
    if (phone.os === 'ios' && isOn()) await inTurn(() => requestPermission(getMessaging())).catch(() => {})
  },

  /** The phone gets nothing more by its present token, if the push service can be reached. */
  endToken: async (): Promise<void> => {
    if (isOn()) await deleteToken(getMessaging()).catch(() => {})
  },

  /** Where pushes reach the phone; null while the push service cannot be reached. */
  token: async (): Promise<string | null> => (isOn() ? getToken(getMessaging()).catch(() => null) : null),

  /** Pushes that arrive while the app is in front. The phone shows the others itself. */
  onMessage: (handler: (message: PushMessage) => void): (() => void) =>
    isOn()
      ? onMessage(getMessaging(), async ({ notification }) =>
          handler({ title: notification?.title ?? '', body: notification?.body ?? '' }),
        )
      : () => {},
}
