import { useNavigation } from '@react-navigation/native'
import { ifAnswered } from '#/core/client'
import { showServerIssue } from '#/core/DropDownHolder'
import { useRunning } from '#/core/screen'
import { type MadePdf, type PdfNames, savePdf } from '#/documents/savePdf'

/** Saves PDFs for a screen. Several can be saved at the same time. Tells the customer if no answer comes. */
export function useSavePdf() {
  const navigation = useNavigation()
  const [isSaving, track] = useRunning()

  const save = async (make: () => Promise<MadePdf>, names: PdfNames) => {
    const saving = savePdf(make, names, () => navigation.isFocused()).then(() => true)
    if (!(await ifAnswered(track(saving)))) showServerIssue()
  }
  return [isSaving, save] as const
}
