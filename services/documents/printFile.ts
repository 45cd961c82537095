import type { Books } from '../books'
import { printPage } from './pdf/printPage'

/**
 * Prints a page as a PDF file, and returns the address at which phones get it. Pages are written with `html` and
 * `documentPage` of `src/documents/pages`, in any of the app's languages.
 *
 *   const url = await printFile(books, contractID, documentPage('Agreement', html`<div>${text}</div>`))
 */
export async function printFile(books: Books, name: string, page: string) {
  const data = await printPage(page)
  return books.keep({ name: `${name}.pdf`, type: 'application/pdf', data }).url
}
