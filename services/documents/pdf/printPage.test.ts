import { readdirSync, readFileSync } from 'node:fs'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { expect, test } from 'vitest'
import { printPage } from './printPage'

const pageOf = (body: string, dir = 'ltr') => `<!doctype html><html><head><title>Page</title><style>
  body { padding: 0 25px; font-size: 13px; line-height: 1.4; }
  .row { display: flex; }
</style></head><body dir="${dir}">${body}</body></html>`

/** The lines of text on each page of the PDF, each from left to right. */
async function read(page: string): Promise<string[][]> {
  const pdf = await getDocument({ data: new Uint8Array(await printPage(page)) }).promise
  const sheets: string[][] = []
  for (let number = 1; number <= pdf.numPages; number += 1) {
    const { items } = await (await pdf.getPage(number)).getTextContent()
    const lines = new Map<number, { text: string; x: number }[]>()
    for (const item of items) {
      if (!('str' in item) || !item.str.trim()) continue
      const [x, y] = item.transform.slice(4) as [number, number]
      lines.set(y, [...(lines.get(y) ?? []), { text: item.str.trim(), x }])
    }
    sheets.push(
      [...lines.values()].map((line) =>
        line
          .sort((a, b) => a.x - b.x)
          .map(({ text }) => text)
          .join(' | '),
      ),
    )
  }
  return sheets
}

// The Arabic names have no dotted letters: the PDF reader confuses letters that differ only in their dots.
test.each([
  ['ltr', '<div>To محمد and Omar</div>', 'To | محمد | and Omar'],
  ['rtl', '<div>محمد : VAT No. 15</div>', 'VAT No. 15 | محمد :'],
  ['rtl', '<div class="row"><div>1</div><div>2</div></div>', '2 | 1'],
  ['rtl', '<div>محمد 14، ٢٥</div>', '، ٢٥ | 14 | محمد'],
  ['ltr', '<div>a &#60;b&#62; &amp; c</div>', 'a <b> & c'],
  ['ltr', '<div>Toys 📦 and books</div>', 'Toys and books'],
])('writes %s text in the right order: %s', async (dir, body, line) => {
  expect(await read(pageOf(body, dir))).toEqual([[line]])
})

test('all logos have 8 bits per channel: others are garbled in a PDF', () => {
  const logos = new URL('../../media/logo/', import.meta.url)
  const bitsOf = (name: string) => readFileSync(new URL(name, logos))[24]
  expect(readdirSync(logos).filter((name) => bitsOf(name) !== 8)).toEqual([])
})

test('breaks lines between words, and words that are too long', async () => {
  const [lines] = await read(pageOf(`<div style="max-width: 60px">one two three four ${'x'.repeat(12)}</div>`))
  expect(lines).toEqual(['one two', 'three four', 'xxxxxxxxx', 'xxx'])
})

test('gives text between blocks its own lines, and cuts text after the last allowed line', async () => {
  const long = '<div style="max-width: 60px; -webkit-line-clamp: 2">one two three four five</div>'
  expect(await read(pageOf(`before<br>after${long}`))).toEqual([['before', 'after', 'one two', 'three four…']])
})

test('starts a new page rather than split a block', async () => {
  const block = (name: string) => `<div style="padding: 0 0 500px"><div>${name}</div></div>`
  expect(await read(pageOf(['a', 'b', 'c'].map(block).join('')))).toEqual([['a', 'b'], ['c']])
})

test('names a style that it cannot draw', async () => {
  await expect(printPage(pageOf('<div style="padding-left: 5px">a</div>'))).rejects.toThrow('padding-left')
})
