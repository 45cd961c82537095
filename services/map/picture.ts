/** What all parts of a tile are drawn with: the colours, the view, and helpers for SVG paths. */

import { type Box, boxOf, touches, type World } from './mercator'
import type { Language } from './places'

export type Palette = {
  neighbour: string
  kingdom: string
  town: string
  townFromAfar: string
  border: string
  water: string
  shore: string
  street: string
  road: string
  roadEdge: string
  text: string
  strongText: string
  waterText: string
  halo: string
}

export const drawn: Palette = {
  neighbour: '#f6f6f2',
  kingdom: '#f1f3ec',
  town: '#eef2ec',
  townFromAfar: '#e3e8e1',
  border: '#b9c4bc',
  water: '#c7e2ee',
  shore: '#b3d5e4',
  street: '#ffffff',
  road: '#ffe9a8',
  roadEdge: '#fbd77a',
  text: '#7d8882',
  strongText: '#3f4a44',
  waterText: '#6f9fb5',
  halo: '#ffffff',
}

export const fromAbove: Palette = {
  neighbour: '#c4b492',
  kingdom: '#c9b68e',
  town: '#ab9d84',
  townFromAfar: '#ab9d84',
  border: '#fff6dd',
  water: '#1d4a63',
  shore: '#4f8694',
  street: '#8f8879',
  road: '#d6c79f',
  roadEdge: '#857b64',
  text: '#ffffff',
  strongText: '#ffffff',
  waterText: '#a9cbd8',
  halo: '#2b2a24',
}

export type View = {
  zoom: number
  x: number
  y: number
  box: Box
  px: (point: World) => World
  satellite: boolean
  language: Language
  colours: Palette
}

export const round = (value: number) => Math.round(value * 10) / 10
export const move = (points: readonly World[]) =>
  points.map(({ x, y }, index) => `${index ? 'L' : 'M'}${round(x)} ${round(y)}`).join('')
export const area = (points: readonly World[]) => (points.length > 2 ? `${move(points)}Z` : '')
export const fill = (colour: string, path: string) => (path ? `<path fill="${colour}" d="${path}"/>` : '')
export const stroke = (colour: string, width: number, path: string, more = '') =>
  path ? `<path fill="none" stroke="${colour}" stroke-width="${round(width)}"${more} d="${path}"/>` : ''

export const isInView = (points: readonly World[], margin: number) =>
  touches(boxOf(points), { left: -margin, top: -margin, right: 256 + margin, bottom: 256 + margin })

/** The SVG path of those parts of a line that the tile shows. */
export function stretches(line: readonly World[], view: View, margin: number): string {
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
