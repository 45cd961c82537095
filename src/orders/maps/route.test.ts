import { expect, test } from 'vitest'
import type { DeliveryPoint, DeliveryProgress, PointProgress } from '#/core/records'
import { destinationOf, regionCalculation } from '#/orders/maps/route'
import type { Position } from '#/platform/types'

const at = (latitude: number, longitude: number) => ({ latitude, longitude })
const [pickUp, first, second] = [at(24, 46), at(25, 47), at(24.5, 49)]

test.each([
  ['one stop', [pickUp, first], { ...at(24.5, 46.5), latitudeDelta: 1.7, longitudeDelta: 1.7 }],
  ['two stops', [pickUp, first, second], { ...at(24.5, 142 / 3), latitudeDelta: 1.7, longitudeDelta: 5.1 }],
  ['all in one place', [pickUp, pickUp], { ...pickUp, latitudeDelta: 0.0019, longitudeDelta: 0.0014 }],
])('the first view: %s', (_, points, region) => expect(regionCalculation(points)).toEqual(region))

const point = (status: string): PointProgress => ({ status, currentDate: '' })
const loaded = (...deliveryPoints: DeliveryPoint[]): DeliveryProgress => ({
  driverID: 'DRV201',
  tripCode: '1',
  pickupPoints: [{ pickupPoint: point('approved') }],
  deliveryPoints,
})

test.each<[string, DeliveryProgress | undefined, Position | undefined]>([
  ['nothing is known of him', undefined, pickUp],
  ['he has not loaded', { ...loaded(), pickupPoints: [] }, pickUp],
  ['he has loaded', loaded(), first],
  ['he stands at the first stop', loaded({ deliveryPoint1: point('reached') }), first],
  ['the first stop is served', loaded({ deliveryPoint1: point('approved') }), second],
  ['the stops stand in another order', loaded({ deliveryPoint2: point('delivered') }), first],
  [
    'all stops are served',
    loaded({ deliveryPoint1: point('delivered') }, { deliveryPoint2: point('approved') }),
    undefined,
  ],
])('where the driver heads for: %s', (_, progress, destination) =>
  expect(destinationOf(pickUp, [first, second], progress)).toEqual(destination),
)
