import { type ApiReply, whileHere } from '#/core/client'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { t } from '#/core/translations'
import { downloadPdf, keepPdf, mayStoreFiles } from '#/platform/files'
import { phone } from '#/platform/phone'

/** What a service answers that has made a PDF: where it is. */
export type MadePdf = ApiReply<string | { url: string }>

export type PdfNames = {
  /** What the phone says of the file while it comes: Android shows both. */
  title: string
  text: string
  /** The file's name without its ending, on an Android phone and on an iPhone. */
  android: string
  ios: string
}

/**
 * Has a service make a PDF and saves it as this phone does: an iPhone then opens the file, if the customer still waits
 * for it. Older Android phones ask him first, and whoever refuses hears why nothing comes. Without an answer it throws,
 * like every call.
 */
export async function savePdf(make: () => Promise<MadePdf>, names: PdfNames, isWanted: () => boolean) {
  if (!(await mayStoreFiles())) {
    return DropDownHolder.alert('warn', '', t('Please_allow_storage_permission_to_download_invoice'))
  }
  const { success: made, error } = await make()
  if (!made) return showError(error)
  const url = typeof made === 'string' ? made : made.url
  await (phone.os === 'ios' ? downloadInvoiceIOS(url, names, isWanted) : downloadInvoice(url, names))
}

async function downloadInvoice(url: string, { title, text, android }: PdfNames) {
  await whileHere(downloadPdf(url, { title, text, name: fileName(android) }))
  tellSaved()
}

async function downloadInvoiceIOS(url: string, { ios }: PdfNames, isWanted: () => boolean) {
  const openPreview = await whileHere(keepPdf(url, fileName(ios)))
  tellSaved()
  if (isWanted()) openPreview()
}

const tellSaved = () => DropDownHolder.alert('success', '', t('File_downloaded_successfully'))

/** Numbers come from outside: none of them leads into another folder. */
const fileName = (name: string) => `${name.replace(/[/\\]/g, '-')}.pdf`
