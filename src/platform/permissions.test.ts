import { beforeEach, expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the modules for the browser.
import { mayStoreFiles } from '#/platform/files.ts'
import { askAndroid } from '#/platform/permissions'
import { phone } from '#/platform/phone'
import { push } from '#/platform/push.ts'

vi.mock('#/platform/app', () => ({ appState: () => 'active' }))
vi.mock('react-native-blob-util', () => ({ default: { fs: {} } }))
vi.mock('@react-native-firebase/app', () => ({}))
vi.mock('@react-native-firebase/messaging', () => ({}))

const question = vi.hoisted(() => ({ isOpen: false, answer: '' }))
/** As on Android, where a question is lost that comes while another one is open. */
const askFor = vi.hoisted(() =>
  vi.fn(async (permissions: string[]) => {
    if (question.isOpen) return new Promise(() => {})
    question.isOpen = true
    await new Promise((resolve) => setTimeout(resolve))
    question.isOpen = false
    return Object.fromEntries(permissions.map((permission) => [permission, question.answer]))
  }),
)
vi.mock('react-native', () => ({ PermissionsAndroid: { check: async () => false, requestMultiple: askFor } }))

beforeEach(() => void askFor.mockClear())

it.each([
  ['android', 28, false],
  ['android', 29, true],
  ['ios', 0, true],
] as const)('stores files without asking (%s, %i): %s', async (os, apiLevel, isFree) => {
  Object.assign(phone, { os, apiLevel })
  question.answer = 'denied'
  expect(await mayStoreFiles()).toBe(isFree)
  expect(askFor).toHaveBeenCalledTimes(isFree ? 0 : 1)
})

it('asks for one permission after the other, and for each once', async () => {
  Object.assign(phone, { os: 'android', apiLevel: 34 })
  question.answer = 'granted'
  const position = () => askAndroid('android.permission.ACCESS_FINE_LOCATION')
  expect(await Promise.all([position(), push.askPermission(), position()])).toEqual([true, undefined, true])
  expect(askFor.mock.calls.flat(2)).toEqual([
    'android.permission.ACCESS_FINE_LOCATION',
    'android.permission.POST_NOTIFICATIONS',
  ])
})
