import { expect, it } from 'vitest'
import { emptyForm } from '#/booking/choices/bookingForm'
import {
  formerLoad,
  type PastBooking,
  repeatedOrder,
  repeatOrderBody,
  repeatPriceRequest,
} from '#/booking/repeat/order'
import type { LoadType } from '#/core/records'

const place = { city: 'Riyadh', address: 'Al Olaya', lat: 24.7, long: 46.7 }
const point = { type: 'Point' as const, coordinates: [46.7, 24.7] as [number, number] }
const booking: PastBooking = {
  orderID: '7',
  date: '2026-12-01T06:00:00.000Z',
  logo: '/truck.png',
  truckSize: 'Dyna',
  truckType: 'Regular',
  truckTypear: 'عادية',
  truckTypeurdu: 'عام',
  truckSizeID: 2,
  maxLoad: '4 t',
  truckSizeInQty: '4 × 2 m',
  typeOfLoad: 'others',
  exactLoadType: 'Clay ovens',
  distance: 12,
  listOfCities: [{ regions: ['Riyadh'] }, { regions: ['Riyadh'] }],
  listOfMinutes: [20],
  location: [{ latitude: 24.6, longitude: 46.6 }],
  pickupLocation: [place],
  targetLocation: [place],
  pickupPoints: point,
  deliveryPoints1: point,
}
const load = (nameen: string) => ({ nameen }) as LoadType
const pickupObj = { day: 6, month: 1, year: 2027, startTime: '8:30 AM', endTime: '8:40 AM' }
const invoice = { totalPrice: 230, calculatedVatAmount: 30, vat: 15, userPrice: 200, trucksCount: 1, priceToken: 'T-1' }

it.each([
  ['an "other" load by its new name', load('others'), 'Kilns', { typeOfLoad: 'Kilns', exactLoadType: 'Kilns' }],
  ['an ordinary load without the old text', load('furniture'), null, { typeOfLoad: 'furniture' }],
  ['the load of last time where none is offered', null, null, { typeOfLoad: 'others' }],
])('sends %s', (_, selectedLoad, otherLoadType, sent) => {
  const repeat = { booking, form: { ...emptyForm, pickupObj, selectedLoad, otherLoadType }, userID: 'U1' }
  expect(repeatPriceRequest(repeat, false)).toMatchObject({ typeOfLoad: sent.typeOfLoad, valueOfGoods: '0' })
  const order = repeatedOrder({ ...repeat, invoice, choice: { mode: null, isWallet: true, cvv: null } })
  const { typeOfLoad, exactLoadType } = JSON.parse(JSON.stringify(order))
  expect({ typeOfLoad, exactLoadType }).toEqual({ exactLoadType: undefined, ...sent })
})

it.each([
  ['an "other" load with its text', {}, 'others', 'Clay ovens'],
  ['a load that was typed for a repetition', { typeOfLoad: 'Kilns', exactLoadType: 'Kilns' }, 'others', 'Kilns'],
  ['an ordinary load', { typeOfLoad: 'furniture', exactLoadType: undefined }, 'furniture', null],
  ['no load that the truck no longer carries', { typeOfLoad: 'cattle', exactLoadType: undefined }, undefined, null],
])('offers %s again', (_, changes, name, otherLoadType) => {
  const former = formerLoad({ ...booking, ...changes }, [load('furniture'), load('others')])
  expect([former.selectedLoad?.nameen, former.otherLoadType]).toEqual([name, otherLoadType])
})

it('sends the customer of a partner, named or not, and a code only with a card', () => {
  const repeat = { booking, form: { ...emptyForm, pickupObj }, userID: 'U1' }
  const customer = { actualCustomerName: null, actualCustomerMobileNumber: '0555123456', actualCustomerEmail: null }
  const placement = { ...repeat, invoice, customer }
  const body = repeatOrderBody({ ...placement, choice: { mode: 'PayAfterDelivery', isWallet: false, cvv: null } })
  expect(JSON.parse(JSON.stringify(body))).toMatchObject(customer)
  expect(JSON.parse(JSON.stringify(body))).not.toHaveProperty('cvv')
  expect(repeatOrderBody({ ...placement, choice: { mode: '4242', isWallet: false, cvv: '123' } }).cvv).toBe('123')
})
