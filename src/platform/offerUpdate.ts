import { dialog } from '#/platform/dialog'

/** Asks the customer whether to install an update. He cannot refuse a mandatory one. */
export const offerUpdate = ({ isMandatory }: { isMandatory: boolean }) =>
  new Promise<boolean>((resolve) => {
    const install = () => resolve(true)
    if (isMandatory) {
      dialog('Update available', 'An update is available that must be installed.', [
        { text: 'Continue', onPress: install },
      ])
    } else {
      dialog('Update available', 'An update is available. Would you like to install it?', [
        { text: 'Ignore', onPress: () => resolve(false) },
        { text: 'Install', onPress: install },
      ])
    }
  })
