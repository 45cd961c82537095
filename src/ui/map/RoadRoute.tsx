import { useEffect, useEffectEvent, useState } from 'react'
import { askMaps } from '#/core/askMaps'
import { Line } from '#/platform/MapView'
import type { Position } from '#/platform/types'
import { decodePolyline } from '#/ui/map/polyline'
import { colors } from '#/ui/theme'

/** A route by road. `distance` is in kilometres, `duration` in minutes. */
export type Road = { distance: number; duration: number; coordinates: Position[] }

type RoadRouteProps = {
  from: Position
  to: Position
  /** Stops between `from` and `to`, in their order. */
  via?: Position[]
  onReady?: (road: Road) => void
  /** There is no route, or it could not be loaded. */
  onFail?: () => void
}

/** Loads and draws the route between places. After a change, the old route stays until the new one is loaded. */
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
  const { routes } = await askMaps<DirectionsReply>('directions', { ...query, mode: 'driving' })
  const [route] = routes
  if (!route) throw new Error('No road leads there.')
  const sum = (measure: 'distance' | 'duration') => route.legs.reduce((total, leg) => total + leg[measure].value, 0)
  return {
    distance: sum('distance') / 1000,
    duration: sum('duration') / 60,
    coordinates: decodePolyline(route.overview_polyline.points),
  }
}
