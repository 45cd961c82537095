import { ask, isAllowed } from '#/platform/browser/permission'
import { onPush, pushToken } from '#/platform/browser/phoneLine'

export const push = {
  isPermitted: (): Promise<boolean> => isAllowed('notifications'),
  askPermission: async (): Promise<void> => void (await ask('notifications')),
  token: async (): Promise<string | null> => pushToken,
  onMessage: onPush,
}
