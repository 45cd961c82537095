/** Distances and routes, answered with the fields of the public map web services that the app reads. */

import { parsePoint } from './address'
import { countryAt } from './land'
import { airDistance, type Point } from './places'
import { findRoute, type Leg } from './roads'
import { cityAt, streetPath } from './streets'

/** In metres per second. */
const speed = { highway: 30, street: 11 }

const sum = (values: number[]) => Math.round(values.reduce((total, value) => total + value, 0))

const measure = (legs: Leg[]) => ({
  distance: { value: sum(legs.map(({ metres }) => metres)) },
  duration: { value: sum(legs.map(({ metres, highway }) => metres / (highway ? speed.highway : speed.street))) },
})

/** Encodes points as the web services do: differences in steps of 1e-5 degrees, five bits a character. */
export function encodePolyline(points: Point[]): string {
  let encoded = ''
  const write = (difference: number) => {
    let rest = difference < 0 ? ~(difference << 1) : difference << 1
    while (rest >= 0x20) {
      encoded += String.fromCharCode((0x20 | (rest & 0x1f)) + 63)
      rest >>= 5
    }
    encoded += String.fromCharCode(rest + 63)
  }
  let [lat, lng] = [0, 0]
  for (const point of points) {
    const next = [Math.round(point.lat * 1e5), Math.round(point.lng * 1e5)]
    write(next[0] - lat)
    write(next[1] - lng)
    ;[lat, lng] = next
  }
  return encoded
}

/** The points of a leg. Within a city it follows the streets; outside, off the highways, it is a straight line. */
function courseOf({ path, highway }: Leg): Point[] {
  const [from, to] = [path[0], path[path.length - 1]]
  const city = highway ? undefined : cityAt(from)
  return city && city === cityAt(to) && airDistance(from, to) > 400 ? streetPath(city, from, to) : path
}

/** Points, written as "lat,lng"; undefined if a truck cannot reach them all. */
function reachable(...texts: string[]): Point[] | undefined {
  const points = texts.map(parsePoint).filter((point) => point && countryAt(point))
  return points.length === texts.length ? (points as Point[]) : undefined
}

export function distanceMatrix({ origins = '', destinations = '' }: { origins?: string; destinations?: string }) {
  const ends = reachable(origins, destinations)
  const way: Partial<ReturnType<typeof measure>> = ends ? measure(findRoute(ends[0], ends[1])) : {}
  return { rows: [{ elements: [way] }] }
}

type DirectionsQuery = { origin?: string; destination?: string; waypoints?: string }

export function directions({ origin = '', destination = '', waypoints }: DirectionsQuery) {
  const stops = reachable(origin, ...(waypoints ? waypoints.split('|') : []), destination)
  if (!stops) return { routes: [] }
  const legs = stops.slice(1).map((stop, index) => findRoute(stops[index], stop))
  const points = encodePolyline([stops[0], ...legs.flat().flatMap(courseOf), ...stops.slice(-1)])
  return { routes: [{ legs: legs.map(measure), overview_polyline: { points } }] }
}
