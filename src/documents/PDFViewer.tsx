import { DropDownHolder } from '#/core/DropDownHolder'
import { useParams } from '#/core/navigation'
import { t } from '#/core/translations'
import { PdfView } from '#/platform/PdfView'
import { Screen } from '#/ui/Screen'
import { Text } from '#/ui/Text'
import { edge } from '#/ui/theme'

/** Shows a PDF that the customer has sent to the drivers of an order. */
export default function PDFViewer() {
  const url = useParams('PDFViewer')?.url ?? ''
  return (
    <Screen scrolls={false}>
      <Text style={{ paddingHorizontal: edge, paddingVertical: 8 }}>PDF</Text>
      <PdfView
        url={url}
        onError={() => DropDownHolder.alert('error', t('something_went_wrong_Please_try_again_later'))}
      />
    </Screen>
  )
}
