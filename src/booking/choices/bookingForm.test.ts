import { describe, expect, it } from 'vitest'
import {
  type BookingForm,
  draftOf,
  emptyForm,
  missingFields,
  missingOfLoad,
  withLoad,
  withSlot,
  withSlots,
  withTruckSize,
  withTruckType,
} from '#/booking/choices/bookingForm'
import { partialOrderBody } from '#/booking/partialOrder'
// biome-ignore lint/style/noRestrictedImports: this test takes its answers from the local services.
import { truckSizes } from '../../../services/booking/catalogue'

const [pickup, dyna] = truckSizes()
const [regular, closed] = dyna?.truckDetails ?? []
if (!pickup || !dyna || !regular || !closed) throw new Error('The catalogue lacks trucks.')
const load = (label: string) => {
  const found = regular.loadTypeArray.find((one) => one.label === label)
  if (!found) throw new Error(`no load ${label}`)
  return found
}

const monday = {
  label: '',
  value: '4-1-2027',
  timeSlots: [{ value: '8:30 AM - 9:00 AM' }, { value: '9:00 AM - 9:30 AM' }],
}
const withSize = { ...emptyForm, ...withTruckSize(emptyForm, dyna) }
const withType = { ...withSize, ...withTruckType(withSize, regular) }
const withTime = { ...withType, ...withSlots(withType, [monday]) }
const filled: BookingForm = { ...withTime, ...withLoad(withTime, load('furniture')) }

describe('a choice and what it empties', () => {
  it('takes the first slot on offer, and is complete with a load', () => {
    expect(missingFields(emptyForm)).toEqual(['selectedTruckSize', 'selectedTruckType', 'pickupObj', 'selectedLoad'])
    expect(missingFields(filled)).toEqual([])
    expect(filled.pickupObj).toEqual({ day: 4, month: 1, year: 2027, startTime: '8:30 AM', endTime: '9:00 AM' })
  })

  it('forgets type, load and workers with the size, but not the time and the value', () => {
    const form = { ...filled, valueOfGoods: '500', isHelper: true, isHelperTerms: true }
    expect({ ...form, ...withTruckSize(form, pickup) }).toMatchObject({
      selectedTruckType: null,
      selectedLoad: null,
      isHelper: false,
      isHelperTerms: false,
      pickupObj: filled.pickupObj,
      valueOfGoods: '500',
    })
  })

  it('keeps a time that was chosen while the slots were on their way', () => {
    const chosen = { ...withTime, ...withSlot(withTime, monday, { value: '9:00 AM - 9:30 AM' }) }
    expect({ ...chosen, ...withSlots(chosen, [monday], withTime.pickupObj) }.pickupObj).toEqual(chosen.pickupObj)
  })

  it.each([[[]], [[{ ...monday, timeSlots: [] }]]])('chooses no time where there is no slot: %j', (days) => {
    expect(withSlots(emptyForm, days).pickupObj).toBeUndefined()
  })
})

it.each([
  ['furniture', {}, undefined],
  ['pallets', {}, 'loadQuantity'],
  ['pallets', { loadQuantity: '0' }, 'loadQuantity'],
  ['pallets', { loadQuantity: '12' }, undefined],
  ['others', {}, 'otherLoadType'],
  ['others', { otherLoadType: ' ' }, 'otherLoadType'],
  ['others', { otherLoadType: 'Chairs' }, undefined],
])('wants to know more of %s with %j: %s', (label, typed, missing) => {
  expect(missingOfLoad({ ...filled, ...withLoad(filled, load(label)), ...typed })).toBe(missing)
})

it('tells a partner’s order by whole records, without what was not chosen', () => {
  const components = [{ long_name: 'Riyadh', short_name: 'Riyadh', types: ['locality'] }]
  const place = {
    location: { city: 'Riyadh', address: 'King Fahd Rd', lat: 24.7, long: 46.6 },
    city: 'Riyadh',
    id: 'PLACE1',
    addressPoint: { lat: 24.71, long: 46.61 },
    components,
    countries: ['SA'],
  }
  const device = { userLocation: null, userCity: null, userAddress: null }
  const region = { latitude: 24.7, longitude: 46.6, latitudeDelta: 0.0019, longitudeDelta: 0.0014 }
  const partner = { userID: 'P1', actualCustomerMobileNumber: '0512345678' }
  expect(partialOrderBody(draftOf(filled, place, device, region), partner)).toEqual({
    userID: 'P1',
    pickupDate: filled.pickupObj,
    lat: null,
    long: null,
    pickupLocation: [place.location],
    pickupPoints: { type: 'Point', coordinates: [46.6, 24.7] },
    truckSize: { eng: 'Dyna', ar: 'دينا', urdu: 'ڈائنا', imagePaths: dyna.imagePaths, label: 'dyna', id: dyna.id },
    truckType: {
      name: 'Regular',
      namear: 'عادية',
      nameurdu: 'عام',
      label: 'regular',
      imagePaths: regular.imagePaths,
      maximumLoad: regular.maximumLoad,
      size: regular.size,
    },
    maxLoad: regular.maximumLoad,
    truckSizeInQty: regular.size,
    trucksCount: 1,
    typeOfLoad: load('furniture'),
    logo: regular.imagePaths.logo,
    truckSizeID: dyna.id,
    valueOfGoods: '0',
    actualCustomerMobileNumber: '0512345678',
    refPickupLoc: ['Riyadh'],
    listOfCountries: ['SA'],
    loadQuanitity: '0',
  })
})
