import { expect, it, vi } from 'vitest'
import { contractsApi } from '#/contracts/api'
import type { ContractDraft } from '#/contracts/draft'
import { contractPurchase } from '#/contracts/purchase'
import type { MonthlyContract, MonthlyTripPackage } from '#/core/records'
import type { PackageDraft } from '#/trips/packages/draft'
import { packagePurchase } from '#/trips/packages/purchase'

const firstDay = new Date(2026, 11, 24)
const truck = { selectedTruckSize: { eng: 'Dyna', name: 'Dyna' }, selectedTruckType: { name: 'Regular' } }
const furniture = { nameen: 'Furniture', nameara: 'أثاث', nameurd: 'فرنیچر' }

it.each([
  ['the same', {}, {}, true],
  ['one of more trucks', {}, { trucksQty: 3 }, false],
  ['one of more months', {}, { contractTenure: 60 }, false],
  ['one that begins later', { contractStartDate: '2026-12-26' }, {}, false],
  ['one that was cancelled since', { status: 'cancelled' }, {}, false],
])('a contract whose answer was lost is not taken for another: %s', async (_, record, page, isIt) => {
  const wanted = {
    ...truck,
    pickupLoc: { city: 'Riyadh' },
    withinCity: true,
    selectedLoad: furniture,
    otherLoadType: null,
    truckCount: 1,
    selectedContractDate: firstDay,
    selectedContractTenure: 1,
  } as unknown as ContractDraft
  const told = { trucksQty: 1, contractTenure: 30, loadType: 'furniture', withinCity: true, ...page }
  vi.spyOn(contractsApi, 'getMonthlyContractDetails').mockResolvedValue({ success: told } as never)
  const { goods, goodsOf } = contractPurchase(wanted, 'U1')
  const had = { ...truck, city: 'riyadh', contractStartDate: firstDay.toISOString(), status: 'active', ...record }
  expect(JSON.stringify(await goodsOf(had as unknown as MonthlyContract)) === JSON.stringify(goods)).toBe(isIt)
})

it.each([
  ['the same', {}, true],
  ['one of more trips', { balance: 9 }, false],
  ['one of other goods', { selectedLoad: { nameen: 'Electronics' } }, false],
])('a package whose answer was lost is not taken for another: %s', async (_, record, isIt) => {
  const wanted = {
    ...truck,
    selectedCity: { eng: 'Riyadh' },
    selectedLoad: furniture,
    tripsPerMonth: '2',
    selectedTripDate: firstDay,
  } as unknown as PackageDraft
  const { goods, goodsOf } = packagePurchase(wanted, { loadQuantity: undefined } as never, 'U1')
  const had = { ...truck, city: 'Riyadh', selectedLoad: furniture, balance: 2, tripStartDate: firstDay, ...record }
  expect(JSON.stringify(await goodsOf(had as unknown as MonthlyTripPackage)) === JSON.stringify(goods)).toBe(isIt)
})
