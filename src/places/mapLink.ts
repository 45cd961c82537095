/**
 * The place that a shared map link leads to, from its final address: the name in /maps/place/NAME and
 * /maps/search/NAME, or the text in /maps?q=TEXT. Only addresses of the site itself count.
 */
export function placeFromMapLink(address: string, site: string): string | undefined {
  try {
    const { hostname, pathname, searchParams } = new URL(address)
    if (hostname !== site && !hostname.endsWith(`.${site}`)) return undefined
    const name = pathname.split('/')[3]
    if (name) return decodeURIComponent(name.replaceAll('+', ' '))
    return (/^\/maps\/?$/.test(pathname) && searchParams.get('q')) || undefined
  } catch {
    return undefined
  }
}
