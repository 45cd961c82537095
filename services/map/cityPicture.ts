/** Draws the inside of the cities: the streets and their names. */

import { type CityPlan, cityPlans } from './cityPlan'
import { hasRoom } from './labels'
import { type Box, fromWorld, touches, type World } from './mercator'
import { area, isInView, move, round, type View } from './picture'
import type { Names } from './places'
import { avenueEvery, blockSize, streetName, type Turn, toLocal } from './streets'

type Net = { lanes: string; streets: string; avenues: string; mains: string; names: string }

/** The range of block numbers of a city that a tile shows. */
function range({ city, reach }: CityPlan, { box }: View) {
  const corners = [box.left, box.right]
    .flatMap((x) => [box.top, box.bottom].map((y) => ({ x, y })))
    .map((corner) => toLocal(city, fromWorld(corner)).map((metres) => metres / blockSize))
  const limit = (value: number) => Math.min(reach, Math.max(-reach, value))
  const ends = (turn: 0 | 1) => {
    const numbers = corners.map((corner) => corner[turn])
    return [limit(Math.floor(Math.min(...numbers)) - 1), limit(Math.ceil(Math.max(...numbers)) + 1)]
  }
  return { columns: ends(0), rows: ends(1) }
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
function drawStreet(plan: CityPlan, turn: Turn, line: number, [first, last]: number[], view: View, net: Net) {
  const isAvenue = line % avenueEvery === 0
  const isNamed = view.zoom >= 16 || (view.zoom === 15 && isAvenue)
  const corner = (at: number) => view.px(turn === 'along' ? plan.corner(line, at) : plan.corner(at, line))
  const isOpen = (at: number) =>
    [line, line - 1].some((side) => (turn === 'along' ? plan.isBuilt(side, at) : plan.isBuilt(at, side)))
  let path = ''
  let isDrawing = false
  for (let at = first; at < last; at++) {
    const [from, to] = [corner(at), corner(at + 1)]
    const isShown = isOpen(at) && isInView([from, to], 30)
    if (isShown) path += `${isDrawing ? '' : move([from])}L${round(to.x)} ${round(to.y)}`
    isDrawing = isShown
    if (isShown && isNamed) drawStreetName(from, to, streetName(plan.city, turn, line, at), view, net)
  }
  net[line % (avenueEvery * 2) === 0 ? 'mains' : isAvenue ? 'avenues' : 'streets'] += path
}

/** Divides a block by lanes, so that the map is nowhere empty when it is zoomed in. */
function drawLanes(plan: CityPlan, i: number, j: number, view: View, net: Net) {
  const corners = [plan.corner(i, j), plan.corner(i + 1, j), plan.corner(i + 1, j + 1), plan.corner(i, j + 1)]
  const [a, b, c, d] = corners.map(view.px)
  for (const share of [0.2, 0.4, 0.6, 0.8]) {
    const between = (from: World, to: World) => ({
      x: from.x + (to.x - from.x) * share,
      y: from.y + (to.y - from.y) * share,
    })
    net.lanes += move([between(a, b), between(d, c)]) + move([between(a, d), between(b, c)])
  }
}

/** The streets and their names in all cities that a tile shows; `towns` are the outlines of the cities. */
export function drawCities(view: View): { towns: string; net: Net } {
  const net: Net = { lanes: '', streets: '', avenues: '', mains: '', names: '' }
  let towns = ''
  for (const plan of cityPlans) {
    if (!touches(plan.box, view.box)) continue
    const outline = plan.outline.map(view.px)
    if (view.zoom >= 6 && isInView(outline, 0)) towns += area(outline)
    if (view.zoom < 11) continue
    const { columns, rows } = range(plan, view)
    const draw = (turn: Turn, [first, last]: number[], ends: number[]) => {
      for (let line = first; line <= last; line++)
        if (view.zoom >= 12 || line % avenueEvery === 0) drawStreet(plan, turn, line, ends, view, net)
    }
    if (view.zoom >= 15)
      for (let i = columns[0]; i < columns[1]; i++)
        for (let j = rows[0]; j < rows[1]; j++) if (plan.isBuilt(i, j)) drawLanes(plan, i, j, view, net)
    draw('along', columns, rows)
    draw('across', rows, columns)
  }
  return { towns, net }
}
