/** Parses the HTML pages that the app sends into elements with their styles. */

export type Element = {
  tag: string
  attributes: Record<string, string>
  style: Record<string, string>
  children: Node[]
}
export type Node = Element | string

const inherited = ['color', 'direction', 'font-size', 'font-weight', 'line-height', 'text-align', 'text-transform']
const withoutEnd = ['br', 'img', 'link', 'meta']

/** The styles that the printer draws. Any other is an error: the PDF would lack it, and nobody would notice. */
// biome-ignore format: one line for each kind of style
const drawn = [
  ...inherited,
  'background', 'border', 'border-bottom', 'border-inline-start', 'border-top',
  'padding', 'padding-top', 'margin-top', 'max-width', 'min-width', '-webkit-line-clamp',
  'display', 'flex', 'flex-direction', 'gap', 'align-items', 'justify-content',
]
/** These tell browsers what the printer does anyway, as does the body's `margin: 0`. */
const forBrowsers = ['-webkit-box-orient', 'font-family', 'object-fit', 'overflow', 'overflow-wrap']

const token = /<!--.*?-->|<!doctype[^>]*>|<(\/?)(\w+)((?:[^>"]|"[^"]*")*?)(\/?)>|[^<]+/gis

/** Returns the title and the body of a page. Its style sheet may only select by single tags and classes. */
export function readPage(page: string): { title: string; body: Element } {
  const rules = rulesOf(/<style>(.*?)<\/style>/s.exec(page)?.[1] ?? '')
  const title = asText(/<title>(.*?)<\/title>/s.exec(page)?.[1] ?? '')
  const top: Element = { tag: '', attributes: {}, style: {}, children: [] }
  const open = [top]
  for (const [text, isEnd, name, written = '', isEmpty] of (/<body.*<\/body>/s.exec(page)?.[0] ?? '').matchAll(token)) {
    const parent = open.at(-1) as Element
    if (isEnd) open.pop()
    else if (name) {
      const tag = name.toLowerCase()
      const element = elementOf(tag, attributesOf(written), parent, rules)
      parent.children.push(element)
      if (!isEmpty && !withoutEnd.includes(tag)) open.push(element)
    } else if (!text.startsWith('<')) parent.children.push(asText(text).replace(/[ \n\r\t]+/g, ' '))
  }
  const [body] = top.children
  if (typeof body !== 'object') throw new Error('The page has no body.')
  return { title, body }
}

type Rule = { selector: string; style: Record<string, string> }

const rulesOf = (sheet: string): Rule[] =>
  [...sheet.matchAll(/([^{}]+)\{([^{}]*)\}/g)].flatMap(([, selectors = '', declarations = '']) =>
    selectors.split(',').map((selector) => ({ selector: selector.trim(), style: declared(declarations) })),
  )

const declared = (declarations: string) =>
  Object.fromEntries(
    [...declarations.matchAll(/([\w-]+)\s*:\s*([^;]+)/g)].map(([, name, value = '']) => [name, value.trim()]),
  )

function elementOf(tag: string, attributes: Record<string, string>, parent: Element, rules: Rule[]): Element {
  const names = [tag, ...(attributes.class?.split(' ') ?? []).map((name) => `.${name}`)]
  const style = Object.assign(
    Object.fromEntries(inherited.flatMap((name) => (parent.style[name] ? [[name, parent.style[name]]] : []))),
    attributes.dir && { direction: attributes.dir },
    ...rules.filter(({ selector }) => names.includes(selector)).map((rule) => rule.style),
    declared(attributes.style ?? ''),
  )
  const unknown = Object.keys(style).find((name) => ![...drawn, ...forBrowsers].includes(name) && style[name] !== '0')
  if (unknown) throw new Error(`The PDF printer does not know the style "${unknown}".`)
  return { tag, attributes, style, children: [] }
}

/** Puts text that stands between blocks into a block of its own. */
export const blockAround = (text: Node, parent: Element): Element => ({
  ...elementOf('', {}, parent, []),
  children: [text],
})

const attributesOf = (written: string) =>
  Object.fromEntries([...written.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value = '']) => [name, asText(value)]))

const letters: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', nbsp: '\u00a0' }
const asText = (written: string) =>
  written.replace(/&(?:#(\d+)|(\w+));/g, (all, code, name) =>
    code ? String.fromCodePoint(code) : (letters[name] ?? all),
  )
