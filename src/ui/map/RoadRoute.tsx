import { useEffect, useEffectEvent, useState } from 'react'
import { askMaps } from '#/core/askMaps'
import { Line } from '#/platform/MapView'
import type { Position } from '#/platform/types'
import { decodePolyline } from '#/ui/map/polyline'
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
