import { DropDownHolder } from '#/core/DropDownHolder'
import { t } from '#/core/translations'
import { downloadPdf, keepPdf, mayStoreFiles } from '#/platform/files'
import { phone } from '#/platform/phone'

type PdfNames = {
  /** What the phone says of the file while it comes: Android shows both. */
  title: string
  text: string
  /** The file's name without its ending, on an Android phone and on an iPhone. */
  android: string
  ios: string
}

/**
 * Saves a PDF of the order service as this phone does. Without an answer it throws, like every call. An iPhone then
 * opens the file, if the customer still waits for it.
 */
export const savePdf = (url: string, names: PdfNames, isWanted: () => boolean) =>
  phone.os === 'ios' ? downloadInvoiceIOS(url, names, isWanted) : downloadInvoice(url, names)

async function downloadInvoice(url: string, { title, text, android }: PdfNames) {
  await downloadPdf(url, { title, text, name: fileName(android) })
  tellSaved()
}

async function downloadInvoiceIOS(url: string, { ios }: PdfNames, isWanted: () => boolean) {
  const openPreview = await keepPdf(url, fileName(ios))
  tellSaved()
  if (isWanted()) openPreview()
}

const tellSaved = () => DropDownHolder.alert('success', '', t('File_downloaded_successfully'))

/** Numbers come from outside: none of them leads into another folder. */
const fileName = (name: string) => `${name.replace(/[/\\]/g, '-')}.pdf`

/** Older Android phones ask before a file is stored; whoever refuses hears why nothing comes. */
export async function mayDownload() {
  const isAllowed = await mayStoreFiles()
  if (!isAllowed) DropDownHolder.alert('warn', '', t('Please_allow_storage_permission_to_download_invoice'))
  return isAllowed
}
