/** Draws the map: one square of 256 pixels at a time, as SVG. */

import { chance } from './chance'
import { type BlockUse, type CityPlan, cityPlans } from './cityPlan'
import { hasRoom, type Label, labelsOf } from './labels'
import { borders, countries, islands, landscapes, seas } from './land'
import { type Box, boxOf, clip, fromWorld, thinned, touches, toWorld, type World } from './mercator'
import type { Language, Names, PlaceKind } from './places'
import { highways } from './roads'
import { avenueEvery, blockSize, streetName, toLocal } from './streets'

type Palette = {
  neighbour: string
  kingdom: string
  town: string
  border: string
  water: string
  shore: string
  street: string
  road: string
  roadEdge: string
  building: string
  text: string
  strongText: string
  waterText: string
  halo: string
  /** Tones of the blocks of homes; where there is none, they show the ground of the town. */
  homes: string[]
  runway: string
  sands: string
  mountains: string
  uses: Record<Exclude<BlockUse, 'none' | 'homes'>, string>
}

const drawn: Palette = {
  neighbour: '#f6f6f2',
  kingdom: '#f1f3ec',
  runway: '#cdd2e1',
  sands: '#f5f2e6',
  mountains: '#e9ede3',
  town: '#eef2ec',
  border: '#b9c4bc',
  water: '#c7e2ee',
  shore: '#b3d5e4',
  street: '#ffffff',
  road: '#ffe9a8',
  roadEdge: '#fbd77a',
  building: '#00000008',
  text: '#7d8882',
  strongText: '#3f4a44',
  waterText: '#6f9fb5',
  halo: '#ffffff',
  homes: [],
  uses: {
    park: '#d7ebd3',
    works: '#e3e0f0',
    campus: '#f3ecdc',
    care: '#f6e2e2',
    shops: '#e3e0f0',
    airfield: '#e3e5ee',
  },
}

const fromAbove: Palette = {
  neighbour: '#c4b492',
  kingdom: '#c9b68e',
  runway: '#7f7a70',
  sands: '#d3bb89',
  mountains: '#b5a17b',
  town: '#ab9d84',
  border: '#fff6dd',
  water: '#1d4a63',
  shore: '#4f8694',
  street: '#8f8879',
  road: '#d6c79f',
  roadEdge: '#857b64',
  building: '#fff6e03d',
  text: '#ffffff',
  strongText: '#ffffff',
  waterText: '#a9cbd8',
  halo: '#2b2a24',
  homes: ['', '#b3a58b', '#a4977f', '#aea188'],
  uses: {
    park: '#71855a',
    works: '#9d978c',
    campus: '#a39a7a',
    care: '#b0a48f',
    shops: '#a09a90',
    airfield: '#989184',
  },
}

/** How many pixels a metre takes in the middle of the kingdom. */
const pixelsPerMetre = (zoom: number) => 2 ** zoom / 143000

type View = {
  zoom: number
  x: number
  y: number
  box: Box
  px: (point: World) => World
  satellite: boolean
  language: Language
  colours: Palette
}

const round = (value: number) => Math.round(value * 10) / 10
const move = (points: readonly World[]) =>
  points.map(({ x, y }, index) => `${index ? 'L' : 'M'}${round(x)} ${round(y)}`).join('')
const area = (points: readonly World[]) => (points.length > 2 ? `${move(points)}Z` : '')
const fill = (colour: string, path: string) => (path ? `<path fill="${colour}" d="${path}"/>` : '')
const stroke = (colour: string, width: number, path: string, more = '') =>
  path ? `<path fill="none" stroke="${colour}" stroke-width="${round(width)}"${more} d="${path}"/>` : ''

/** A road with darker edges: one line over a wider one. */
const twice = ({ road, roadEdge }: Palette, width: number, edge: number, path: string) => {
  if (!path) return ''
  return stroke(roadEdge, width + edge * 2, path) + stroke(road, width, path)
}

