import { useEffect, useState } from 'react'
import ReactNativeBlobUtil from 'react-native-blob-util'
import Pdf from 'react-native-pdf'
import { randomId } from '#/platform/randomId'
import type { PdfViewProps } from '#/platform/types'

const { dirs, unlink } = ReactNativeBlobUtil.fs

/** The pages of a PDF file, one below the other. */
export function PdfView({ url, onError }: PdfViewProps) {
  // Each view loads into a file of its own. If a document is opened again while it still loads, both downloads would
  // otherwise write to the same file, and fail.
  const [cacheFileName] = useState(() => `${randomId()}.pdf`)
  useEffect(() => () => void unlink(`${dirs.CacheDir}/${cacheFileName}`).catch(() => {}), [cacheFileName])
  return <Pdf source={{ uri: url, cacheFileName }} trustAllCerts={false} onError={onError} style={{ flex: 1 }} />
}
