import { contractsApi } from '#/contracts/api'
import { contractPriceRequest } from '#/contracts/order'
import { packagesApi } from '#/trips/packages/api'
import { packagePriceRequest } from '#/trips/packages/order'
import { planTruck } from '../services/plans/planPrices'
import type { Services } from '../services/server'
import { everyRoute } from './everyRoute'
import { openRoute } from './openRoute'
import type { Phone } from './phone'

/** Opens the payment screens for monthly plans of the sample company. */

const userID = 'USR1003'

/** Opens the payment screen for a package of two trips, with a price from the services. */
export async function openPricedPackage(phone: Phone, { url, books }: Services) {
  const draft = { ...everyRoute(books, userID).MonthlyTripPaymentScreen.package, tripsPerMonth: '2' }
  const data = packagePriceRequest(draft, { loadQuantity: null, userID })
  const quote = await phone.request.post(url + packagesApi.priceOfAMonthlyTrip.path, { data })
  await openRoute(phone, 'MonthlyTripPaymentScreen', { package: draft, invoice: (await quote.json()).success })
}

/** Opens the payment screen for a contract with a load that the customer has typed, with a price from the services. */
export async function openPricedContract(phone: Phone, { url, books }: Services) {
  const { load: selectedLoad } = planTruck(books, { truckSize: 'Dyna', truckType: 'Regular', loadType: 'others' })
  const { contract: furniture } = everyRoute(books, userID).MonthlyContractPaymentScreen
  const contract = { ...furniture, selectedLoad, otherLoadType: 'Gravel' }
  const data = contractPriceRequest(contract, { loadQuantity: null, userID })
  const quote = await phone.request.post(url + contractsApi.priceOfAMonthlyContract.path, { data })
  await openRoute(phone, 'MonthlyContractPaymentScreen', { contract, invoice: (await quote.json()).success })
}
