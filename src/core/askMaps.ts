import { askJson, buildUrl, whileHere } from '#/core/client'
import { config } from '#/core/config'

/** Asks one of the map's web services: `askMaps<GeocodeReply>('geocode', { latlng })`. */
export async function askMaps<Reply>(service: string, query: Record<string, string>): Promise<Reply> {
  const pairs = Object.entries({ ...query, key: config.GM_KEY })
  return whileHere(askJson(buildUrl(config.MAPS_URL, `/maps/api/${service}/json`, pairs)))
}
