/** Places the names on the map, once for each zoom and language, so that neighbouring tiles agree. */

import { countries, foreignCities } from './land'
import { type Box, grown, touches, toWorld } from './mercator'
import { type City, cities, type Language, type Names, type PlaceKind, type Point, places } from './places'
import { highways } from './roads'

type LabelStyle = 'country' | 'sea' | 'city' | 'town' | 'district' | 'place' | 'shield'

/** A name to write at a point; `x`, `y` and the box are pixels of the whole map at its zoom. */
export type Label = Box & {
  x: number
  y: number
  lines: string[]
  size: number
  style: LabelStyle
  kind?: PlaceKind
  dot: boolean
}

type Candidate = Point & {
  names: Names
  style: LabelStyle
  size: number
  zooms: [first: number, last: number]
  kind?: PlaceKind
  dotUntil?: number
}

const waters: [lat: number, lng: number, names: Names, first: number][] = [
  [21.9, 37.6, { en: 'Red Sea', ar: 'البحر الأحمر', ur: 'بحیرہ احمر' }, 4],
  [17.6, 40.3, { en: 'Red Sea', ar: 'البحر الأحمر', ur: 'بحیرہ احمر' }, 6],
  [25.9, 35.2, { en: 'Red Sea', ar: 'البحر الأحمر', ur: 'بحیرہ احمر' }, 6],
  [27.4, 50.9, { en: 'Arabian Gulf', ar: 'الخليج العربي', ur: 'خلیج عربی' }, 5],
  [14.0, 55.5, { en: 'Arabian Sea', ar: 'بحر العرب', ur: 'بحیرہ عرب' }, 4],
]

const firstZooms: Record<PlaceKind, number> = {
  district: 12,
  airport: 10,
  port: 12,
  industrial: 12,
  university: 13,
  mosque: 13,
  station: 14,
  hospital: 14,
  mall: 14,
  park: 14,
  landmark: 13,
}

/** Cities whose names are placed first: where there is no room for all, the later ones are left out. */
const foremost = [
  'riyadh',
  'jeddah',
  'makkah',
  'madinah',
  'dammam',
  'tabuk',
  'buraydah',
  'abha',
  'hail',
  'jazan',
  'najran',
  'arar',
  'taif',
  'hofuf',
]
const rankOf = ({ id, radius }: City) => (foremost.includes(id) ? foremost.indexOf(id) : 50 - radius)

/** All names in the order in which they are placed. */
const candidates = (): Candidate[] => [
  ...[...cities]
    .sort((a, b) => rankOf(a) - rankOf(b))
    .map((city): Candidate => {
      const { lat, lng, names, radius } = city
      const rank = rankOf(city)
      const first = rank < 5 ? 4 : rank < 14 ? 5 : radius >= 6 ? 6 : 7
      return {
        lat,
        lng,
        names,
        style: rank < 14 ? 'city' : 'town',
        size: rank < 5 ? 14 : 12,
        zooms: [first, 12],
        dotUntil: 9,
      }
    }),
  ...countries.flatMap(({ names, label }, index): Candidate[] =>
    label
      ? [
          {
            ...label,
            names,
            style: 'country',
            size: index === 0 ? 16 : 12,
            zooms: [index === 0 ? 4 : 5, index === 0 ? 6 : 8],
          },
        ]
      : [],
  ),
  ...foreignCities.map(
    ({ lat, lng, names }): Candidate => ({ lat, lng, names, style: 'town', size: 12, zooms: [5, 12], dotUntil: 9 }),
  ),
  ...waters.map(
    ([lat, lng, names, first]): Candidate => ({ lat, lng, names, style: 'sea', size: 13, zooms: [first, 8] }),
  ),
  ...places.map(
    ({ lat, lng, names, kind }): Candidate => ({
      lat,
      lng,
      names,
      kind,
      style: kind === 'district' ? 'district' : 'place',
      size: kind === 'district' ? 12 : 11,
      zooms: [firstZooms[kind], kind === 'district' ? 17 : 19],
    }),
  ),
  ...highways.flatMap(({ number, sections }) =>
    sections.flatMap((section) =>
      [0.25, 0.5, 0.75].map(
        (share): Candidate => ({
          ...section[Math.floor(section.length * share)],
          names: { en: number, ar: number, ur: number },
          style: 'shield',
          size: 10,
          zooms: [number.length > 2 ? 8 : 6, 15],
        }),
      ),
    ),
  ),
]

