/** Finished markup, which `html` inserts without escaping it. */
class Markup {
  constructor(readonly text: string) {}
}

export type { Markup }

export type Part = Markup | string | number | undefined | false | Part[]

/**
 * Builds markup and escapes the values in it, in attributes too. So nothing that a customer has typed can change the
 * page. Only other markup is inserted unchanged.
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
