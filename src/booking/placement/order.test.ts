import { describe, expect, it } from 'vitest'
import { cityKind, helperForKind, helpersForTruck } from '#/booking/choices/workers'
import type { RoutedDraft } from '#/booking/draft'
import { draftFromPartialOrder } from '#/booking/partialOrder'
import { farthest, isTooFar } from '#/booking/placement/distance'
import { invoiceRows, netPrice } from '#/booking/placement/invoice'
import { applePayBody, type Placement, placeOrderBody, priceRequest } from '#/booking/placement/order'
import type { LabourOption, PartialOrder } from '#/core/records'
import { chooseMode } from '#/payments/rules'

const place = (city: string, lat: number, long: number) => ({ city, address: `${city} street`, lat, long })
const components = (city: string) => [{ long_name: city, short_name: city, types: ['locality'] }]

const draft: RoutedDraft = {
  pickupLoc: place('Riyadh', 24.7, 46.7),
  selectedTruckSize: { eng: 'Dyna', ar: 'دينا', urdu: 'ڈائنا', imagePaths: { logo: 'dyna.png' }, label: 'dyna', id: 3 },
  selectedTruckType: {
    name: 'Regular',
    namear: 'عادية',
    nameurdu: 'عام',
    label: 'regular',
    imagePaths: { logo: 'regular.png' },
    maximumLoad: '4 ton',
    size: '4 x 2',
  },
  truckCount: 2,
  pickupObj: { day: 6, month: 1, year: 2027, startTime: '8:30 AM', endTime: '8:40 AM' },
  selectedLoad: { label: 'others', nameen: 'Others', nameara: 'أخرى', nameurd: 'دیگر', packetPrice: 0 },
  region: { latitude: 24.7, longitude: 46.7, latitudeDelta: 0, longitudeDelta: 0 },
  userLocation: { latitude: 24.6, longitude: 46.6 },
  userCity: 'Riyadh',
  userAddress: 'Here',
  refPickupLoc: components('Riyadh'),
  listOfCountries: ['SA'],
  otherLoadType: 'Clay ovens',
  loadQuantity: null,
  valueOfGoods: '58000',
  dropLoc: [place('Riyadh', 24.8, 46.8), place('Dammam', 26.4, 50.1)],
  refDropLoc: [components('Riyadh'), components('Dammam')],
  totalListOfCountries: ['SA'],
}
const invoice = {
  totalPrice: 1150,
  calculatedVatAmount: 150,
  vat: 15,
  userPrice: 1000,
  trucksCount: 2,
  priceToken: 'T-1',
}
const placement: Placement = {
  draft,
  route: { distance: 412, minutes: [20, 240] },
  invoice,
  choice: { ...chooseMode('4242', { total: 1150, balance: 50 }), cvv: '123' },
  userID: 'U1',
}

it('asks for a price', () => {
  expect(priceRequest(draft, placement.route, { helper: { laborID: 'L2', price: 100 } })).toEqual({
    userID: undefined,
    truckSize: 'Dyna',
    truckType: 'Regular',
    trucksCount: 2,
    distance: 412,
    paymentMode: ['cash'],
    typeOfLoad: 'Others',
    listOfCities: [{ regions: ['Riyadh'] }, { regions: ['Riyadh'] }, { regions: ['Dammam'] }],
    listOfMinutes: [20, 240],
    valueOfGoods: '58000',
    listOfCountries: ['SA'],
    loadQuanitity: '0',
    labourPriceOptionID: 'L2',
    labourPrice: 100,
    fromWhichApplication: 'UserMobileApp',
  })
})

