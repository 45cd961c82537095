/** How each block of a city is used: for homes, parks, industry, airports and so on. */

import { chance } from './chance'
import { type Box, boxOf, toWorld, type World } from './mercator'
import { airDistance, type City, cities, type PlaceKind, places } from './places'
import { blockSize, cityAt, crossing, shareOfReach, toLocal, toPoint } from './streets'

export type BlockUse = 'none' | 'homes' | 'park' | 'works' | 'campus' | 'care' | 'shops' | 'airfield'

export type CityPlan = {
  city: City
  /** Streets and blocks are numbered from minus `reach` to `reach`. */
  reach: number
  box: Box
  outline: World[]
  use: (i: number, j: number) => BlockUse
  /** Blocks of the same airport, port and so on have the same number, blocks of homes have 0. */
  ground: (i: number, j: number) => number
  corner: (i: number, j: number) => World
  runways: World[][]
}

/** How a place uses its blocks, and how many it takes in each direction. */
const grounds: Partial<Record<PlaceKind, [use: BlockUse, width: number, height: number]>> = {
  airport: ['airfield', 4, 8],
  industrial: ['works', 4, 4],
  port: ['works', 4, 3],
  university: ['campus', 3, 2],
  hospital: ['care', 1, 1],
  mall: ['shops', 1, 1],
  park: ['park', 1, 1],
  station: ['works', 1, 1],
}

/** How far the city reaches in the direction of a point, as a share of its radius. */
const raggedEdge = (city: City, x: number, y: number) => {
  const angle = Math.atan2(y, x)
  const turn = city.lean + city.radius
  return (
    0.78 + 0.1 * Math.sin(angle * 3 + turn) + 0.07 * Math.sin(angle * 5 + turn * 2) + 0.04 * Math.sin(angle * 11 + turn)
  )
}

function planOf(city: City): CityPlan {
  const own = places.filter((place) => place.city === city)
  const farthest = Math.max(city.radius * 1000, ...own.map((place) => Math.hypot(...toLocal(city, place))))
  const reach = Math.ceil(farthest / blockSize) + 6
  const size = 2 * reach + 1
  const at = (i: number, j: number) => (i + reach) * size + j + reach
  const uses = new Array<BlockUse>(size * size).fill('none')
  const numbers = new Uint8Array(size * size)
  const corners = new Array<World>(size * size)

  const isAlone = cities.every(
    (other) => other === city || airDistance(other, city) > (other.radius + city.radius) * 1000,
  )
  for (let i = -reach; i < reach; i++) {
    for (let j = -reach; j < reach; j++) {
      const [x, y] = [(i + 0.5) * blockSize, (j + 0.5) * blockSize]
      const share = shareOfReach(city, [x, y]) / raggedEdge(city, x, y)
      if (share > 1) continue
      if (!isAlone && cityAt(toPoint(city, [x, y])) !== city) continue
      uses[at(i, j)] = chance(i, j, 4) < 0.018 ? 'park' : 'homes'
    }
  }
  places.forEach((place, index) => {
    const ground = place.city === city && grounds[place.kind]
    if (!ground) return
    const [use, width, height] = ground
    const [x, y] = toLocal(city, place)
    const [left, bottom] = [Math.floor(x / blockSize - (width - 1) / 2), Math.floor(y / blockSize - (height - 1) / 2)]
    for (let i = left; i < left + width; i++) {
      for (let j = bottom; j < bottom + height; j++) {
        if (Math.max(Math.abs(i), Math.abs(j)) >= reach) continue
        uses[at(i, j)] = use
        numbers[at(i, j)] = index + 1
      }
    }
  })

  const outline: World[] = []
  for (let step = 0; step < 120; step++) {
    const angle = (step / 120) * 2 * Math.PI
    const [x, y] = [Math.cos(angle), Math.sin(angle)]
    const far = raggedEdge(city, x, y) / shareOfReach(city, [x, y])
    outline.push(toWorld(toPoint(city, [x * far, y * far])))
  }
  const inside = (i: number, j: number) => Math.abs(i) <= reach && Math.abs(j) <= reach
  const edge = reach * blockSize
  const runways = own
    .filter(({ kind }) => kind === 'airport')
    .flatMap((place) => {
      const [x, y] = toLocal(city, place)
      return [-500, 500].map((aside) => [-1500, 1500].map((along) => toWorld(toPoint(city, [x + aside, y + along]))))
    })
  return {
    city,
    reach,
    runways,
    outline,
    box: boxOf(
      [
        [-edge, -edge],
        [edge, -edge],
        [edge, edge],
        [-edge, edge],
      ].map(([x, y]) => toWorld(toPoint(city, [x, y]))),
    ),
    use: (i, j) => (inside(i, j) ? uses[at(i, j)] : 'none'),
    ground: (i, j) => (inside(i, j) ? numbers[at(i, j)] : 0),
    corner: (i, j) => {
      const place = at(i, j)
      corners[place] ??= toWorld(toPoint(city, crossing(city, i, j)))
      return corners[place]
    },
  }
}

export const cityPlans = cities.map(planOf)
