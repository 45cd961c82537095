import { useNavigation } from '@react-navigation/native'
import { showServerIssue } from '#/core/DropDownHolder'
import { useBusy } from '#/core/useBusy'
import { type MadePdf, type PdfNames, savePdf } from '#/documents/savePdf'

/** Saves PDFs for a screen, one at a time. If no answer comes, the customer is told, also after he has left the screen. */
export function useSavePdf() {
  const navigation = useNavigation()
  const [isSaving, run] = useBusy()

  const save = (make: () => Promise<MadePdf>, names: PdfNames) =>
    run(
      () => savePdf(make, names, () => navigation.isFocused()),
      () => showServerIssue(),
    )
  return [isSaving, save] as const
}