/** An outline or line that is cut smaller and smaller on the way from the whole world to a tile. */
function shapes(outlines: readonly (readonly World[])[]) {
  const cuts = new Map<string, World[][]>()
  const cut = (zoom: number, x: number, y: number): World[][] => {
    const size = 2 ** -zoom
    const key = `${zoom}/${x}/${y}`
    const known = cuts.get(key)
    if (known) return known
    const parent = zoom <= 5 || zoom === 9 ? outlines : cut(zoom - 1, x >> 1, y >> 1)
    const margin = size / 8
    const box = {
      left: x * size - margin,
      top: y * size - margin,
      right: (x + 1) * size + margin,
      bottom: (y + 1) * size + margin,
    }
    const found = parent.map((outline) => clip(outline, box)).filter((outline) => outline.length > 2)
    const seen = zoom < 9 ? found.map((outline) => thinned(outline, size / 130)) : found
    if (cuts.size > 5000) cuts.clear()
    cuts.set(key, seen)
    return seen
  }
  return cut
}

const worldOf = (outlines: Parameters<typeof toWorld>[0][][]) => outlines.map((outline) => outline.map(toWorld))
const seaIn = shapes(worldOf(seas))
const islandIn = shapes(worldOf(islands))
const kingdomIn = shapes(worldOf([countries[0].outline]))
const sandsIn = shapes(worldOf(landscapes.sands))
const mountainsIn = shapes(worldOf(landscapes.mountains))
const kingdomBorders = worldOf(borders.kingdom)
const otherBorders = worldOf(borders.others)

type Road = { box: Box; lines: Map<number, World[]>; line: World[]; isMain: boolean }

const roads: Road[] = highways.flatMap(({ sections, number }) =>
  sections.map((section) => {
    const line = section.map(toWorld)
    return { line, box: boxOf(line), lines: new Map(), isMain: number.length < 3 }
  }),
)

/** The stretches of a line that come near the tile. */
function stretches(line: readonly World[], view: View, margin: number): string {
  let path = ''
  let last = view.px(line[0])
  let isDrawing = false
  for (let index = 1; index < line.length; index++) {
    const point = view.px(line[index])
    const isNear =
      Math.min(point.x, last.x) < 256 + margin &&
      Math.max(point.x, last.x) > -margin &&
      Math.min(point.y, last.y) < 256 + margin &&
      Math.max(point.y, last.y) > -margin
    if (isNear) path += `${isDrawing ? '' : move([last])}L${round(point.x)} ${round(point.y)}`
    isDrawing = isNear
    last = point
  }
  return path
}

function roadPaths(view: View, isMain: boolean): string {
  const gap = 2 ** -view.zoom / (view.zoom < 8 ? 90 : 200)
  return roads
    .filter((road) => road.isMain === isMain && touches(road.box, view.box))
    .map((road) => {
      let line = road.lines.get(view.zoom)
      if (!line) {
        line = thinned(road.line, gap)
        road.lines.set(view.zoom, line)
      }
      return stretches(line, view, 20)
    })
    .join('')
}

type Quad = [World, World, World, World]

/** A point of a block: `u` along its southern side, `v` northwards. */
const inside = ([a, b, c, d]: Quad, u: number, v: number): World => ({
  x: (a.x * (1 - u) + b.x * u) * (1 - v) + (d.x * (1 - u) + c.x * u) * v,
  y: (a.y * (1 - u) + b.y * u) * (1 - v) + (d.y * (1 - u) + c.y * u) * v,
})

const part = (quad: Quad, left: number, bottom: number, right: number, top: number): Quad => [
  inside(quad, left, bottom),
  inside(quad, right, bottom),
  inside(quad, right, top),
  inside(quad, left, top),
]

const isInView = (points: readonly World[], margin: number) =>
  touches(boxOf(points), { left: -margin, top: -margin, right: 256 + margin, bottom: 256 + margin })

type Net = {
  grounds: Map<string, string>
  lanes: string
  streets: string
  avenues: string
  mains: string
  runways: string
  buildings: string
  names: string
}