describe('placing an order', () => {
  it('sends a card with its code, both drop points and the text of an "other" load', () => {
    const body = placeOrderBody(placement)
    expect(body).toMatchObject({
      userID: 'U1',
      lat: 24.6,
      paymentMode: ['4242', 'wallet'],
      invoiceDetails: { ...invoice, paymentMode: ['4242', 'wallet'] },
      deliveryPoints1: { type: 'Point', coordinates: [46.8, 24.8] },
      deliveryPoints2: { type: 'Point', coordinates: [50.1, 26.4] },
      cvv: '123',
      exactLoadType: 'Clay ovens',
      version: 'V2',
    })
    expect(JSON.parse(JSON.stringify(body))).not.toHaveProperty('actualOrderID')
  })

  it('leaves the code out where no card pays, and what Apple Pay does not take', () => {
    const atDelivery = { ...placement, choice: chooseMode('PayAfterDelivery', { total: 1150, balance: 50 }) }
    expect(placeOrderBody(atDelivery).cvv).toBeUndefined()
    const body = applePayBody({ ...placement, choice: { mode: 'applepay', isWallet: true, cvv: null } }, {}, 40.5)
    expect([body.amount, body.walletAmount, body.wallet]).toEqual([1150, '40.5', 'yes'])
    expect(body.placeOrderDetails).not.toHaveProperty('version')
  })

  it("completes a partner's order for the customer, who may be elsewhere", () => {
    const partial: PartialOrder = {
      orderID: 'P9',
      date: '2026-12-22T06:41:00.000Z',
      userID: 'PARTNER',
      pickupLocation: [draft.pickupLoc],
      location: [{ latitude: 1, longitude: 2 }],
      refPickupLoc: ['Riyadh'],
      truckSize: draft.selectedTruckSize,
      truckType: draft.selectedTruckType,
      logo: '/truck.png',
      trucksCount: 1,
      pickupTime: draft.pickupObj,
      typeOfLoad: 'Chairs',
      loadQuanitity: '0',
      actualCustomerMobileNumber: '0512345678',
    }
    const completed = {
      ...draftFromPartialOrder(partial),
      dropLoc: draft.dropLoc,
      refDropLoc: draft.refDropLoc,
      totalListOfCountries: [],
    }
    const body = placeOrderBody({ ...placement, draft: completed, customerPlace: place('Jeddah', 21.5, 39.2) })
    expect(body).toMatchObject({
      userID: 'PARTNER',
      actualCustomerUserID: 'U1',
      actualOrderID: 'P9',
      typeOfLoad: 'Chairs',
      lat: 21.5,
      userCity: 'Jeddah',
      valueOfGoods: '0',
      listOfCities: [{ regions: ['Riyadh'] }, { regions: ['Riyadh'] }, { regions: ['Dammam'] }],
    })
    expect(placeOrderBody({ ...placement, draft: completed })).toMatchObject({ lat: null, userCity: null })
  })
})

it.each([
  [['Riyadh'], ['Riyadh', 'Riyadh Province'], 'same'],
  [['Riyadh'], ['Dammam'], 'different'],
])('compares the cities %j and %j', (one, other, kind) =>
  expect(cityKind([{ regions: one }, { regions: other }])).toBe(kind),
)
it('knows no kind where one of two drop points lies elsewhere', () =>
  expect(cityKind([{ regions: ['Riyadh'] }, { regions: ['Riyadh'] }, { regions: ['Dammam'] }])).toBeUndefined())

it('folds the two prices of a number of workers, and takes the one of the route', () => {
  const option = (numberOfWorkers: number, city: 'same' | 'different', price: number, status = 'active') =>
    ({
      laborID: `${numberOfWorkers}${city}`,
      truckSizeID: '3',
      truckTypeID: 4,
      numberOfWorkers,
      city,
      price,
      status,
    }) as LabourOption
  const newData = [
    option(2, 'same', 100),
    option(2, 'different', 150),
    option(3, 'same', 200),
    option(4, 'same', 9, 'off'),
  ]
  const offers = helpersForTruck({ oldData: [], newData }, { id: 3 }, { id: '4' })
  expect(offers.map((offer) => [offer.numberOfWorkers, offer.isBoth])).toEqual([
    [2, true],
    [3, undefined],
  ])
  const [both, near] = offers as [LabourOption, LabourOption]
  expect(helperForKind(both, 'different')).toEqual({ laborID: '2different', price: 150 })
  expect(helperForKind(near, 'different')).toBeUndefined()
})

it('takes the workers out of the price of the trucks', () => {
  const labour = { oldData: [], newData: [{ laborID: 'L2', numberOfWorkers: 2 } as LabourOption] }
  expect(invoiceRows(invoice, { laborID: 'L2', price: 100 }, 2, labour)).toEqual({
    truck: { price: 400, quantity: 2, subTotal: 800 },
    workers: { price: 50, quantity: 4, subTotal: 200 },
  })
  expect(netPrice(invoice)).toBe('1000.00')
})

it('keeps the small truck within 75 km, or within what its package says', () => {
  const small = { selectedTruckSize: { ...draft.selectedTruckSize, label: 'pickUp' } }
  expect([75, 76].map((distance) => isTooFar(small, distance, farthest))).toEqual([false, true])
  expect([isTooFar(draft, 900, farthest), isTooFar(small, 900)]).toEqual([false, false])
})
