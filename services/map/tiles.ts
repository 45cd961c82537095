/** Draws the map: one square of 256 pixels at a time, as SVG. */

import { readFileSync } from 'node:fs'
import { drawCities } from './cityPicture'
import { type Label, labelsOf } from './labels'
import { borders, countries, islands, seas } from './land'
import { boxOf, clip, grown, touches, toWorld, type World } from './mercator'
import { area, drawn, fill, fromAbove, type Palette, round, stretches, stroke, type View } from './picture'
import type { Language, PlaceKind } from './places'
import { highways } from './roads'

/** Urdu letters that many computers lack, from Noto Sans Arabic. Embedded, since an SVG picture cannot load a font. */
const urduLetters = readFileSync(new URL('./urduLetters.woff2', import.meta.url), 'base64')
const urduFont = `<style>@font-face{font-family:Urdu;src:url(data:font/woff2;base64,${urduLetters})}</style>`

/** How many pixels a metre takes, in the middle of Saudi Arabia. */
const pixelsPerMetre = (zoom: number) => 2 ** zoom / 143000

/** A road with darker edges: one line over a wider one. */
const twice = ({ road, roadEdge }: Palette, width: number, edge: number, path: string) => {
  if (!path) return ''
  return stroke(roadEdge, width + edge * 2, path) + stroke(road, width, path)
}

const worldOf = (outlines: Parameters<typeof toWorld>[0][][]) => outlines.map((outline) => outline.map(toWorld))
const seaOutlines = worldOf(seas)
const islandOutlines = worldOf(islands)
const kingdomOutline = worldOf([countries[0].outline])
const kingdomBorders = worldOf(borders.kingdom)
const otherBorders = worldOf(borders.others)

const roads = highways.flatMap(({ sections, number }) =>
  sections.map((section) => {
    const line = section.map(toWorld)
    return { line, box: boxOf(line), isMain: number.length < 3 }
  }),
)

const roadPaths = (view: View, isMain: boolean) =>
  roads
    .filter((road) => road.isMain === isMain && touches(road.box, view.box))
    .map(({ line }) => stretches(line, view, 20))
    .join('')

const placeColours: Partial<Record<PlaceKind, string>> = {
  airport: '#6b7fb3',
  port: '#6b7fb3',
  station: '#6b7fb3',
  industrial: '#8a86ad',
  hospital: '#d98080',
  university: '#b59a5b',
  mall: '#7f8fc9',
  mosque: '#4f9a72',
  park: '#6aa864',
  landmark: '#8a938e',
}

function drawLabel({ x, y, lines, size, style, kind, dot, top, bottom, left, right }: Label, view: View): string {
  const { colours } = view
  const [atX, atY] = [round(x - view.x * 256), round(y - view.y * 256)]
  if (style === 'shield') {
    const [width, height] = [Math.max(18, right - left - 2), 14]
    return `<rect x="${round(atX - width / 2)}" y="${round((top + bottom) / 2 - view.y * 256 - height / 2)}" width="${round(width)}" height="${height}" rx="3" fill="#fff" stroke="#d8c48a"/><text x="${atX}" y="${atY}" font-size="${size}" fill="#7a6a3a" stroke="none">${lines[0]}</text>`
  }
  const colour =
    style === 'sea'
      ? colours.waterText
      : style === 'city' || style === 'town' || style === 'country'
        ? colours.strongText
        : colours.text
  const weight = style === 'city' || style === 'country' ? ' font-weight="500"' : ''
  const slant = style === 'sea' ? ' font-style="italic"' : ''
  const spread = style === 'country' && view.language === 'en' ? ' letter-spacing=".5"' : ''
  const own = kind && placeColours[kind]
  const text = lines
    .map((line, index) => `<tspan x="${atX}" y="${round(atY + index * size * 1.2)}">${line}</tspan>`)
    .join('')
  const mark = dot
    ? `<circle cx="${atX}" cy="${round(top + 6 - view.y * 256)}" r="${own ? 4 : 2.5}" fill="${own ?? colour}" stroke="#fff" stroke-width="1.5"/>`
    : ''
  return `${mark}<text font-size="${size}" fill="${(!view.satellite && own) || colour}"${weight}${slant}${spread}>${text}</text>`
}

