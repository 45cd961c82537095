import { blocksOf, boxOf, type Pdf } from './boxes'
import { type Element, readPage } from './markup'

/** In the pixels of the page. */
const sheetWidth = 800
const topOfFurtherSheets = 50

/**
 * Makes a PDF of a page of the app, in Arabic as well as in English. A browser could print it too, but not everyone who
 * starts these services has one to lend, and it would take seconds.
 */
export async function printPage(page: string): Promise<Buffer> {
  const { default: PDFDocument } = await import('pdfkit')
  const { title, body } = readPage(page)
  const pdf: Pdf = new PDFDocument({ size: 'A4', margin: 0, autoFirstPage: false, info: { Title: title } })
  const file = new Promise<Buffer>((resolve, reject) => {
    const parts: Buffer[] = []
    pdf.on('data', (part) => parts.push(part))
    pdf.on('end', () => resolve(Buffer.concat(parts)))
    pdf.on('error', reject)
  })
  const margin = Number.parseFloat(body.style.padding?.split(' ')[1] ?? '0')
  let [y, foot] = [0, 0]
  const turn = () => {
    pdf.addPage()
    const scale = pdf.page.width / sheetWidth
    pdf.scale(scale)
    foot = pdf.page.height / scale - topOfFurtherSheets / 2
  }
  /** Whatever fits on one sheet is not cut. */
  const print = (element: Element) => {
    const box = boxOf(pdf, element, sheetWidth - 2 * margin)
    const above = Number.parseFloat(element.style['margin-top'] ?? '0')
    if (y + above + box.height > foot) {
      const parts = blocksOf(element)
      if (box.height > foot - topOfFurtherSheets && parts.length > 0) return parts.forEach(print)
      turn()
      y = topOfFurtherSheets - above
    }
    box.draw(margin, y + above, box.height)
    y += above + box.height
  }
  turn()
  for (const block of blocksOf(body)) print(block)
  pdf.end()
  return file
}
