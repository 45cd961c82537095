import codePush from '@revopush/react-native-code-push'
import type { ComponentType } from 'react'
import { config } from '#/core/config'
import type { UpdateOptions } from '#/platform/types'

/** The native project checks an update by this key; without one it would start anybody's scripts. */
const isOn = Boolean(config.CODE_PUSH_PUBLIC_KEY)

/** Tells the update service that this version has started well; it looks for others only when it is asked. */
export const withUpdates = <Props extends object>(Root: ComponentType<Props>): ComponentType<Props> =>
  isOn ? (codePush({ checkFrequency: codePush.CheckFrequency.MANUAL })(Root) as ComponentType<Props>) : Root

/** Offers a newer version of the scripts, loads it and starts it at once. */
export async function synchronize({ deploymentKey, onStatus, onProgress }: UpdateOptions): Promise<void> {
  if (!isOn || !deploymentKey) return console.info('updates over the air are off: no key')
  await codePush
    .sync(
      { deploymentKey, updateDialog: {}, installMode: codePush.InstallMode.IMMEDIATE },
      (status) => onStatus(status === codePush.SyncStatus.DOWNLOADING_PACKAGE ? 'DOWNLOADING_PACKAGE' : 'OTHER'),
      onProgress,
    )
    .catch((failure: Error) => console.info('no update check:', failure.message))
}
