import { describe, expect, it } from 'vitest'
import type { DetailsReply, DriverOffer, LocationEntry, OrderRecord } from '#/core/records'
import { progressOf, readBundle } from '#/orders/details/bundle'
import { hasBlankNumber, numbersBody } from '#/orders/details/numbers'
import { type TripProgress, trackingSteps } from '#/orders/details/trackingSteps'

const offer = (driverID: string | number, tripCode: string) => ({ driverID, tripCode }) as DriverOffer
const order = { orderID: '7' } as OrderRecord

it('finds the parts of a reply wherever they stand', () => {
  const parts: DetailsReply = [
    { deliveryInformation: [] },
    { offerDetails: [offer(1, 'a')] },
    { orderDetails: [order] },
  ]
  expect(readBundle(parts)).toEqual({ order, offers: [offer(1, 'a')], progress: [] })
  expect(readBundle([{ orderDetails: order }])).toEqual({ order, offers: [], progress: [] })
  expect(readBundle([{ orderDetails: [] }, { orderDetails: order }])).toMatchObject({ order })
  expect(readBundle([])).toEqual({ order: undefined, offers: [], progress: [] })
})

it('tells two trips of one driver apart', () => {
  const progress = [
    { driverID: '1', tripCode: 'a' },
    { driverID: 1, tripCode: 'b' },
    { driverID: 2, tripCode: '' },
  ]
  expect(progressOf(offer(1, 'b'), progress)).toBe(progress[1])
  expect(progressOf(offer(1, 'c'), progress)).toBeUndefined()
  expect(progressOf(offer('2', 'c'), progress)).toBe(progress[2])
})

describe('the steps of a trip', () => {
  const point = (status: string) => ({ status, currentDate: '' })
  const pickedUp = (status: string) => [{ pickupPoint: point(status) }]
  const stop = (number: number, status: string) => ({ [`deliveryPoint${number}`]: point(status) })
  /** Two characters for each step: whether the step is done, and whether the way to it is. */
  const drawn = (progress: Partial<TripProgress>, stops = 2) =>
    trackingSteps({
      pickUp: null,
      delivery: null,
      orderStatus: 'started',
      targetLocation: Array<LocationEntry>(stops).fill({ city: '', address: '', lat: 0, long: 0 }),
      ...progress,
    })
      .map(({ isDone, isReached }) => (isDone ? 'x' : '.') + (isReached ? '=' : ' '))
      .join('')

  it.each<[string, Partial<TripProgress>, string]>([
    ['nothing noted, but the trip has ended', { orderStatus: 'completed' }, 'x=. . . x='],
    ['picked up', { pickUp: pickedUp('approved') }, 'x=x=. . . '],
    ['an empty pick-up list', { pickUp: [] }, 'x=. . . . '],
    [
      'only the second stop approved',
      { pickUp: pickedUp('waiting'), delivery: [stop(2, 'approved'), stop(1, 'waiting')] },
      'x=x=.=x=. ',
    ],
    [
      'all noted and ended',
      { pickUp: [], delivery: [stop(1, 'delivered'), stop(2, 'delivered')], orderStatus: 'completed' },
      'x=x=x=x=x=',
    ],
  ])('%s', (_, progress, marks) => expect(drawn(progress)).toBe(marks))
})

describe('contact numbers', () => {
  const place = { city: '', address: '', lat: 0, long: 0 }
  const twoStops = { orderID: '7', targetLocation: [place, place] }

  it('sets what is blank to the customer’s own number', () => {
    const numbers = { pickupLocation: null, deliveryLocation1: '0512345678', deliveryLocation2: '' }
    expect(numbersBody(twoStops, numbers, { userID: '1', mobileNumber: '966500000001' })).toEqual({
      orderID: '7',
      userID: '1',
      mobileNumber: {
        pickupLocation: '966500000001',
        deliveryLocation1: '0512345678',
        deliveryLocation2: '966500000001',
      },
    })
  })

  it.each([
    [{ pickupLocation: '1', deliveryLocation1: '2', deliveryLocation2: '3' }, 2, false],
    [{ pickupLocation: '1', deliveryLocation1: '2', deliveryLocation2: null }, 2, true],
    [{ pickupLocation: '1', deliveryLocation1: '2' }, 1, false],
    [{ pickupLocation: '', deliveryLocation1: '2' }, 1, true],
  ])('%j for %d stops has a blank: %s', (numbers, stops, isBlank) =>
    expect(hasBlankNumber({ targetLocation: Array(stops).fill(place) }, numbers)).toBe(isBlank),
  )
})
