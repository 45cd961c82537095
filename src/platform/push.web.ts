import { askJson, ifAnswered } from '#/core/client'
import { ask, isAllowed } from '#/platform/browser/permission'
import { phoneID } from '#/platform/browser/phoneID'
import { onPush } from '#/platform/browser/phoneLine'

export const push = {
  isPermitted: (): Promise<boolean> => isAllowed('notifications'),
  askPermission: async (): Promise<void> => void (await ask('notifications')),
  async newToken(): Promise<string | null> {
    const answer = await ifAnswered(askJson<{ token: string }>(`/phone/token?phone=${phoneID()}`, { method: 'POST' }))
    return answer?.token ?? null
  },
  onMessage: onPush,
}
