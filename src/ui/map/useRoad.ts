import { useEffect, useEffectEvent, useState } from 'react'
import { askMaps } from '#/core/askMaps'
import type { Position } from '#/platform/types'
import { decodePolyline } from '#/ui/map/polyline'

/** A route by road. `distance` is in kilometres, `duration` in minutes. */
export type Road = { distance: number; duration: number; coordinates: Position[] }

type Options = {
  onReady?: (road: Road) => void
  /** There is no road, or it could not be loaded. */
  onFail?: () => void
  /** Change this number to load the road again. */
  attempt?: number
}

/**
 * Loads the road that joins places, in their order. After a change, the old road stays until the new one is loaded. With
 * fewer than two places there is none.
 */
export function useRoad(places: Position[], { onReady, onFail, attempt }: Options = {}) {
  const [road, setRoad] = useState<Road>()
  const way = places.map(({ latitude, longitude }) => `${latitude},${longitude}`).join('|')

  const ready = useEffectEvent((found: Road) => {
    setRoad(found)
    onReady?.(found)
  })
  const fail = useEffectEvent(() => onFail?.())

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new attempt loads the road again
  useEffect(() => {
    const [origin, ...others] = way.split('|')
    const destination = others.pop()
    if (!origin || !destination) return
    let isLatest = true
    findRoad({ origin, destination, waypoints: others.join('|') }).then(
      (found) => isLatest && ready(found),
      () => isLatest && fail(),
    )
    return () => {
      isLatest = false
    }
  }, [way, attempt])

  return places.length > 1 ? road : undefined
}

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
