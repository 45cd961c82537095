import { expect, it } from 'vitest'
import {
  type ContractForm,
  completeContract,
  emptyContract,
  type MissingChoice,
} from '#/contracts/MonthlyContractMapScreen/contractForm'
import type { LoadType, SelectedTruckSize, TruckType } from '#/core/records'

const riyadh = { city: 'Riyadh', address: 'Olaya Street', lat: 24.7, long: 46.7 }
const form: ContractForm = {
  ...emptyContract,
  finalSelectedWithinCity: false,
  selectedTruckSize: { eng: 'Dyna' } as SelectedTruckSize,
  selectedTruckType: { name: 'Regular' } as TruckType,
  selectedLoad: { nameen: 'furniture' } as LoadType,
  selectedContractDate: new Date(2027, 2, 5),
  selectedContractTenure: 3,
}

it.each<[MissingChoice, Partial<ContractForm>, Partial<typeof riyadh>]>([
  ['address', emptyContract, { city: '' }],
  ['useArea', emptyContract, {}],
  ['truckSize', { selectedTruckSize: null, selectedTruckType: null }, {}],
  ['truckType', { selectedTruckType: null, selectedLoad: null }, {}],
  ['load', { selectedLoad: null, selectedContractDate: null }, {}],
  ['dates', { selectedContractDate: null }, {}],
  ['dates', { selectedContractTenure: null }, {}],
])('names %s as the first choice that is missing', (missing, changes, place) =>
  expect(completeContract({ ...form, ...changes }, { ...riyadh, ...place })).toBe(missing),
)

it('hands on what was chosen, also a truck that leaves its city', () =>
  expect(completeContract(form, riyadh)).toMatchObject({
    pickupLoc: riyadh,
    withinCity: false,
    selectedTruckSize: { eng: 'Dyna' },
    truckCount: 1,
    selectedContractTenure: 3,
  }))