/** The blocks of a city that a tile shows: the range of their numbers. */
function range({ city, reach }: CityPlan, { box }: View) {
  const corners = [
    { x: box.left, y: box.top },
    { x: box.right, y: box.top },
    { x: box.left, y: box.bottom },
    { x: box.right, y: box.bottom },
  ].map((corner) => toLocal(city, fromWorld(corner)))
  const limit = (value: number) => Math.min(reach, Math.max(-reach, value))
  const columns = corners.map(([x]) => x / blockSize)
  const rows = corners.map(([, y]) => y / blockSize)
  return {
    left: limit(Math.floor(Math.min(...columns)) - 1),
    right: limit(Math.ceil(Math.max(...columns)) + 1),
    bottom: limit(Math.floor(Math.min(...rows)) - 1),
    top: limit(Math.ceil(Math.max(...rows)) + 1),
  }
}

/** Lanes and buildings of a block of homes: rows of lots between a few lanes. */
function drawHomes(quad: Quad, i: number, j: number, view: View, net: Net) {
  const rows = 4 + Math.floor(chance(i, j, 5) * 3)
  const columns = 1 + Math.floor(chance(i, j, 6) * 3)
  const turned = chance(i, j, 7) < 0.5
  const at = (u: number, v: number) => (turned ? inside(quad, v, u) : inside(quad, u, v))
  const uneven = (index: number, count: number, salt: number) =>
    index === 0 || index === count ? index / count : (index + (chance(i * 16 + index, j, salt) - 0.5) * 0.3) / count
  const line = (from: World, to: World) => {
    if (isInView([from, to], 12)) net.lanes += move([from, to])
  }
  for (let row = 1; row < rows; row++) {
    const v = uneven(row, rows, 8)
    const isShort = columns > 1 && chance(i * 16 + row, j, 9) < 0.25
    line(at(0, v), at(isShort ? uneven(1, columns, 10) : 1, v))
  }
  for (let column = 1; column < columns; column++) {
    const u = uneven(column, columns, 10)
    line(at(u, 0), at(u, 1))
  }
  if (view.zoom < 17) return
  const rim = 10 / blockSize
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const [left, right] = [uneven(column, columns, 10) + rim, uneven(column + 1, columns, 10) - rim]
      const [bottom, top] = [uneven(row, rows, 8) + rim, uneven(row + 1, rows, 8) - rim]
      const lots = Math.max(1, Math.round((right - left) * 18))
      const yard = 2.5 / blockSize
      for (let lot = 0; lot < lots; lot++) {
        const salt = (i * 8 + row) * 64 + column * 20 + lot
        if (chance(salt, j, 11) < 0.08) continue
        const [from, to] = [
          left + ((right - left) * lot) / lots + yard,
          left + ((right - left) * (lot + 1)) / lots - yard,
        ]
        const middle = (bottom + top) / 2
        const halves: [number, number][] = [
          [bottom + yard * chance(salt, j, 12) * 2, middle - yard],
          [middle + yard, top - yard * chance(salt, j, 13) * 2],
        ]
        for (const [low, high] of halves) {
          const house = [at(from, low), at(to, low), at(to, high), at(from, high)]
          if (isInView(house, 0)) net.buildings += area(house)
        }
      }
    }
  }
}

/** Halls and large buildings on the grounds of works, schools and shops. */
function drawHalls(quad: Quad, i: number, j: number, net: Net) {
  for (let row = 0; row < 3; row++) {
    for (let column = 0; column < 2; column++) {
      const salt = chance(i * 8 + row, j * 8 + column, 14)
      if (salt < 0.25) continue
      const hall = part(
        quad,
        0.1 + column * 0.42,
        0.08 + row * 0.3,
        0.3 + column * 0.42 + salt * 0.15,
        0.2 + row * 0.3 + salt * 0.1,
      )
      if (isInView(hall, 0)) net.buildings += area(hall)
    }
  }
}

