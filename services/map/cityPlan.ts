/** Where a city has streets. Both streets and blocks are numbered from minus `reach` to `reach`. */

import { type Box, boxOf, toWorld, type World } from './mercator'
import { type City, cities, places } from './places'
import { blockSize, cityAt, crossing, shareOfReach, toLocal, toPoint } from './streets'

export type CityPlan = {
  city: City
  reach: number
  box: Box
  outline: World[]
  /** Whether a block belongs to the city. */
  isBuilt: (i: number, j: number) => boolean
  corner: (i: number, j: number) => World
}

function planOf(city: City): CityPlan {
  const own = places.filter((place) => place.city === city)
  const farthest = Math.max(city.radius * 1000, ...own.map((place) => Math.hypot(...toLocal(city, place))))
  const reach = Math.ceil(farthest / blockSize)
  const edge = reach * blockSize
  const corners = new Map<string, World>()
  const built = new Map<string, boolean>()
  const remember = <Value>(known: Map<string, Value>, i: number, j: number, find: () => Value) => {
    const key = `${i},${j}`
    const value = known.get(key) ?? find()
    known.set(key, value)
    return value
  }
  return {
    city,
    reach,
    box: boxOf([-edge, edge].flatMap((x) => [-edge, edge].map((y) => toWorld(toPoint(city, [x, y]))))),
    outline: Array.from({ length: 60 }, (_, step) => {
      const [x, y] = [Math.cos((step / 30) * Math.PI), Math.sin((step / 30) * Math.PI)]
      return toWorld(toPoint(city, [x / shareOfReach(city, [x, y]), y / shareOfReach(city, [x, y])]))
    }),
    isBuilt: (i, j) =>
      remember(built, i, j, () => cityAt(toPoint(city, [(i + 0.5) * blockSize, (j + 0.5) * blockSize])) === city),
    corner: (i, j) => remember(corners, i, j, () => toWorld(toPoint(city, crossing(city, i, j)))),
  }
}

export const cityPlans = cities.map(planOf)
