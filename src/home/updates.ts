import { config } from '#/core/config'
import { codePushUpdateAction, dispatch, receivedBytesAction, totalBytesAction } from '#/core/store'
import { phone } from '#/platform/phone'
import { synchronize } from '#/platform/updates'

/** Looks for an update of the app's scripts and offers it to the customer. After the download the app restarts. */
export const codePushHandler = () =>
  synchronize({
    deploymentKey: phone.os === 'ios' ? config.CODE_PUSH_KEY_IOS : config.CODE_PUSH_KEY_ANDROID,
    onStatus: (status) => dispatch(codePushUpdateAction(status === 'DOWNLOADING_PACKAGE')),
    onProgress: ({ totalBytes, receivedBytes }) => {
      dispatch(totalBytesAction(totalBytes))
      dispatch(receivedBytesAction(receivedBytes))
    },
  })
