import { blocksOf, boxOf, type Pdf } from './boxes'
import { type Element, readPage } from './markup'

/** Both in pixels of the HTML page. */
const sheetWidth = 800
const topOfFurtherSheets = 50

/**
 * Makes a PDF of an HTML page of the app, in any of its languages. A browser could print it too, but would take
 * seconds, and need not be installed.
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
  const addSheet = () => {
    pdf.addPage()
    const scale = pdf.page.width / sheetWidth
    pdf.scale(scale)
    foot = pdf.page.height / scale - topOfFurtherSheets / 2
  }
  /** Draws a block, on a new sheet if there is no room left. Only blocks that are higher than a sheet are split. */
  const print = (element: Element) => {
    const box = boxOf(pdf, element, sheetWidth - 2 * margin)
    const above = Number.parseFloat(element.style['margin-top'] ?? '0')
    if (y + above + box.height > foot) {
      const parts = blocksOf(element)
      if (box.height > foot - topOfFurtherSheets && parts.length > 0) return parts.forEach(print)
      addSheet()
      y = topOfFurtherSheets - above
    }
    box.draw(margin, y + above, box.height)
    y += above + box.height
  }
  addSheet()
  for (const block of blocksOf(body)) print(block)
  pdf.end()
  return file
}
