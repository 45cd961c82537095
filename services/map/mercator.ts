/** The projection of web maps: `x` and `y` run from 0 to 1, from west to east and from north to south. */

import type { Point } from './places'

export type World = { x: number; y: number }

const radians = Math.PI / 180

export const toWorld = ({ lat, lng }: Point): World => {
  const sine = Math.sin(lat * radians)
  return { x: (lng + 180) / 360, y: 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI) }
}

export const fromWorld = ({ x, y }: World): Point => ({
  lat: Math.atan(Math.sinh(Math.PI * (1 - 2 * y))) / radians,
  lng: x * 360 - 180,
})

export type Box = { left: number; top: number; right: number; bottom: number }

export function boxOf(points: readonly World[]): Box {
  const box = {
    left: Number.POSITIVE_INFINITY,
    top: Number.POSITIVE_INFINITY,
    right: Number.NEGATIVE_INFINITY,
    bottom: Number.NEGATIVE_INFINITY,
  }
  for (const { x, y } of points) {
    if (x < box.left) box.left = x
    if (x > box.right) box.right = x
    if (y < box.top) box.top = y
    if (y > box.bottom) box.bottom = y
  }
  return box
}

export const touches = (a: Box, b: Box) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom

export const grown = ({ left, top, right, bottom }: Box, by: number): Box => ({
  left: left - by,
  top: top - by,
  right: right + by,
  bottom: bottom + by,
})

/** The part of an outline that lies in a box. */
export function clip(outline: readonly World[], box: Box): World[] {
  const edges: [inside: (point: World) => boolean, cut: (a: World, b: World) => World][] = [
    [({ x }) => x >= box.left, (a, b) => ({ x: box.left, y: a.y + ((b.y - a.y) * (box.left - a.x)) / (b.x - a.x) })],
    [({ x }) => x <= box.right, (a, b) => ({ x: box.right, y: a.y + ((b.y - a.y) * (box.right - a.x)) / (b.x - a.x) })],
    [({ y }) => y >= box.top, (a, b) => ({ x: a.x + ((b.x - a.x) * (box.top - a.y)) / (b.y - a.y), y: box.top })],
    [
      ({ y }) => y <= box.bottom,
      (a, b) => ({ x: a.x + ((b.x - a.x) * (box.bottom - a.y)) / (b.y - a.y), y: box.bottom }),
    ],
  ]
  let points = [...outline]
  for (const [inside, cut] of edges) {
    const kept: World[] = []
    for (let i = 0, last = points[points.length - 1]; i < points.length; last = points[i++]) {
      const point = points[i]
      if (inside(point) !== inside(last)) kept.push(cut(last, point))
      if (inside(point)) kept.push(point)
    }
    points = kept
  }
  return points
}
