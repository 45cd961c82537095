import { getAdvertisingId, getTrackingPermissionsAsync } from 'expo-tracking-transparency'
import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the modules for the browser.
import { identifyUser } from '#/platform/analytics.ts'
import { phone } from '#/platform/phone'
import { isTracked } from '#/platform/tracking.ts'

const app = vi.hoisted(() => ({ handlers: [] as ((state: string) => void)[] }))
vi.mock('#/platform/app', () => ({ onAppState: (handler: () => void) => app.handlers.push(handler) }))
const become = (state: string) => {
  for (const handler of app.handlers) handler(state)
}
vi.mock('#/platform/permissions', () => ({}))
vi.mock('expo-tracking-transparency', () => ({ getAdvertisingId: vi.fn(), getTrackingPermissionsAsync: vi.fn() }))

const known = vi.hoisted(() => {
  // This library is loaded by `require`, which `vi.mock` does not replace.
  const require = process.getBuiltinModule('module').createRequire(import.meta.url)
  require.cache[require.resolve('react-native-kochava-tracker')] = { exports: {}, loaded: true } as NodeJS.Module
  return { as: null as string | null }
})
vi.mock('#/platform/tracking', () => import('#/platform/tracking.ts'))
vi.mock('react-native-appsflyer', () => ({ default: {} }))
vi.mock('react-native-fbsdk-next', () => ({}))
vi.mock('@react-native-firebase/app', () => ({ getApps: () => ['tovrak'] }))
vi.mock('@react-native-firebase/analytics', () => ({
  getAnalytics() {},
  setUserId: (_: unknown, id: string | null) => Object.assign(known, { as: id }),
}))

it.each([
  ['android', 'e9228286-4c4e-4789-9d95-15827dcb291b', true, true],
  ['android', null, true, false],
  ['ios', null, true, true],
  ['ios', null, false, false],
] as const)('takes a missing advertising id of an %s phone (%s, %s) as: %s', async (os, id, granted, isAgreed) => {
  become('background')
  phone.os = os
  vi.mocked(getAdvertisingId).mockReturnValue(id)
  vi.mocked(getTrackingPermissionsAsync).mockResolvedValue({ granted } as never)
  expect(await isTracked()).toBe(isAgreed)
})

it('names nobody any more who has refused in the settings of his phone meanwhile', async () => {
  phone.os = 'android'
  vi.mocked(getAdvertisingId).mockReturnValue('e9228286')
  become('background')
  identifyUser('USR1001')
  await vi.waitFor(() => expect(known.as).toBe('USR1001'))
  become('background')
  vi.mocked(getAdvertisingId).mockReturnValue(null)
  become('active')
  await vi.waitFor(() => expect(known.as).toBeNull())
})
