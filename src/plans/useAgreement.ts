import { useNavigation } from '@react-navigation/native'
import { type ApiReply, NoAnswer } from '#/core/client'
import { showServerIssue } from '#/core/DropDownHolder'
import { useRunning } from '#/core/screen'
import { savePdf } from '#/documents/savePdf'

/** Saves the agreement of a plan. The button stays free meanwhile: each press saves a file of its own. */
export function useAgreement(id: string, ask: () => Promise<ApiReply<{ url: string }>>) {
  const navigation = useNavigation()
  const [isDownloading, track] = useRunning()

  const downloadAgreement = () => {
    const names = { title: id, text: `Downloading Invoice No. ${id}`, android: `${Date.now()}${id}`, ios: id }
    return savePdf(ask, names, () => navigation.isFocused())
  }

  return {
    isDownloading,
    downloadAgreement: () =>
      track(downloadAgreement()).catch((failure: unknown) => {
        if (!(failure instanceof NoAnswer)) throw failure
        showServerIssue()
      }),
  }
}
