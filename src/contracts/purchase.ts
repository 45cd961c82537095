import { isOtherLoad } from '#/booking/choices/loads'
import { contractsApi } from '#/contracts/api'
import type { ContractDraft } from '#/contracts/draft'
import { daysOfMonth } from '#/contracts/order'
import { NoAnswer } from '#/core/client'
import type { MonthlyContract } from '#/core/records'
import { factsOf, type Goods, type Purchase } from '#/payments/payOnce'
import { planDay } from '#/plans/plan'

/** How a contract is found among the customer's own. Their list does not tell how many trucks each has: its page does. */
export const contractPurchase = (wanted: ContractDraft, userID: string): Omit<Purchase<MonthlyContract>, 'success'> => {
  const { selectedLoad, otherLoadType } = wanted
  const { nameen, nameara, nameurd } = selectedLoad
  // What the catalogue does not name stands there in his own words, all else in any language.
  const load = (isOtherLoad(selectedLoad) && otherLoadType) || nameen
  const loads = [load, nameen, nameara, nameurd].map((name) => factsOf(name))
  return {
    goods: goodsOf({
      city: wanted.pickupLoc.city,
      truck: [wanted.selectedTruckSize.eng, wanted.selectedTruckType.name],
      start: wanted.selectedContractDate,
      days: wanted.selectedContractTenure * daysOfMonth,
      trucks: wanted.truckCount,
      load,
      withinCity: wanted.withinCity,
    }),
    list: () => contractsApi.listOfMonthlyContracts({ userID }),
    idOf: ({ contractID }) => contractID,
    goodsOf: async ({ contractID, status, ...contract }) => {
      if (status === 'cancelled') return undefined
      const { success: page, error } = await contractsApi.getMonthlyContractDetails({ userID, contractID })
      // Nobody tells what it is: it may be the one.
      if (!page) throw new NoAnswer(error)
      return goodsOf({
        city: contract.city,
        truck: [contract.selectedTruckSize.name, contract.selectedTruckType.name],
        start: contract.contractStartDate,
        days: page.contractTenure,
        trucks: page.trucksQty,
        load: loads.includes(factsOf(page.loadType)) ? load : page.loadType,
        withinCity: page.withinCity,
      })
    },
  }
}

type Told = {
  city: string
  truck: string[]
  start: Date | string
  days: number
  trucks: number
  load: string
  withinCity: boolean
}

const goodsOf = ({ city, truck, start, ...rest }: Told): Goods => ({
  kind: factsOf(city, truck),
  details: factsOf(planDay(start), Object.values(rest)),
})
