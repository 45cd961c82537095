import type { Pages } from '../handlers'
import { languageOf } from './address'
import { directions, distanceMatrix } from './directions'
import { autocomplete, geocode } from './geocode'
import { tile } from './tiles'

/** The map's web services, at the addresses where the app asks for them. */
export const mapServices: Pages = {
  '/maps/api/geocode/json': geocode,
  '/maps/api/place/autocomplete/json': autocomplete,
  '/maps/api/distancematrix/json': distanceMatrix,
  '/maps/api/directions/json': directions,
  // Shared links to a place. The app reads the place from the address, not from the page.
  '/maps': () => 'A place on the map',
  '/maps/place/*': () => 'A place on the map',
  '/tiles/:z/:x/:y.svg': ({ z, x, y, lang, type }) =>
    tile(Number(z), Number(x), Number(y), { language: languageOf(lang), satellite: type === 'hybrid' }),
}
