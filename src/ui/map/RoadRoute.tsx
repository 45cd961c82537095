import { useEffect, useEffectEvent, useState } from 'react'
import { buildUrl } from '#/core/client'
import { config } from '#/core/config'
import { Line } from '#/platform/MapView'
import type { Position } from '#/platform/types'
import { colors } from '#/ui/theme'

/** A way by road: kilometres, minutes, and the line that it takes. */
export type Road = { distance: number; duration: number; coordinates: Position[] }

type RoadRouteProps = {
  from: Position
  to: Position
  /** The places between, in their order. */
  via?: Position[]
  onReady?: (road: Road) => void
  /** There is no road, or it could not be asked for. */
  onFail?: () => void
}

/** The road between places. When they change, the old one stays until the new one is known. */
export function RoadRoute({ from, to, via = [], onReady, onFail }: RoadRouteProps) {
  const [coordinates, setCoordinates] = useState<Position[]>()
  const [origin, destination] = [textOf(from), textOf(to)]
  const waypoints = via.map(textOf).join('|')

  const ready = useEffectEvent((road: Road) => {
    setCoordinates(road.coordinates)
    onReady?.(road)
  })
  const fail = useEffectEvent(() => onFail?.())

  useEffect(() => {
    let isLatest = true
    findRoad({ origin, destination, waypoints }).then(
      (road) => isLatest && ready(road),
      () => isLatest && fail(),
    )
    return () => {
      isLatest = false
    }
  }, [origin, destination, waypoints])

  return coordinates ? <Line coordinates={coordinates} color={colors.PRIMARY_GREEN} width={3} /> : null
}

const textOf = ({ latitude, longitude }: Position) => `${latitude},${longitude}`

type DirectionsReply = {
  routes: { legs: { distance: Measure; duration: Measure }[]; overview_polyline: { points: string } }[]
}
type Measure = { value: number }

async function findRoad(query: { origin: string; destination: string; waypoints: string }): Promise<Road> {
  const pairs = Object.entries({ ...query, mode: 'driving', key: config.GM_KEY })
  const reply = await fetch(buildUrl(config.MAPS_URL, '/maps/api/directions/json', pairs))
  const [route] = ((await reply.json()) as DirectionsReply).routes
  if (!route) throw new Error('No road leads there.')
  const sum = (measure: 'distance' | 'duration') => route.legs.reduce((total, leg) => total + leg[measure].value, 0)
  return {
    distance: sum('distance') / 1000,
    duration: sum('duration') / 60,
    coordinates: decodePolyline(route.overview_polyline.points),
  }
}

/** The line as the directions service packs it: each number as the difference from the one before, in five-bit letters. */
export function decodePolyline(text: string): Position[] {
  const at = [0, 0] as [number, number]
  const line: Position[] = []
  let [value, shift, axis] = [0, 0, 0]
  for (const letter of text) {
    const bits = letter.charCodeAt(0) - 63
    value |= (bits & 31) << shift
    shift += 5
    if (bits >= 32) continue
    at[axis] = (at[axis] ?? 0) + (value & 1 ? ~(value >> 1) : value >> 1)
    if (axis === 1) line.push({ latitude: at[0] / 1e5, longitude: at[1] / 1e5 })
    ;[value, shift, axis] = [0, 0, 1 - axis]
  }
  return line
}