function drawBlock(plan: CityPlan, i: number, j: number, view: View, net: Net) {
  const use = plan.use(i, j)
  if (use === 'none') return
  const corners: Quad = [plan.corner(i, j), plan.corner(i + 1, j), plan.corner(i + 1, j + 1), plan.corner(i, j + 1)]
  const quad = corners.map(view.px) as Quad
  if (!isInView(quad, 10)) return
  const tone =
    use === 'homes'
      ? view.colours.homes[Math.floor(chance(i, j, 15) * view.colours.homes.length)]
      : view.colours.uses[use]
  if (tone) net.grounds.set(tone, (net.grounds.get(tone) ?? '') + area(quad))
  if (view.zoom < 14) return
  if (use === 'homes') drawHomes(quad, i, j, view, net)
  else if (use !== 'park' && use !== 'airfield' && view.zoom >= 15) drawHalls(quad, i, j, net)
}

/** Writes a street's name along it, wherever there is room. */
function drawStreetName(from: World, to: World, names: Names, view: View, net: Net) {
  const name = names[view.language]
  const length = Math.hypot(to.x - from.x, to.y - from.y)
  const size = 11
  const width = name.length * size * 0.55
  const count = Math.floor(length / Math.max(width * 2.2, 230)) || (length > width + 20 ? 1 : 0)
  const angle = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI
  const upright = angle > 90 ? angle - 180 : angle <= -90 ? angle + 180 : angle
  const [across, down] = [Math.abs(Math.cos((upright * Math.PI) / 180)), Math.abs(Math.sin((upright * Math.PI) / 180))]
  for (let index = 0; index < count; index++) {
    const share = (index + 0.5) / count
    const [x, y] = [from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share]
    const [halfWidth, halfHeight] = [(width * across + size * down) / 2 + 3, (width * down + size * across) / 2 + 3]
    const box = { left: x - halfWidth, right: x + halfWidth, top: y - halfHeight, bottom: y + halfHeight }
    if (!touches(box, { left: 0, top: 0, right: 256, bottom: 256 })) continue
    const [left, top] = [view.x * 256, view.y * 256]
    if (
      !hasRoom(
        view.zoom,
        { left: box.left + left, right: box.right + left, top: box.top + top, bottom: box.bottom + top },
        view.language,
      )
    )
      continue
    net.names += `<text transform="translate(${round(x)} ${round(y)}) rotate(${round(upright)})" y="4">${name}</text>`
  }
}

type Turn = 'along' | 'across'

/** One street of the grid from end to end, as far as the tile shows it and blocks lie beside it. */
function drawStreet(plan: CityPlan, turn: Turn, line: number, first: number, last: number, view: View, net: Net) {
  const isAvenue = line % avenueEvery === 0
  const isNamed = view.zoom >= 17 || (view.zoom >= 15 && isAvenue) || view.zoom === 16
  const corner = (at: number) => view.px(turn === 'along' ? plan.corner(line, at) : plan.corner(at, line))
  const isOpen = (at: number) => {
    const [a, b]: [number, number][] =
      turn === 'along'
        ? [
            [line, at],
            [line - 1, at],
          ]
        : [
            [at, line],
            [at, line - 1],
          ]
    const ground = plan.ground(...a)
    return (plan.use(...a) !== 'none' || plan.use(...b) !== 'none') && (ground === 0 || ground !== plan.ground(...b))
  }
  let path = ''
  let isDrawing = false
  for (let at = first; at < last; at++) {
    if (!isOpen(at)) {
      isDrawing = false
      continue
    }
    const [from, to] = [corner(at), corner(at + 1)]
    if (!isInView([from, to], 30)) {
      isDrawing = false
      continue
    }
    if (!isDrawing) path += move([from])
    path += `L${round(to.x)} ${round(to.y)}`
    isDrawing = true
    if (isNamed) drawStreetName(from, to, streetName(plan.city, turn, line, at), view, net)
  }
  if (line % (avenueEvery * 2) === 0) net.mains += path
  else if (isAvenue) net.avenues += path
  else net.streets += path
}

