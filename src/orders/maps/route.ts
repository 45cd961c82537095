import type { DeliveryProgress, PointProgress } from '#/core/records'
import { pointOf } from '#/orders/updates/progress'
import type { Position, Region } from '#/platform/types'

/** The part of the map that shows all points of an order, with some space around them. */
export function regionCalculation(points: Position[]): Region {
  const latitudes = points.map(({ latitude }) => latitude)
  const longitudes = points.map(({ longitude }) => longitude)
  return {
    latitude: mean(latitudes),
    longitude: mean(longitudes),
    // If all points are in the same place, the map shows the streets around it.
    latitudeDelta: span(latitudes) * 1.7 || 0.0019,
    longitudeDelta: span(longitudes) * 1.7 || 0.0014,
  }
}

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length
const span = (values: number[]) => Number((Math.max(...values) - Math.min(...values)).toFixed(6))

/** Where a driver is heading: the pick-up point until the goods are loaded, then the first stop without a delivery. */
export function destinationOf(pickUp: Position, stops: Position[], progress: DeliveryProgress | undefined) {
  if (!progress?.pickupPoints?.length) return pickUp
  return stops.find((_, index) => !isServed(pointOf(progress.deliveryPoints, index + 1)))
}

const isServed = (stop: PointProgress | undefined) => stop?.status === 'delivered' || stop?.status === 'approved'
