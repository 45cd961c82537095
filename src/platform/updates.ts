import codePush, { type LocalPackage, type RemotePackage } from '@revopush/react-native-code-push'
import type { ComponentType } from 'react'
import { config } from '#/core/config'
import { setNextLink } from '#/platform/nextLink'
import { phone } from '#/platform/phone'
import type { AppUpdate } from '#/platform/types'

/** Where updates come from. Without this key they are off. */
const deploymentKey = phone.os === 'ios' ? config.CODE_PUSH_KEY_IOS : config.CODE_PUSH_KEY_ANDROID

/** Tells the update library that the running version has started well. The app itself decides when to look for updates. */
export const withUpdates = <Props extends object>(Root: ComponentType<Props>): ComponentType<Props> =>
  deploymentKey ? (codePush({ checkFrequency: codePush.CheckFrequency.MANUAL })(Root) as ComponentType<Props>) : Root

/**
 * Looks for an update of the scripts. The library's own `sync` would also install a single script file, for which it
 * checks no signature.
 */
export async function findUpdate(): Promise<AppUpdate | undefined> {
  if (!deploymentKey) throw new Error('updates over the air are off without a key')
  const update = await codePush.checkForUpdate(deploymentKey)
  if (!update || update.failedInstall || !hasValidHash(update)) return undefined
  return {
    isMandatory: update.isMandatory,
    async download(onProgress) {
      const loaded = await update.download(onProgress)
      if (config.CODE_PUSH_PUBLIC_KEY && !isSigned(loaded)) throw new Error('the update is no signed package')
      return async () => {
        await setNextLink()
        await loaded.install(codePush.InstallMode.IMMEDIATE)
      }
    },
  }
}

/** The library stores an update in a folder named by this hash. Any other text could be a path to another folder. */
const hasValidHash = ({ packageHash }: RemotePackage) => /^[0-9a-f]{64}$/.test(packageHash)

/**
 * The library checks the signature of a package, then reports where it found the scripts. The signature does not cover
 * folders such as `__MACOSX`, but the library looks there too: only scripts directly in the main folder are signed.
 * Android phones report the path with a slash in front.
 */
const isSigned = (update: LocalPackage) =>
  'bundlePath' in update && /^\/?CodePush\/[^/]+$/.test(String(update.bundlePath))
