import Pdf from 'react-native-pdf'
import type { PdfViewProps } from '#/platform/types'

/** The pages of a PDF file, one below the other. */
export const PdfView = ({ url, onError }: PdfViewProps) => (
  <Pdf source={{ uri: url, cache: true }} trustAllCerts={false} onError={onError} style={{ flex: 1 }} />
)
