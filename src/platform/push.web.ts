import { askJson, ifAnswered } from '#/core/client'
import { ask, isAllowed } from '#/platform/browser/permission'
import { phoneID } from '#/platform/browser/phoneID'
import { onPush } from '#/platform/browser/phoneLine'

const tokenOf = (phone: string) => `/phone/token?phone=${phone}`

export const push = {
  isPermitted: (): Promise<boolean> => isAllowed('notifications'),
  askPermission: async (): Promise<void> => void (await ask('notifications')),
  endToken: async (): Promise<void> => void (await ifAnswered(askJson(tokenOf(phoneID()), { method: 'DELETE' }))),
  async token(): Promise<string | null> {
    const answer = await ifAnswered(askJson<{ token: string }>(tokenOf(phoneID()), { method: 'POST' }))
    return answer?.token ?? null
  },
  onMessage: onPush,
}
