import { describe, expect, it, vi } from 'vitest'
import { goodsOfOrder, type SentOrder } from '#/booking/placement/goods'
import { placeOnce } from '#/booking/placement/placeOnce'
import { ifAnswered, NoAnswer } from '#/core/client'
import type { OrderRecord } from '#/core/records'

vi.mock('#/core/session', () => ({ customerID: () => 'U1' }))
vi.mock('#/platform/storage', () => ({ storage: { get: async () => null, set: async () => {} } }))

const point = { city: 'Riyadh', address: 'Al Olaya', lat: 24.7, long: 46.7 }
const pickupDate = { day: 24, month: 12, year: 2026, startTime: '8:00 AM', endTime: '3:30 PM' }
const trucks: SentOrder = {
  pickupLocation: [point],
  targetLocation: [{ ...point, lat: 24.8 }],
  pickupDate,
  truckSize: 'Dyna',
  truckType: 'Regular',
  trucksCount: 2,
  typeOfLoad: 'Others',
  exactLoadType: 'Clay ovens',
  valueOfGoods: '0',
  actualCustomerMobileNumber: null,
  price: 230.5,
}
const boxes: SentOrder = {
  pickupLocation: [point],
  targetLocation: [{ ...point, lat: 24.8, responsiblePersonName: 'Huda', mobileNumber: '0500000006' }],
  pickupDate,
  size: [{ size: 'small', quantity: 3 }],
  description: 'Shoes',
  valueOfGoods: '900',
  price: 57.5,
}

/** A record, with its numbers as texts. */
const asText = (order: SentOrder): SentOrder =>
  JSON.parse(JSON.stringify(order, (_, value) => (typeof value === 'number' ? String(value) : value)))

describe('an order is known again', () => {
  it.each([
    [
      'trucks',
      trucks,
      { ...asText(trucks), typeOfLoad: 'others', valueOfGoods: '', actualCustomerMobileNumber: undefined },
    ],
    ['boxes', boxes, { ...asText(boxes), truckSize: '', truckType: '', trucksCount: 1, typeOfLoad: 'Shoes' }],
    [
      'a trip, whose record has a price',
      { ...trucks, tripID: '7', price: undefined },
      { ...trucks, tripID: '7', price: 99 },
    ],
  ])('%s', (_, sent, placed) => expect(goodsOfOrder(placed as SentOrder)).toEqual(goodsOfOrder(sent)))
})

describe('an order is another one', () => {
  it.each<[string, SentOrder, Partial<SentOrder>]>([
    ['with workers', trucks, { price: 330.5 }],
    ['with other goods', trucks, { exactLoadType: 'Iron' }],
    ['for another customer', trucks, { actualCustomerMobileNumber: '0500000006' }],
    ['to somebody else', boxes, { targetLocation: [{ ...point, lat: 24.8, responsiblePersonName: 'Noura' }] }],
    ['in other boxes', boxes, { size: [{ size: 'large', quantity: 3 }] }],
  ])('%s', (_, sent, change) => {
    const [one, other] = [goodsOfOrder(sent), goodsOfOrder({ ...sent, ...change })]
    expect(other.kind).toBe(one.kind)
    expect(other.details).not.toBe(one.details)
  })
})

it.each([
  ['requested', '7'],
  ['cancelled', undefined],
])('an order whose answer was lost, and that is %s by now, is found as %s', async (status, orderID) => {
  const had: OrderRecord[] = []
  const send = async () => {
    had.push({ ...trucks, orderID: '7', pickupTime: pickupDate, status } as unknown as OrderRecord)
    throw new NoAnswer()
  }
  const reply = await ifAnswered(placeOnce(trucks, send, async () => ({ success: [...had] })))
  expect(reply?.orderID).toBe(orderID)
})
