import codePush, { type RemotePackage } from '@revopush/react-native-code-push'
import { expect, it, vi } from 'vitest'
// With the ending `.ts`, because Vitest otherwise takes the modules for the browser.
import { initialLink } from '#/platform/links.ts'
import { findUpdate } from '#/platform/updates.ts'

vi.mock('#/core/config', () => ({ config: { CODE_PUSH_KEY_ANDROID: 'staging', CODE_PUSH_PUBLIC_KEY: 'key' } }))
vi.mock('@revopush/react-native-code-push', () => ({
  default: { checkForUpdate: vi.fn(), InstallMode: { IMMEDIATE: 0 } },
}))
vi.mock('#/platform/storage', () => {
  const texts = new Map<string, string>()
  return {
    storage: {
      get: async (key: string) => texts.get(key) ?? null,
      set: async (key: string, text: string) => texts.set(key, text),
      remove: async (keys: string[]) => keys.forEach((key) => void texts.delete(key)),
    },
  }
})
vi.mock('react-native', () => ({
  // This does not change while the app's process lives.
  Linking: { getInitialURL: async () => 'https://tovrak.example/driverTrip.php' },
}))

const hash = 'a1'.repeat(32)

it.each([
  ['a signed package for an iPhone', { packageHash: hash }, { bundlePath: 'CodePush/main.jsbundle' }, 1],
  ['a signed package for Android', { packageHash: hash }, { bundlePath: '/CodePush/index.android.bundle' }, 1],
  ['a plain file of scripts', { packageHash: hash }, {}, 0],
  ['scripts that the signature leaves out', { packageHash: hash }, { bundlePath: '__MACOSX/main.jsbundle' }, 0],
  ['the same, deeper down', { packageHash: hash }, { bundlePath: 'CodePush/.DS_Store/main.jsbundle' }, 0],
  [
    'what would lie in the folder of another',
    { packageHash: `./${hash}` },
    { bundlePath: 'CodePush/main.jsbundle' },
    0,
  ],
  ['what has failed before', { packageHash: hash, failedInstall: true }, { bundlePath: 'CodePush/main.jsbundle' }, 0],
])('installs only signed packages: %s', async (_, found, loaded, times) => {
  const install = vi.fn()
  const download = async () => ({ ...loaded, install })
  vi.mocked(codePush.checkForUpdate).mockResolvedValue({ ...found, download } as unknown as RemotePackage)
  const update = await findUpdate()
  const restart = await update?.download(() => {}).catch(() => undefined)
  await restart?.()
  expect(install).toHaveBeenCalledTimes(times)
})

it('does not open the link again that had started the app before an update', async () => {
  const download = async () => ({ bundlePath: 'CodePush/main.jsbundle', install: async () => {} })
  vi.mocked(codePush.checkForUpdate).mockResolvedValue({ packageHash: hash, download } as unknown as RemotePackage)
  const restart = await (await findUpdate())?.download(() => {})
  await restart?.()
  expect(await initialLink()).toBeNull()
})
