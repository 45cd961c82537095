import type { PlaceChoice } from '#/places/geocoder'

/**
 * The place that a shared map link leads to, from its final address: the point in "!3d24.711!4d46.674" or, without it,
 * the name in /maps/place/NAME and /maps/search/NAME, or the text in /maps?q=TEXT. Only addresses of the site itself
 * count, also those for one country, as "google.com.sa" is for "google.com".
 */
export function placeFromMapLink(address: string, site: string): PlaceChoice | undefined {
  try {
    const { hostname, pathname, searchParams } = new URL(address)
    const hosts = [hostname, hostname.replace(/\.[a-z]{2}$/, '')]
    if (!hosts.some((host) => host === site || host.endsWith(`.${site}`))) return undefined
    // The place itself comes last, after others that were looked at before it.
    const [, lat, long] = /.*!3d(-?[\d.]+)!4d(-?[\d.]+)/.exec(pathname) ?? []
    if (lat && long) return { point: { lat: Number(lat), long: Number(long) } }
    const name = pathname.split('/')[3]
    const description = name
      ? decodeURIComponent(name.replaceAll('+', ' '))
      : /^\/maps\/?$/.test(pathname) && searchParams.get('q')
    return description ? { description } : undefined
  } catch {
    return undefined
  }
}
