import codePush from '@revopush/react-native-code-push'
import type { ComponentType } from 'react'
import type { UpdateOptions } from '#/platform/types'

/** Tells the update service that this version has started well; it looks for others only when it is asked. */
export const withUpdates = <Props extends object>(Root: ComponentType<Props>): ComponentType<Props> =>
  codePush({ checkFrequency: codePush.CheckFrequency.MANUAL })(Root) as ComponentType<Props>

/** Offers a newer version of the scripts, loads it and starts it at once. */
export async function synchronize({ deploymentKey, onStatus, onProgress }: UpdateOptions): Promise<void> {
  if (!deploymentKey) return console.info('updates over the air are off: no key')
  await codePush.sync(
    { deploymentKey, updateDialog: {}, installMode: codePush.InstallMode.IMMEDIATE },
    (status) => onStatus(status === codePush.SyncStatus.DOWNLOADING_PACKAGE ? 'DOWNLOADING_PACKAGE' : 'OTHER'),
    onProgress,
  )
}