function drawCities(view: View): { towns: string; net: Net } {
  const net: Net = {
    grounds: new Map(),
    lanes: '',
    streets: '',
    avenues: '',
    mains: '',
    runways: '',
    buildings: '',
    names: '',
  }
  let towns = ''
  for (const plan of cityPlans) {
    if (!touches(plan.box, view.box)) continue
    const outline = plan.outline.map(view.px)
    if (view.zoom >= 6 && isInView(outline, 0)) towns += area(outline)
    if (view.zoom < 11) continue
    const { left, right, bottom, top } = range(plan, view)
    for (let i = left; i <= right; i++) {
      for (let j = bottom; j <= top; j++) drawBlock(plan, i, j, view, net)
    }
    net.runways += plan.runways.map((line) => stretches(line, view, 30)).join('')
    const isShown = (line: number) => view.zoom >= 12 || line % avenueEvery === 0
    for (let i = left; i <= right; i++) if (isShown(i)) drawStreet(plan, 'along', i, bottom, top, view, net)
    for (let j = bottom; j <= top; j++) if (isShown(j)) drawStreet(plan, 'across', j, left, right, view, net)
  }
  return { towns, net }
}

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
  const slant = style === 'sea' || style === 'desert' ? ' font-style="italic"' : ''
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
  const areas = (cut: typeof seaIn) =>
    cut(zoom, x, y)
      .map((outline) => area(outline.map(view.px)))
      .join('')
  const { towns, net } = drawCities(view)
  const sea = areas(seaIn)
  const lines = (all: World[][]) => all.map((line) => stretches(line, view, 5)).join('')
  const roadPath = (zoom >= 5 ? roadPaths(view, true) : '') + (zoom >= 7 ? roadPaths(view, false) : '')
  const roadWidth = zoom < 7 ? 1 : zoom < 9 ? 1.6 : zoom < 11 ? 2.4 : width(34, 3.4)
  const edge = zoom < 7 ? 0.6 : zoom < 13 ? 1 : 1.5
  const isSmall = zoom < 13
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256"><rect width="256" height="256" fill="${colours.neighbour}"/>`,
    fill(colours.kingdom, areas(kingdomIn)),
    fill(colours.sands, areas(sandsIn)),
    fill(colours.mountains, areas(mountainsIn)),
    fill(zoom < 12 && !view.satellite ? '#e3e8e1' : colours.town, towns),
    ...[...net.grounds].map(([colour, path]) => fill(colour, path)),
    fill(colours.building, net.buildings),
    '<g stroke-linecap="round" stroke-linejoin="round">',
    stroke(colours.runway, width(50, 1), net.runways),
    stroke(colours.street, width(9, 1), net.lanes),
    stroke(colours.street, isSmall ? (zoom === 12 ? 0.6 : 1.2) : width(18, 2), net.streets),
    stroke(colours.street, width(26, isSmall ? 1.5 : 3), net.avenues),
    zoom < 12 ? stroke(colours.street, 2.2, net.mains) : twice(colours, width(28, 2.2), edge, net.mains),
    sea && `<path fill="${colours.water}" stroke="${colours.shore}" d="${sea}"/>`,
    fill(colours.kingdom, areas(islandIn)),
    stroke(colours.border, 1, lines(otherBorders), ' stroke-dasharray="4 3"'),
    stroke(colours.border, zoom < 7 ? 1.4 : 2, lines(kingdomBorders)),
    twice(colours, roadWidth, edge, roadPath),
    '</g>',
    `<g font-family="Roboto,'Noto Sans Arabic','Noto Naskh Arabic',sans-serif" text-anchor="middle" stroke="${colours.halo}" stroke-width="${view.satellite ? 2 : 3}" stroke-linejoin="round" paint-order="stroke">`,
    net.names && `<g font-size="11" fill="${colours.text}">${net.names}</g>`,
    ...labelsOf(zoom, x, y, view.language).map((label) => drawLabel(label, view)),
    '</g></svg>',
  ].join('')
}

const kept = new Map<string, string>()

export type TileOptions = { language?: Language; satellite?: boolean }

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
