import dayjs from 'dayjs'
import type { ContractDriver, MonthlyContractDetails } from '#/contracts/api'
import type { LocalizedName, LocationEntry, MonthlyContract, TruckSize, TruckType } from '#/core/records'
import type { Position } from '#/platform/types'
import { type Books, table } from '../books'
import type { Context } from '../handlers'
import { cityNames, contractQuote, type PlanBill, planCity, planTruck } from '../plans/planPrices'

/** The monthly contracts: trucks that customers rent by the month, with their drivers. */

export type Contract = PlanBill & {
  contractID: string
  userID: string
  date: string
  status: 'active' | 'cancelled' | 'completed'
  city: LocalizedName
  pickup: LocationEntry
  withinCity: boolean
  size: TruckSize
  type: TruckType
  loadType: string
  trucksQty: number
  /** In days. */
  contractTenure: number
  contractStartDate: string
  contractEndDate: string
  offers: ContractDriver[]
}

const drivers = [
  {
    driverID: 'DRV301',
    driverName: 'Hamad Al Shammari',
    driverMobileNumber: '966500000201',
    plateNumber: 'B J K 2710',
  },
  { driverID: 'DRV302', driverName: 'Bilal Ahmed', driverMobileNumber: '966500000202', plateNumber: 'D R S 9043' },
  { driverID: 'DRV303', driverName: 'Turki Al Enezi', driverMobileNumber: '966500000203', plateNumber: 'G N T 5528' },
  { driverID: 'DRV304', driverName: 'Omar Siddiqui', driverMobileNumber: '966500000204', plateNumber: 'H V X 8161' },
  {
    driverID: 'DRV305',
    driverName: 'Nasser Al Zahrani',
    driverMobileNumber: '966500000205',
    plateNumber: 'L U Z 3397',
  },
]

export const contracts = table((books): Contract[] => [
  seeded(books, { contractID: '30261207', truckSize: 'Lorry', startedDaysAgo: 15, status: 'active' }),
  seeded(books, { contractID: '30260915', truckSize: 'Dyna', startedDaysAgo: 98, status: 'completed' }),
])

/** Makes a contract of the sample company that was placed in the past. */
function seeded(books: Books, { startedDaysAgo, truckSize, contractID, status }: Seed): Contract {
  const { size, type, load } = planTruck(books, { truckSize, truckType: 'Closed box', loadType: 'paper and cardboard' })
  const start = dayjs(books.now()).subtract(startedDaysAgo, 'days').startOf('day')
  const address = 'As Sulay, Riyadh'
  const rented = { trucksQty: 2, contractTenure: 60, withinCity: true }
  const { totalPrice, vatAmount } = contractQuote({ truckSize, ...rented })
  return {
    ...rented,
    totalPrice,
    vatAmount,
    paymentMode: ['4242'],
    contractID,
    status,
    userID: 'USR1003',
    date: start.subtract(3, 'days').toISOString(),
    city: planCity('Riyadh'),
    pickup: { city: 'Riyadh', address, lat: 24.6595, long: 46.8432 },
    size,
    type,
    loadType: load.nameen,
    contractStartDate: start.toISOString(),
    contractEndDate: start.add(60, 'days').toISOString(),
    offers: drivers
      .slice(0, 2)
      .map((driver) => ({ ...driver, status: status === 'active' ? 'accepted' : 'completed' })),
  }
}
type Seed = { contractID: string; truckSize: string; startedDaysAgo: number; status: Contract['status'] }

export const contractsOf = (books: Books, userID: string) =>
  contracts(books)
    .filter((one) => one.userID === userID)
    .sort((one, other) => other.date.localeCompare(one.date))

export const contractOf = (books: Books, contractID: string) =>
  contracts(books).find((one) => one.contractID === contractID)

export function contractRecord({ city, size, type, ...contract }: Contract): MonthlyContract {
  const { contractID, userID, date, status, contractStartDate, contractEndDate } = contract
  return {
    contractID,
    userID,
    date,
    status,
    ...cityNames(city),
    selectedTruckSize: size,
    selectedTruckType: type,
    contractStartDate,
    contractEndDate,
  }
}

export function contractDetails({ city, size, type, ...contract }: Contract): MonthlyContractDetails {
  const { userID, date, status, pickup, totalPrice, vatAmount, paymentMode, ...details } = contract
  return {
    ...details,
    from: city.eng,
    truckSize: size.name,
    truckSizeArabic: size.namear,
    truckSizeeUrdu: size.nameurdu,
    truckType: type.name,
  }
}

export type ContractStep = 'assign' | 'withdraw' | 'cancel' | 'close'

/** Adds a driver to a contract or removes one, cancels or closes the contract, and sends the customer a live event. */
export function moveContract(books: Books, { emit }: Context, contractID: string, step: ContractStep) {
  const contract = contractOf(books, contractID)
  if (!contract) throw new Error(`There is no contract ${contractID}.`)
  const { userID, offers, trucksQty } = contract
  const news = { userID, contractID }
  if (step === 'assign') {
    const driver = drivers.find(({ driverID }) => !offers.some((offer) => offer.driverID === driverID))
    if (!driver || offers.length >= trucksQty) return
    offers.push({ ...driver, status: 'accepted' })
    emit(userID, 'CONTRACT_ASSIGNED', news)
  } else if (step === 'withdraw') {
    const driver = offers.pop()
    if (driver) emit(userID, 'CONTRACT_DRIVER_CANCELLED', { ...news, driverID: driver.driverID })
  } else {
    contract.status = step === 'cancel' ? 'cancelled' : 'completed'
    for (const offer of offers) offer.status = contract.status
    emit(userID, step === 'cancel' ? 'CONTRACT_CANCELLED' : 'CONTRACT_CLOSED', news)
  }
}

/** Adds missing drivers to contracts, one every 10 seconds, until the returned function is called. */
export function startContractDrivers(books: Books, context: Context) {
  const timer = setInterval(() => {
    const open = contracts(books).find(
      ({ status, offers, trucksQty }) => status === 'active' && offers.length < trucksQty,
    )
    if (open) moveContract(books, context, open.contractID, 'assign')
  }, 10_000)
  return () => clearInterval(timer)
}

/** The position of a contract's driver: always near the contract's address, and unknown before its first day. */
export function contractDriverAt(books: Books, driverID: string): Position | undefined {
  const contract = contracts(books).find(
    ({ status, offers }) => status === 'active' && offers.some((offer) => offer.driverID === driverID),
  )
  if (!contract || new Date(contract.contractStartDate) > books.now()) return undefined
  const place = contract.offers.findIndex((offer) => offer.driverID === driverID) + 1
  return { latitude: contract.pickup.lat + place * 0.004, longitude: contract.pickup.long - place * 0.003 }
}
