import type { LocationEntry } from '#/core/records'
import type { Position } from '#/platform/types'
import { decodePolyline } from '#/ui/map/polyline'
import type { Books } from '../books'
import { directions } from '../map/directions'
import { airDistance } from '../map/places'
import { orders, ordersOf, type Trip } from './orderBook'

/** The positions of the trucks: at a point, or on the road to the next one. */

export const standingAt = ({ lat, long }: { lat: number; long: number }): Trip['way'] => ({
  points: [{ latitude: lat, longitude: long }],
  since: 0,
  ms: 0,
})

/** The road from the truck's position to its next point, which it reaches after `ms` milliseconds. */
export function drivingTo(stop: LocationEntry, { way }: Trip, since: number, ms: number): Trip['way'] {
  const { latitude, longitude } = way.points.at(-1) as Position
  const { routes } = directions({ origin: `${latitude},${longitude}`, destination: `${stop.lat},${stop.long}` })
  const road = decodePolyline(routes[0]?.overview_polyline.points ?? '')
  return road.length > 0 ? { points: road, since, ms } : standingAt(stop)
}

/**
 * The position of a driver while a delivery is going on. A driver of several orders is shown with the truck of the
 * asking user's own order, if there is one.
 */
export function whereIs(books: Books, { userID, driverID }: { userID: string; driverID: string }) {
  const way = [...orders(books), ...ordersOf(books, userID)]
    .filter(({ list }) => list === 'requested' || list === 'current')
    .flatMap(({ trips }) => trips)
    .findLast(({ offer }) => offer.driverID === driverID && offer.status !== 'completed')?.way
  return way && pointAlong(way.points, way.ms === 0 ? 1 : Math.min(1, (books.now().getTime() - way.since) / way.ms))
}

const metres = (a: Position, b: Position) =>
  airDistance({ lat: a.latitude, lng: a.longitude }, { lat: b.latitude, lng: b.longitude })

function pointAlong(points: Position[], share: number): Position | undefined {
  const stretches = points.slice(1).map((point, index) => metres(points[index] as Position, point))
  let left = share * stretches.reduce((sum, length) => sum + length, 0)
  for (const [index, length] of stretches.entries()) {
    const [from, to] = [points[index] as Position, points[index + 1] as Position]
    if (left <= length) {
      const part = length === 0 ? 0 : left / length
      return {
        latitude: from.latitude + (to.latitude - from.latitude) * part,
        longitude: from.longitude + (to.longitude - from.longitude) * part,
      }
    }
    left -= length
  }
  return points.at(-1)
}
