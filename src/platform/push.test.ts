import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the module for the browser.
import { push } from '#/platform/push.ts'

vi.mock('#/platform/permissions', () => ({}))
vi.mock('@react-native-firebase/app', () => ({ getApps: () => ['tovrak'] }))
vi.mock('@react-native-firebase/messaging', () => {
  let token: string | null = 'of the former customer'
  return {
    AuthorizationStatus: {},
    getMessaging() {},
    async deleteToken() {
      token = null
    },
    getToken: async () => token ?? 'new',
  }
})

it('gives the next customer a push token of his own', async () => {
  await push.endToken()
  expect(await push.token()).toBe('new')
})
