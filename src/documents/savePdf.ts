import { type ApiReply, whileHere } from '#/core/client'
import { DropDownHolder, showError } from '#/core/DropDownHolder'
import { t } from '#/core/translations'
import { downloadPdf, keepPdf, mayStoreFiles } from '#/platform/files'
import { phone } from '#/platform/phone'

/** The answer of a service that has made a PDF: the address of the file. */
export type MadePdf = ApiReply<string | { url: string }>

export type PdfNames = {
  /** Android shows both of these during the download. */
  title: string
  text: string
  /** The name of the file without its ending, on Android and on an iPhone. */
  android: string
  ios: string
}

/**
 * Lets a service make a PDF and saves the file on the phone. Throws `NoAnswer` like every call.
 *
 * An iPhone then opens the file if `isWanted` still returns true. Older Android phones need a permission first: if the
 * customer refuses, a message says why nothing is saved.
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

/** Removes slashes, so that a number from a service cannot name another folder. */
const fileName = (name: string) => `${name.replace(/[/\\]/g, '-')}.pdf`
