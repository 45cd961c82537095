import { selectedTruckSizeOf } from '#/booking/draft'
import type { LoadType, PartialOrder, TruckSize, TruckType } from '#/core/records'
import { truckSizes } from '../booking/catalogue'
import { partialOrders } from '../booking/handlers'
import type { Books } from '../books'
import { addOrder, makeOrder, type SampleOrder } from './pastOrders'

/**
 * The past orders of the sample accounts. Each kind of account has orders in every list.
 */

const [faisal, noura, khalid, sara] = ['USR1001', 'USR1002', 'USR1003', 'USR1004']
const boxes = [
  { size: 'small' as const, quantity: 2 },
  { size: 'large' as const, quantity: 1 },
]

// biome-ignore format: one order a line
const history: SampleOrder[] = [
  { userID: faisal, list: 'completed', daysAgo: 139, truck: 'Lorry', load: 'building materials', from: 'Second Industrial City', to: 'An Narjis', paymentMode: ['4242'], more: { labourPriceOptionID: 'LAB2' } },
  { userID: faisal, list: 'completed', daysAgo: 94, truck: 'Pickup', load: 'electronics', from: 'Al Malaz', to: 'Al Olaya', paymentMode: ['stcpay'] },
  { userID: faisal, list: 'completed', daysAgo: 74, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: ['Al Yasmin', 'Al Malqa'], paymentMode: ['4242', 'wallet'], more: { names: { [faisal]: 'Showroom to Al Yasmin' } } },
  { userID: faisal, list: 'completed', daysAgo: 60, truck: 'Dyna', load: 'paper and cardboard', from: 'As Sulay', to: 'Hittin', paymentMode: ['applepay', 'wallet'] },
  { userID: faisal, list: 'completed', daysAgo: 47, truck: '', load: 'Books', from: 'Al Wurud', to: 'Ash Shati', paymentMode: ['4242'], boxes },
  { userID: faisal, list: 'completed', daysAgo: 40, truck: 'Dyna Jumbo', trucks: 2, load: 'furniture', from: 'Al Aqiq', to: 'Al Arid', paymentMode: ['4242'] },
  { userID: faisal, list: 'completed', daysAgo: 33, truck: 'Pickup', load: 'food', from: 'Al Aziziyah', to: 'Ar Rabi', paymentMode: ['1881'] },
  { userID: noura, customerID: faisal, list: 'completed', daysAgo: 29, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Qurtubah', paymentMode: ['4242'], more: { actualCustomerMobileNumber: '0500000001', actualCustomerName: 'Faisal Al Harbi' } },
  { userID: faisal, list: 'completed', daysAgo: 26, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Al Malqa', paymentMode: ['4242'] },
  { userID: faisal, list: 'completed', daysAgo: 12, truck: 'Dyna', load: 'dates', from: 'Al Batha', to: 'Ishbiliyah', paymentMode: ['wallet'] },
  { userID: faisal, list: 'completed', daysAgo: 12, truck: 'Pickup', load: 'others', from: 'Al Muruj', to: 'King Fahd', paymentMode: ['4242'], more: { exactLoadType: 'Plants' } },
  { userID: faisal, list: 'completed', daysAgo: 4, truck: 'Pickup', load: 'furniture', from: 'As Sahafah', to: 'Qurtubah', paymentMode: ['1881', 'wallet'] },
  { userID: faisal, list: 'cancelled', daysAgo: 52, truck: 'Dyna', load: 'cables', from: 'As Sulay', to: 'Badr', paymentMode: ['4242'], more: { cancellationCharges: 23.5 } },
  { userID: faisal, list: 'cancelled', daysAgo: 20, truck: '', load: 'Clothes', from: 'Al Olaya', to: 'Al Hamra', paymentMode: ['4242'], boxes },
  { userID: faisal, list: 'cancelled', daysAgo: 9, truck: 'Pickup', load: 'electronics', from: 'Al Malaz', to: 'Hittin', paymentMode: ['wallet'] },
  { userID: faisal, list: 'requested', inHours: -1, truck: 'Dyna', load: 'furniture', from: 'Ar Rawdah', to: 'Al Yasmin', paymentMode: ['4242'] },
  { userID: faisal, list: 'requested', inHours: 26, truck: '', load: 'Books', from: 'Al Olaya', to: 'Ash Shati', paymentMode: ['4242'], boxes },
  { userID: faisal, list: 'current', inHours: -0.5, truck: 'Dyna Jumbo', trucks: 2, drivers: 1, load: 'furniture', from: 'Al Wurud', to: ['An Nada', 'Al Munisiyah'], paymentMode: ['4242'] },

  { userID: noura, list: 'completed', daysAgo: 101, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Al Malaz', paymentMode: ['4444'] },
  { userID: noura, list: 'completed', daysAgo: 68, truck: 'Pickup', load: 'furniture', from: 'Al Olaya', to: 'Qurtubah', paymentMode: ['4444'] },
  { userID: noura, list: 'completed', daysAgo: 64, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Hittin', paymentMode: ['stcpay'] },
  { userID: noura, list: 'completed', daysAgo: 33, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Ar Rawdah', paymentMode: ['4444'] },
  { userID: noura, list: 'completed', daysAgo: 6, truck: 'Dyna Jumbo', load: 'furniture', from: 'Al Olaya', to: 'Al Yasmin', paymentMode: ['stcpay'] },
  { userID: noura, list: 'cancelled', daysAgo: 15, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Tuwaiq', paymentMode: ['4444'] },
  { userID: noura, list: 'current', inHours: -0.5, truck: 'Dyna', load: 'furniture', from: 'Al Olaya', to: 'Ar Rahmaniyah', paymentMode: ['4444'], more: { actualCustomerMobileNumber: '0500000006' } },

  { userID: khalid, list: 'completed', daysAgo: 124, truck: 'Trailer', load: 'steel', from: 'As Sulay', to: 'Al Malaz', paymentMode: ['credit'] },
  { userID: khalid, list: 'completed', daysAgo: 97, truck: 'Lorry', load: 'food', from: 'As Sulay', to: 'Hittin', paymentMode: ['credit'] },
  { userID: khalid, list: 'cancelled', daysAgo: 71, truck: 'Lorry', load: 'food', from: 'As Sulay', to: 'Al Olaya', paymentMode: ['credit'] },
  { userID: khalid, list: 'completed', daysAgo: 66, truck: 'Trailer', load: 'paper and cardboard', from: 'As Sulay', to: 'Al Yasmin', paymentMode: ['0005'] },
  { userID: khalid, list: 'completed', daysAgo: 40, truck: 'Lorry', load: 'paper and cardboard', from: 'As Sulay', to: 'Al Aziziyah', paymentMode: ['credit'] },
  { userID: khalid, list: 'completed', daysAgo: 12, truck: 'Lorry', load: 'food', from: 'As Sulay', to: 'Al Malqa', paymentMode: ['credit'] },
  { userID: khalid, list: 'completed', daysAgo: 8, truck: '', load: 'Samples', from: 'As Sulay', to: 'Ash Shati', paymentMode: ['credit'], boxes },
  { userID: khalid, list: 'completed', daysAgo: 2, truck: 'Dyna', load: 'electronics', from: 'As Sulay', to: 'Al Olaya', paymentMode: ['wallet'] },
  { userID: khalid, list: 'cancelled', daysAgo: 18, truck: 'Trailer', load: 'steel', from: 'Second Industrial City', to: 'As Sulay', paymentMode: ['credit'] },
  { userID: khalid, list: 'requested', inHours: -2, truck: 'Lorry', trucks: 3, drivers: 1, load: 'paper and cardboard', from: 'As Sulay', to: 'Al Malqa', paymentMode: ['credit'] },
  { userID: khalid, list: 'current', inHours: -0.5, truck: 'Lorry', load: 'food', from: 'As Sulay', to: 'Al Hamra', paymentMode: ['credit'] },

  { userID: sara, list: 'completed', daysAgo: 22, truck: 'Dyna', load: 'paper and cardboard', from: 'As Sulay', to: 'Al Murabba', paymentMode: ['wallet'] },
  { userID: sara, list: 'cancelled', daysAgo: 10, truck: 'Dyna', load: 'food', from: 'As Sulay', to: 'Al Falah', paymentMode: ['wallet'] },
  { userID: sara, list: 'requested', inHours: -1, truck: 'Dyna', load: 'food', from: 'As Sulay', to: 'Ar Rabwah', paymentMode: ['wallet'] },
  { userID: sara, list: 'current', inHours: -0.5, truck: 'Dyna', load: 'electronics', from: 'As Sulay', to: 'Al Quds', paymentMode: ['wallet'] },

  // Trips of the company's packages.
  { userID: khalid, list: 'completed', daysAgo: 41, truck: 'Dyna', trucks: 3, load: 'furniture', from: 'As Sulay', to: 'Al Malqa', paymentMode: ['4242'], more: { tripID: '20261101' } },
  { userID: khalid, list: 'completed', daysAgo: 30, truck: 'Dyna', trucks: 3, load: 'furniture', from: 'As Sulay', to: 'Al Yasmin', paymentMode: ['4242'], more: { tripID: '20261101' } },
  { userID: khalid, list: 'completed', daysAgo: 15, truck: 'Dyna', trucks: 2, load: 'furniture', from: 'As Sulay', to: 'Al Olaya', paymentMode: ['4242'], more: { tripID: '20261204' } },
  { userID: khalid, list: 'completed', daysAgo: 5, truck: 'Dyna', load: 'furniture', from: 'As Sulay', to: 'Al Hamra', paymentMode: ['4242'], more: { tripID: '20261204' } },
]

export function seedOrders(books: Books) {
  for (const sample of history) addOrder(books, sample)
  partialOrders(books).push(preparedOrder(books))
}

/** An order that a partner has prepared for a mobile number without an account. It appears after a sign-in with it. */
function preparedOrder(books: Books): PartialOrder {
  const size = truckSizes().find(({ name }) => name === 'Dyna') as TruckSize
  const type = size.truckDetails[0] as TruckType
  const order = { userID: noura, list: 'requested' as const, inHours: 28, truck: size.name, load: 'furniture' }
  const { pickupLocation, pickupTime, orderID, date, logo } = makeOrder(books, {
    ...order,
    from: 'Al Olaya',
    to: [],
    paymentMode: [],
  })
  return {
    orderID,
    date,
    userID: noura,
    pickupLocation,
    pickupTime,
    location: [],
    refPickupLoc: ['Riyadh'],
    truckSize: selectedTruckSizeOf(size),
    truckType: type,
    logo,
    trucksCount: 1,
    typeOfLoad: type.loadTypeArray[0] as LoadType,
    loadQuanitity: '0',
    valueOfGoods: '0',
    actualCustomerMobileNumber: '0500000006',
  }
}
