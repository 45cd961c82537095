import type { DeliveryProgress, PointProgress } from '#/core/records'
import { pointOf } from '#/orders/updates/progress'
import type { Position, Region } from '#/platform/types'

/** What the maps of an order show first: all of its points, with room around them. */
export function regionCalculation(points: Position[]): Region {
  const latitudes = points.map(({ latitude }) => latitude)
  const longitudes = points.map(({ longitude }) => longitude)
  return {
    latitude: mean(latitudes),
    longitude: mean(longitudes),
    // Where all points lie in one place, the streets around it.
    latitudeDelta: span(latitudes) * 1.7 || 0.0019,
    longitudeDelta: span(longitudes) * 1.7 || 0.0014,
  }
}

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length
const span = (values: number[]) => Number((Math.max(...values) - Math.min(...values)).toFixed(6))

/** Where a driver heads for: the pick-up point until he has loaded, then the first stop that he has not served. */
export function destinationOf(pickUp: Position, stops: Position[], progress: DeliveryProgress | undefined) {
  if (!progress?.pickupPoints?.length) return pickUp
  return stops.find((_, index) => !isServed(pointOf(progress.deliveryPoints, index + 1)))
}

const isServed = (stop: PointProgress | undefined) => stop?.status === 'delivered' || stop?.status === 'approved'
