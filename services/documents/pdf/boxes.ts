import { basename, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { blockAround, type Element, type Node } from './markup'
import { type Line, linesOf } from './text'

/**
 * Lays out the elements of a page as boxes that can be drawn. Supports what the app's own pages use: text, pictures,
 * blocks below one another, and rows and columns with `display: flex`.
 */

export type Pdf = PDFKit.PDFDocument

export type Box = {
  height: number
  /** `height` can be more than the box needs: all boxes of a row are as high as the highest one. */
  draw(x: number, y: number, height: number): void
}

const px = (length: string | undefined) => Number.parseFloat(length ?? '') || 0
const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
const isRightToLeft = ({ style }: Element) => style.direction === 'rtl'
const isRow = ({ style }: Element) => style.display === 'flex' && style['flex-direction'] !== 'column'
/** The element's `flex`: its share of the space that is left in its row or column. */
const share = ({ style }: Element) => px(style.flex)

const isBlock = (node: Node) => typeof node === 'object' && !['a', 'b', 'span'].includes(node.tag)

/** The blocks inside an element; none if it holds only text. */
export const blocksOf = (element: Element): Element[] =>
  element.children.some(isBlock)
    ? element.children.flatMap((node) => {
        if (typeof node === 'object' && isBlock(node)) return node
        return typeof node === 'string' && !node.trim() ? [] : blockAround(node, element)
      })
    : []

export function boxOf(pdf: Pdf, element: Element, room: number): Box {
  const { style } = element
  const width = Math.min(room, px(style['max-width']) || room)
  const { top, right, bottom, left } = edgesOf(element)
  const content = contentOf(pdf, element, width - left.room - right.room)
  return {
    height: top.room + content.height + bottom.room,
    draw(x, y, height) {
      const start = isRightToLeft(element) ? x + room - width : x
      if (style.background) pdf.rect(start, y, width, height).fill(style.background)
      content.draw(start + left.room, y + top.room, height - top.room - bottom.room)
      const [end, foot] = [start + width, y + height]
      drawBorder(pdf, top, [start, y, end, y])
      drawBorder(pdf, right, [end, y, end, foot])
      drawBorder(pdf, bottom, [start, foot, end, foot])
      drawBorder(pdf, left, [start, y, start, foot])
    },
  }
}

type Edge = { room: number; border?: string }

/** Padding and border of each side. */
function edgesOf(element: Element): Record<'top' | 'right' | 'bottom' | 'left', Edge> {
  const { style } = element
  const [top, right = top, bottom = top, left = right] = (style.padding ?? '').split(' ')
  const edge = (padding: string | undefined, border = style.border): Edge => ({
    room: px(padding) + px(border),
    border,
  })
  const beside = style['border-inline-start']
  return {
    top: edge(style['padding-top'] ?? top, style['border-top']),
    right: edge(right, isRightToLeft(element) ? beside : undefined),
    bottom: edge(bottom, style['border-bottom']),
    left: edge(left, isRightToLeft(element) ? undefined : beside),
  }
}

const dashes: Record<string, [length: number, space: number]> = { dashed: [4, 3], dotted: [1, 2] }

function drawBorder(pdf: Pdf, { border }: Edge, [x1, y1, x2, y2]: [number, number, number, number]) {
  if (!border) return
  const [width, kind = '', color = ''] = border.split(' ')
  const [length, space] = dashes[kind] ?? []
  pdf.save().lineWidth(px(width)).strokeColor(color)
  if (length) pdf.dash(length, { space })
  pdf.moveTo(x1, y1).lineTo(x2, y2).stroke().restore()
}

function contentOf(pdf: Pdf, element: Element, width: number): Box {
  if (element.tag === 'img') return pictureOf(pdf, element)
  if (element.tag === 'svg') return drawingOf(pdf, element)
  const blocks = blocksOf(element)
  if (blocks.length === 0) return textOf(pdf, element, width)
  return isRow(element) ? rowOf(pdf, element, blocks, width) : columnOf(pdf, blocks, width)
}

function columnOf(pdf: Pdf, blocks: Element[], width: number): Box {
  const boxes = blocks.map((block) => ({
    ...boxOf(pdf, block, width),
    above: px(block.style['margin-top']),
    share: share(block),
  }))
  const height = sum(boxes.map((box) => box.above + box.height))
  const shares = sum(boxes.map((box) => box.share))
  return {
    height,
    draw(x, y, given) {
      let top = y
      for (const box of boxes) {
        const own = box.height + (shares && ((given - height) * box.share) / shares)
        box.draw(x, top + box.above, own)
        top += box.above + own
      }
    },
  }
}

function rowOf(pdf: Pdf, row: Element, blocks: Element[], width: number): Box {
  const gap = px(row.style.gap)
  const free = (widths: number[]) => width - sum(widths) - gap * (blocks.length - 1)
  const own = blocks.map((block) => (share(block) ? 0 : Math.min(width, naturalWidth(pdf, block))))
  const shares = sum(blocks.map(share))
  const widths = blocks.map((block, index) => (own[index] as number) + (shares && (free(own) * share(block)) / shares))
  const boxes = blocks.map((block, index) => boxOf(pdf, block, widths[index] as number))
  const between = row.style['justify-content'] === 'space-between' ? free(widths) / (blocks.length - 1 || 1) : 0
  const isCentered = row.style['align-items'] === 'center'
  return {
    height: Math.max(...boxes.map((box) => box.height)),
    draw(x, y, height) {
      let before = 0
      for (const [index, box] of boxes.entries()) {
        const own = widths[index] as number
        const left = isRightToLeft(row) ? x + width - before - own : x + before
        if (isCentered) box.draw(left, y + (height - box.height) / 2, box.height)
        else box.draw(left, y, height)
        before += own + gap + between
      }
    },
  }
}

/** The width of an element without line breaks. */
function naturalWidth(pdf: Pdf, element: Element): number {
  const { left, right } = edgesOf(element)
  const width = Math.max(left.room + right.room + innerWidth(pdf, element), px(element.style['min-width']))
  return Math.min(width, px(element.style['max-width']) || Infinity)
}

function innerWidth(pdf: Pdf, element: Element) {
  if (element.attributes.width) return px(element.attributes.width)
  const blocks = blocksOf(element)
  if (blocks.length === 0) return Math.ceil(linesIn(pdf, element, Infinity)[0]?.width ?? 0)
  const widths = blocks.map((block) => naturalWidth(pdf, block))
  return isRow(element) ? sum(widths) + px(element.style.gap) * (blocks.length - 1) : Math.max(...widths)
}

const sizeOf = ({ style }: Element) => px(style['font-size'])

const linesIn = (pdf: Pdf, element: Element, width: number) =>
  linesOf(element, width, (text, font) =>
    pdf.font(font).fontSize(sizeOf(element)).widthOfString(text, { features: [] }),
  )

function textOf(pdf: Pdf, element: Element, width: number): Box {
  const { style } = element
  const size = sizeOf(element)
  const lineHeight = size * px(style['line-height'])
  const all = linesIn(pdf, element, width)
  const lines = all.slice(0, px(style['-webkit-line-clamp']) || undefined)
  if (lines.length < all.length) {
    const [last, dots] = [lines.pop(), ...linesIn(pdf, { ...element, children: ['…'] }, width)] as [Line, Line]
    const [left, right] = isRightToLeft(element) ? [dots, last] : [last, dots]
    lines.push({ runs: [...left.runs, ...right.runs], width: last.width + dots.width })
  }
  const isEnd = style['text-align'] === 'end'
  const indentOf = (line: Line) => {
    if (style['text-align'] === 'center') return (width - line.width) / 2
    return isEnd === isRightToLeft(element) ? 0 : width - line.width
  }
  return {
    height: lineHeight * lines.length,
    draw(x, y) {
      for (const [index, line] of lines.entries()) {
        let left = x + indentOf(line)
        // Roboto's letters reach 0.93 above their line and 0.24 below it.
        const baseline = y + lineHeight * index + (lineHeight + 0.69 * size) / 2
        for (const { text, font, width, from } of line.runs) {
          pdf
            .font(font)
            .fontSize(size)
            .fillColor(from.style.color ?? '#000')
          const link = from.attributes.href
          pdf.text(text, left, baseline, { baseline: 'alphabetic', lineBreak: false, features: [], link })
          left += width
        }
      }
    },
  }
}

const logos = fileURLToPath(new URL('../../media/logo', import.meta.url))

/** The pages name pictures by relative addresses, such as "../../../logo/wallet.png". All of them are logos. */
function pictureOf(pdf: Pdf, { attributes: { src = '', width, height } }: Element): Box {
  const fit: [number, number] = [px(width), px(height)]
  return {
    height: fit[1],
    draw: (x, y) => void pdf.image(join(logos, basename(src)), x, y, { fit, align: 'center', valign: 'center' }),
  }
}

function drawingOf(pdf: Pdf, { attributes: { width, height, viewBox }, children }: Element): Box {
  const scale = px(width) / px(viewBox?.split(' ')[2])
  return {
    height: px(height),
    draw(x, y) {
      pdf.save().translate(x, y).scale(scale)
      for (const path of children) {
        if (typeof path === 'object') pdf.path(path.attributes.d ?? '').fill(path.attributes.fill ?? '#000')
      }
      pdf.restore()
    },
  }
}
