import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the module for the browser.
import { chat } from '#/platform/chat.ts'

const nativeModules = vi.hoisted(() => ({}))
vi.mock('react-native', () => ({ NativeModules: nativeModules }))
vi.mock('react-native-zohosalesiq-mobilisten', () => ({
  ZohoSalesIQ: { initWithCallback: (_app: string, _access: string, done: (isReady: boolean) => void) => done(true) },
}))

it('switches the support chat off in an app that was built without its native code', async () => {
  const keys = { appKey: 'app', accessKey: 'access' }
  expect(await chat.start(keys)).toBe(false)
  Object.assign(nativeModules, { RNZohoSalesIQ: {} })
  expect(await chat.start(keys)).toBe(true)
})
