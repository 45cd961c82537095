import codePush, { type LocalPackage, type RemotePackage } from '@revopush/react-native-code-push'
import type { ComponentType } from 'react'
import { config } from '#/core/config'
import { offerUpdate } from '#/platform/offerUpdate'
import type { UpdateOptions } from '#/platform/types'

/** The native project checks an update by this key; without one it would start anybody's scripts. */
const isOn = Boolean(config.CODE_PUSH_PUBLIC_KEY)

/** Tells the update service that this version has started well; it looks for others only when it is asked. */
export const withUpdates = <Props extends object>(Root: ComponentType<Props>): ComponentType<Props> =>
  isOn ? (codePush({ checkFrequency: codePush.CheckFrequency.MANUAL })(Root) as ComponentType<Props>) : Root

let isRunning = false

/**
 * Offers a newer version of the scripts, loads it and starts it at once. The library's own `sync` would also start a
 * plain script file, whose signature nobody has checked.
 */
export async function synchronize({ deploymentKey, onStatus, onProgress }: UpdateOptions): Promise<void> {
  if (!isOn || !deploymentKey) return console.info('updates over the air are off: no key')
  if (isRunning) return
  isRunning = true
  try {
    const update = await codePush.checkForUpdate(deploymentKey)
    if (!update || update.failedInstall || !isNamedByContents(update) || !(await offerUpdate(update))) return
    onStatus('DOWNLOADING_PACKAGE')
    const loaded = await update.download(onProgress)
    if (!isChecked(loaded)) throw new Error('the update is no signed package')
    await loaded.install(codePush.InstallMode.IMMEDIATE)
  } catch (failure) {
    console.info('no update:', failure instanceof Error ? failure.message : failure)
  } finally {
    isRunning = false
    onStatus('OTHER')
  }
}

/** An update lies in a folder of this name: any other text could lead into the folder of the running one. */
const isNamedByContents = ({ packageHash }: RemotePackage) => /^[0-9a-f]{64}$/.test(packageHash)

/**
 * The library says where it has found the scripts once it has checked the package's signature. The signature leaves out
 * folders like `__MACOSX`, though the library looks for scripts there too: only those of the main folder are signed.
 */
const isChecked = (update: LocalPackage) =>
  'bundlePath' in update && /^CodePush\/[^/]+$/.test(String(update.bundlePath))