function draw(view: View): string {
  const { zoom, x, y, colours } = view
  const scale = pixelsPerMetre(zoom)
  const width = (metres: number, least: number) => Math.max(least, metres * scale)
  /** Cut a little outside the tile, so that the cut edges are not visible. */
  const room = grown(view.box, 2 ** -zoom / 8)
  const areas = (outlines: World[][]) => outlines.map((outline) => area(clip(outline, room).map(view.px))).join('')
  const { towns, net } = drawCities(view)
  const sea = areas(seaOutlines)
  const lines = (all: World[][]) => all.map((line) => stretches(line, view, 5)).join('')
  const roadPath = (zoom >= 5 ? roadPaths(view, true) : '') + (zoom >= 7 ? roadPaths(view, false) : '')
  const roadWidth = zoom < 7 ? 1 : zoom < 9 ? 1.6 : zoom < 11 ? 2.4 : width(34, 3.4)
  const edge = zoom < 7 ? 0.6 : zoom < 13 ? 1 : 1.5
  const isSmall = zoom < 13
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256"><rect width="256" height="256" fill="${colours.neighbour}"/>`,
    fill(colours.kingdom, areas(kingdomOutline)),
    fill(zoom < 12 ? colours.townFromAfar : colours.town, towns),
    '<g stroke-linecap="round" stroke-linejoin="round">',
    stroke(colours.street, width(9, 1), net.lanes),
    stroke(colours.street, isSmall ? (zoom === 12 ? 0.6 : 1.2) : width(18, 2), net.streets),
    stroke(colours.street, width(26, isSmall ? 1.5 : 3), net.avenues),
    zoom < 12 ? stroke(colours.street, 2.2, net.mains) : twice(colours, width(28, 2.2), edge, net.mains),
    sea && `<path fill="${colours.water}" stroke="${colours.shore}" d="${sea}"/>`,
    fill(colours.kingdom, areas(islandOutlines)),
    stroke(colours.border, 1, lines(otherBorders), ' stroke-dasharray="4 3"'),
    stroke(colours.border, zoom < 7 ? 1.4 : 2, lines(kingdomBorders)),
    twice(colours, roadWidth, edge, roadPath),
    '</g>',
    view.language === 'ur' ? urduFont : '',
    `<g font-family="Roboto,'Noto Sans Arabic','Noto Naskh Arabic',Urdu,sans-serif" text-anchor="middle" stroke="${colours.halo}" stroke-width="${view.satellite ? 2 : 3}" stroke-linejoin="round" paint-order="stroke">`,
    net.names && `<g font-size="11" fill="${colours.text}">${net.names}</g>`,
    ...labelsOf(zoom, x, y, view.language).map((label) => drawLabel(label, view)),
    '</g></svg>',
  ].join('')
}

const kept = new Map<string, string>()

type TileOptions = { language?: Language; satellite?: boolean }

/** One tile of the map, by the numbers that web maps use; an SVG picture. */
export function tile(
  z: number,
  x: number,
  y: number,
  { language = 'en', satellite = false }: TileOptions = {},
): string {
  const key = `${z}/${x}/${y}/${language}/${satellite}`
  const known = kept.get(key)
  if (known) return known
  const size = 2 ** -z
  const scale = 256 / size
  const view: View = {
    zoom: z,
    x,
    y,
    language,
    satellite,
    colours: satellite ? fromAbove : drawn,
    box: { left: x * size, top: y * size, right: (x + 1) * size, bottom: (y + 1) * size },
    px: (point) => ({ x: point.x * scale - x * 256, y: point.y * scale - y * 256 }),
  }
  const picture = draw(view)
  if (kept.size > 4000) kept.clear()
  kept.set(key, picture)
  return picture
}
