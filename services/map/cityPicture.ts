/** Draws the inside of the cities: streets, blocks, houses and street names. */

import { chance } from './chance'
import { type CityPlan, cityPlans } from './cityPlan'
import { hasRoom } from './labels'
import { type Box, fromWorld, touches, type World } from './mercator'
import { area, isInView, move, round, stretches, type View } from './picture'
import type { Names } from './places'
import { avenueEvery, blockSize, streetName, type Turn, toLocal } from './streets'

type Quad = [World, World, World, World]

/** A point of a block: `u` and `v` run from 0 to 1, eastwards and northwards. */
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

/** The range of block numbers of a city that a tile shows. */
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

type Lots = { rows: number; columns: number; row: (index: number) => number; column: (index: number) => number }

/** Draws houses back to back on the lots between the lanes; some lots stay empty. */
function drawHouses(
  at: (u: number, v: number) => World,
  { rows, columns, row, column }: Lots,
  i: number,
  j: number,
  net: Net,
) {
  const [rim, yard] = [10 / blockSize, 2.5 / blockSize]
  for (let lane = 0; lane < rows * columns; lane++) {
    const [a, b] = [lane % columns, Math.floor(lane / columns)]
    const [left, right, bottom, top] = [column(a) + rim, column(a + 1) - rim, row(b) + rim, row(b + 1) - rim]
    const lots = Math.max(1, Math.round((right - left) * 18))
    const [width, middle] = [(right - left) / lots, (bottom + top) / 2]
    for (let lot = 0; lot < lots; lot++) {
      const salt = (i * 32 + lane) * 64 + lot
      if (chance(salt, j, 11) < 0.08) continue
      const [from, to] = [left + width * lot + yard, left + width * (lot + 1) - yard]
      for (const [low, high] of [
        [bottom + yard * chance(salt, j, 12) * 2, middle - yard],
        [middle + yard, top - yard * chance(salt, j, 13) * 2],
      ]) {
        const house = [at(from, low), at(to, low), at(to, high), at(from, high)]
        if (isInView(house, 0)) net.buildings += area(house)
      }
    }
  }
}

/** Draws a block of homes: a few lanes at uneven distances, and when zoomed in the houses between them. */
function drawHomes(quad: Quad, i: number, j: number, view: View, net: Net) {
  const rows = 4 + Math.floor(chance(i, j, 5) * 3)
  const columns = 1 + Math.floor(chance(i, j, 6) * 3)
  const turned = chance(i, j, 7) < 0.5
  const at = (u: number, v: number) => (turned ? inside(quad, v, u) : inside(quad, u, v))
  const uneven = (count: number, salt: number) => (index: number) =>
    index === 0 || index === count ? index / count : (index + (chance(i * 16 + index, j, salt) - 0.5) * 0.3) / count
  const [row, column] = [uneven(rows, 8), uneven(columns, 10)]
  const drawLane = (from: World, to: World) => {
    if (isInView([from, to], 12)) net.lanes += move([from, to])
  }
  for (let index = 1; index < rows; index++) {
    const isShort = columns > 1 && chance(i * 16 + index, j, 9) < 0.25
    drawLane(at(0, row(index)), at(isShort ? column(1) : 1, row(index)))
  }
  for (let index = 1; index < columns; index++) drawLane(at(column(index), 0), at(column(index), 1))
  if (view.zoom >= 17) drawHouses(at, { rows, columns, row, column }, i, j, net)
}

/** Draws the large buildings of industrial areas, universities, hospitals and malls. */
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

const moved = ({ left, right, top, bottom }: Box, x: number, y: number): Box => ({
  left: left + x,
  right: right + x,
  top: top + y,
  bottom: bottom + y,
})

/** Writes a street's name along the street, wherever there is room. */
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
    if (!hasRoom(view.zoom, moved(box, view.x * 256, view.y * 256), view.language)) continue
    net.names += `<text transform="translate(${round(x)} ${round(y)}) rotate(${round(upright)})" y="4">${name}</text>`
  }
}

/** Draws a street of the grid, as far as the tile shows it and there are blocks beside it. */
function drawStreet(plan: CityPlan, turn: Turn, line: number, first: number, last: number, view: View, net: Net) {
  const isAvenue = line % avenueEvery === 0
  const isNamed = view.zoom >= 17 || (view.zoom >= 15 && isAvenue) || view.zoom === 16
  const corner = (at: number) => view.px(turn === 'along' ? plan.corner(line, at) : plan.corner(at, line))
  const beside = (side: number, at: number): [number, number] => (turn === 'along' ? [side, at] : [at, side])
  const isOpen = (at: number) => {
    const [a, b] = [beside(line, at), beside(line - 1, at)]
    const ground = plan.ground(...a)
    return (plan.use(...a) !== 'none' || plan.use(...b) !== 'none') && (ground === 0 || ground !== plan.ground(...b))
  }
  let path = ''
  let isDrawing = false
  for (let at = first; at < last; at++) {
    const [from, to] = [corner(at), corner(at + 1)]
    const isShown = isOpen(at) && isInView([from, to], 30)
    if (isShown) path += `${isDrawing ? '' : move([from])}L${round(to.x)} ${round(to.y)}`
    isDrawing = isShown
    if (isShown && isNamed) drawStreetName(from, to, streetName(plan.city, turn, line, at), view, net)
  }
  if (line % (avenueEvery * 2) === 0) net.mains += path
  else if (isAvenue) net.avenues += path
  else net.streets += path
}

/** The streets, blocks and street names of all cities that a tile shows; `towns` are their outlines. */
export function drawCities(view: View): { towns: string; net: Net } {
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
