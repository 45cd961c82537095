import { expect, it } from 'vitest'
import type { PriceDetails } from '#/core/records'
import type { ShipmentStop } from '#/express/draft'
import { applePayForm, placePacketForm, type Shipment } from '#/express/order'

const end = (type: ShipmentStop['type'], eng: string, lat: number): ShipmentStop => ({
  type,
  city: { type: type === 'drop' ? 'delivery' : 'pickup', eng, ar: eng, urdu: eng },
  listOfCities: [eng],
  listOfCountries: ['SA'],
  selectedLocation: { city: eng, address: `${eng}, Saudi Arabia`, lat, long: 46 },
  ...(type === 'drop' && { name: 'Huda', mobileNumber: '0512345678' }),
})

const price = { totalPrice: 120.5, insuranceAmount: 5, priceToken: 'T1' } as PriceDetails

const shipment: Shipment = {
  draft: {
    selectedPackets: [{ size: 'small', quantity: 3 }],
    pickUpDetails: end('pickUp', 'Riyadh', 24),
    dropDetails: end('drop', 'Jeddah', 21),
  },
  info: {
    selectedDate: '05/03/2027',
    selectedTime: '3:45 PM - 11:00 PM',
    itemDescription: 'Shoes',
    declaredValue: '500',
    itemImg: { path: 'blob:1', type: 'image/jpeg' },
    selectedTruck: 'cold',
  },
  price,
  route: { distance: null, listOfMinutes: [] },
  choice: { mode: '4242', isWallet: true, cvv: '123' },
  userID: '7',
}

it('places a shipment by a form of fields in their order, which says "null" for what is not known', () => {
  const image = { uri: 'blob:1', type: 'image/jpeg', name: 'packetImg.png' }
  expect(Object.entries(placePacketForm(shipment))).toEqual([
    ['userID', '7'],
    ['lat', 'null'],
    ['long', 'null'],
    ['userCity', 'null'],
    ['userAddress', 'null'],
    ['size', [{ size: 'small', quantity: 3 }]],
    ['fromCity', 'Riyadh'],
    ['fromLocation', [shipment.draft.pickUpDetails.selectedLocation]],
    ['toCity', 'Jeddah'],
    ['toLocation', [shipment.draft.dropDetails.selectedLocation]],
    ['responsiblePersonName', 'Huda'],
    ['responsiblePersonMobileNumber', '0512345678'],
    ['pickupDate', { day: 5, month: 3, year: 2027, startTime: '3:45 PM', endTime: '11:00 PM' }],
    ['pickupTimeSlot', '3:45 PM - 11:00 PM'],
    ['description', 'Shoes'],
    ['loadValue', '500'],
    ['typeOfTruck', 'cold'],
    ['listOfCountries', ['SA', 'SA']],
    ['pickupPoints', { type: 'Point', coordinates: [46, 24] }],
    ['deliveryPoints1', { type: 'Point', coordinates: [46, 21] }],
    ['price', 120.5],
    ['insuranceAmount', 5],
    ['distance', 'null'],
    ['listOfMinutes', []],
    ['image', image],
    ['invoiceDetails', { ...price, paymentMode: ['4242', 'wallet'] }],
    ['paymentMode', ['4242', 'wallet']],
    ['priceToken', 'T1'],
    ['cvv', '123'],
  ])
})

const stcPay = {
  wallet: 'no',
  amount: 120.5,
  mobileNumber: '512345678',
  otp: '1234',
  stcPayPmtReference: 'S1',
  otpReference: 'O1',
}

it.each([
  ['the wallet alone', { mode: null, isWallet: true, cvv: null }, undefined, { cvv: 'null', paymentMode: ['wallet'] }],
  ['credit', { mode: 'credit', isWallet: false, cvv: null }, undefined, { cvv: undefined, paymentMode: ['credit'] }],
  ['STC Pay', { mode: 'stcpay', isWallet: false, cvv: null }, stcPay, { cvv: undefined, stcPayDetails: stcPay }],
])('tells of %s what it needs', (_, choice, stcPayDetails, told) => {
  const form = placePacketForm({ ...shipment, choice }, stcPayDetails)
  expect(form).toMatchObject(Object.fromEntries(Object.entries(told).filter(([, value]) => value !== undefined)))
  expect('cvv' in form).toBe(told.cvv !== undefined)
})

it('sends the same as one record beside an Apple Pay token', () => {
  const form = applePayForm({ ...shipment, choice: { mode: 'applepay', isWallet: true, cvv: null } }, {}, 50)
  expect(form).toMatchObject({ amount: 120.5, walletAmount: '50', wallet: 'yes' })
  expect(form.placeOrderDetails).toMatchObject({ lat: null, distance: null, paymentMode: ['applepay', 'wallet'] })
  expect(form.placeOrderDetails).not.toHaveProperty('cvv')
})