const letterWidth = { en: 0.55, ar: 0.5, ur: 0.5 }

/** Breaks a long name into lines of about the same length. */
function inLines(name: string): string[] {
  const count = Math.ceil(name.length / 20)
  const lines = ['']
  for (const word of name.split(' ')) {
    const line = lines[lines.length - 1]
    if (line && line.length + word.length / 2 > name.length / count && lines.length < count) lines.push(word)
    else lines[lines.length - 1] = line ? `${line} ${word}` : word
  }
  return lines
}

function toLabel(
  { lat, lng, names, style, size, kind, dotUntil = 0 }: Candidate,
  zoom: number,
  language: Language,
): Label {
  const world = toWorld({ lat, lng })
  const scale = 256 * 2 ** zoom
  const [x, y] = [world.x * scale, world.y * scale]
  const lines = style === 'shield' ? [names[language]] : inLines(names[language])
  const dot = style === 'place' || zoom <= dotUntil
  const halfWidth = (Math.max(...lines.map((line) => line.length)) * size * letterWidth[language]) / 2 + 4
  const height = lines.length * size * 1.2
  const top = dot ? y + 5 : y - height / 2
  return {
    x,
    y: top + size * 0.95,
    lines,
    size,
    style,
    kind,
    dot,
    left: x - halfWidth,
    right: x + halfWidth,
    top: dot ? y - 6 : top - 2,
    bottom: top + height + 3,
  }
}

type Sheet = Map<number, Label[]>

const sheets = new Map<string, Sheet>()
let known: Candidate[] | undefined

const cell = (zoom: number, x: number, y: number) => y * 2 ** zoom + x

function tilesOf(zoom: number, box: Box, margin: number): number[] {
  const found: number[] = []
  for (let x = Math.floor((box.left - margin) / 256); x <= Math.floor((box.right + margin) / 256); x++) {
    for (let y = Math.floor((box.top - margin) / 256); y <= Math.floor((box.bottom + margin) / 256); y++)
      found.push(cell(zoom, x, y))
  }
  return found
}

const isFree = (sheet: Sheet, zoom: number, box: Box, gap: number) =>
  tilesOf(zoom, box, gap).every((tile) => !sheet.get(tile)?.some((label) => touches(label, grown(box, gap))))

function sheetOf(zoom: number, language: Language): Sheet {
  const key = `${zoom}${language}`
  const drawn = sheets.get(key)
  if (drawn) return drawn
  known ??= candidates()
  const sheet: Sheet = new Map()
  for (const candidate of known) {
    const [first, last] = candidate.zooms
    if (zoom < first || zoom > last) continue
    const label = toLabel(candidate, zoom, language)
    if (!isFree(sheet, zoom, label, candidate.style === 'shield' ? 70 : 4)) continue
    for (const tile of tilesOf(zoom, label, 0)) {
      const neighbours = sheet.get(tile)
      if (neighbours) neighbours.push(label)
      else sheet.set(tile, [label])
    }
  }
  sheets.set(key, sheet)
  return sheet
}

/** The names of which a tile shows at least a part. */
export const labelsOf = (zoom: number, x: number, y: number, language: Language): Label[] =>
  sheetOf(zoom, language).get(cell(zoom, x, y)) ?? []

/** Whether a street's name would fit here without touching other names. */
export const hasRoom = (zoom: number, box: Box, language: Language) => isFree(sheetOf(zoom, language), zoom, box, 4)
