import { riyals, round } from '#/core/money'
import type { LoadType, LocalizedName, MonthlyPriceQuote, TruckSize, TruckType } from '#/core/records'
import { catalogue } from '../booking/catalogue'
import type { Books } from '../books'
import { Refused } from '../handlers'
import { isNameOf, servedCity } from '../places/cities'
import { vat, vatOn } from '../vat'

/** Prices of monthly contracts and packages of trips, and the trucks, loads and cities for which they are sold. */

/** What a plan has cost, and how it was paid. */
export type PlanBill = Pick<MonthlyPriceQuote, 'totalPrice' | 'vatAmount'> & { paymentMode: string[] }

/** Prices in riyals: of a truck for thirty days, and of one trip inside its city. */
const rates: Record<string, { month: number; trip: number }> = {
  Pickup: { month: 4200, trip: 115 },
  Dyna: { month: 7800, trip: 210 },
  'Dyna Jumbo': { month: 9200, trip: 265 },
  Lorry: { month: 12_500, trip: 360 },
  Trailer: { month: 17_800, trip: 540 },
}

export const rateOf = (truckSize: string) => rates[truckSize] ?? { month: 15_000, trip: 450 }

type Pieces = { count: number; price: number }

/** Factor on the price of a truck that also drives outside its city. */
const outside = 1.15

/** The price of a contract: of its trucks, and of the pieces that they carry each month. */
export function contractQuote(
  { truckSize, trucksQty, contractTenure, withinCity }: Rented,
  { count, price }: Pieces = { count: 0, price: 0 },
) {
  const months = contractTenure / 30
  const net = rateOf(truckSize).month * trucksQty * months * (withinCity ? 1 : outside)
  return planQuote(net, { range: withinCity ? 50 : 400, pieces: { count, price: price * months } })
}
type Rented = { truckSize: string; trucksQty: number; contractTenure: number; withinCity: boolean }

/** The whole quote for a net price. There are no discounts or commissions on plans, so those fields are 0. */
export function planQuote(net: number, { range, pieces }: { range: number; pieces: Pieces }) {
  const price = round(net, 2)
  const priceAfterAddingLoadQuantity = riyals(price, pieces.count * pieces.price)
  const vatAmount = vatOn(priceAfterAddingLoadQuantity)
  return {
    price,
    priceAfterAddingLoadQuantity,
    pricePerPkt: pieces.price,
    loadQuantity: String(pieces.count),
    vat,
    vatAmount,
    totalPrice: riyals(priceAfterAddingLoadQuantity, vatAmount),
    range,
    discount: 0,
    discountAmount: 0,
    commission: 0,
    commissionAmount: 0,
  } satisfies MonthlyPriceQuote
}

const served = [
  'riyadh',
  'jeddah',
  'dammam',
  'khobar',
  'makkah',
  'madinah',
  'buraydah',
  'taif',
  'yanbu',
  'abha',
  'tabuk',
]

export const planCities = served.map(servedCity)

/** The names of a city, in the fields that the records of plans have for them. */
export const cityNames = ({ eng, ar, urdu }: LocalizedName) => ({ city: eng, cityArabic: ar, cityUrdu: urdu })

/** Finds a city by its name in any language. The case does not matter: placements send it in small letters. */
export function planCity(name: string) {
  const id = served.find((one) => isNameOf(one, name))
  if (!id) throw new Refused('We do not serve this city yet.')
  return servedCity(id)
}

/** Finds the catalogue's entries for a truck by its English names, and for a load by its name in any language. */
export function planTruck(books: Books, names: { truckSize: string; truckType: string; loadType: string }) {
  const size: TruckSize | undefined = catalogue(books).find(({ name }) => name === names.truckSize)
  const type: TruckType | undefined = size?.truckDetails.find(({ name }) => name === names.truckType)
  const load: LoadType | undefined = type?.loadTypeArray.find(({ nameen, nameara, nameurd }) =>
    [nameen, nameara, nameurd].some((name) => name?.toLowerCase() === names.loadType.toLowerCase()),
  )
  if (!size || !type || !load) throw new Refused('This truck is not available.')
  return { size, type, load }
}
