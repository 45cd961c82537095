import { expect, it, vi } from 'vitest'
import { registerPushToken } from '#/home/pushToken'
import { push } from '#/platform/push'

vi.mock('#/core/session', () => ({ signedInUser: () => null, onSessionEnd() {} }))
vi.mock('#/platform/storage', () => ({ storage: { get: async () => null } }))
vi.mock('#/platform/push', () => ({ push: { isPermitted: async () => false, askPermission: vi.fn() } }))

it('asks for the permission as a home screen opens, not on each return to it', async () => {
  await registerPushToken({ asks: false })
  expect(push.askPermission).not.toHaveBeenCalled()
  await registerPushToken({ asks: true })
  expect(push.askPermission).toHaveBeenCalledOnce()
})
