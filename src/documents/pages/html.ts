/** Ready markup of a document page. */
class Markup {
  constructor(readonly text: string) {}
}

export type { Markup }

export type Part = Markup | string | number | undefined | false | Part[]

/**
 * Markup into which values are put as text, in attributes too: whatever a customer has typed, it changes nothing of
 * the page. Only other markup goes in as it is.
 *
 *   html`<p title="${name}">${name}</p>`
 */
export const html = (markup: TemplateStringsArray, ...parts: Part[]) =>
  new Markup(markup.reduce((page, next, index) => page + written(parts[index - 1]) + next))

function written(part: Part): string {
  if (part instanceof Markup) return part.text
  if (Array.isArray(part)) return part.map(written).join('')
  if (part === undefined || part === false) return ''
  return String(part).replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`)
}
