import { readFile } from 'node:fs/promises'
import { getDocument, OPS } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { create } from 'qrcode'

/** Reads the text of a PDF file, and where the dark squares of its QR code are. */
export async function readPdf(path: string) {
  const file = await getDocument({ data: new Uint8Array(await readFile(path)) }).promise
  const page = await file.getPage(1)
  const { items } = await page.getTextContent()
  const text = items
    .map((item) => ('str' in item ? item.str : ''))
    .join(' ')
    .replace(/\s+/g, ' ')

  const { fnArray, argsArray } = await page.getOperatorList()
  const paths = fnArray.flatMap((operator, index) =>
    operator === OPS.constructPath ? [squaresIn(argsArray[index][1][0])] : [],
  )
  const squares = paths.sort((one, other) => other.length - one.length)[0] ?? []
  return { text, squares: squares.join(' ') }
}

/** How many numbers follow each command of a path: move, line, two kinds of curves, close. */
const coordinates = [2, 2, 6, 4, 0]

/** The points at which the shapes of a path start. */
function squaresIn(path: Float32Array | null) {
  const starts: string[] = []
  for (let at = 0; path && at < path.length; at += 1 + (coordinates[path[at] as number] ?? 0)) {
    if (path[at] === 0) starts.push(`${path[at + 1]},${path[at + 2]}`)
  }
  return starts
}

/** The squares of the right QR code for a text, in the form in which `readPdf` returns them. */
export function squaresOf(text: string) {
  const { size, data } = create(text).modules
  const margin = 4
  return Array.from(data)
    .flatMap((isDark, index) => (isDark ? `${margin + (index % size)},${margin + Math.floor(index / size)}` : []))
    .join(' ')
}
