import type { ApiReply } from '#/core/client'
import type { MonthlyContract } from '#/core/records'
import { payOnce } from '#/payments/payOnce'

/** What makes a plan the same one, at whatever price. */
export type WantedPlan = {
  /** In any language. */
  city: string
  /** The catalogue's English names. */
  truckSize: string
  truckType: string
  /** Trucks, or trips. */
  quantity: number
  /** Of a contract. */
  months?: number
}

/** What the lists of contracts and of packages tell alike. */
export type BoughtPlan = Pick<
  MonthlyContract,
  'date' | 'city' | 'cityArabic' | 'cityUrdu' | 'selectedTruckSize' | 'selectedTruckType'
>

/** Buys a plan. Where the answer is lost, the customer's plans tell whether it is among them. */
export const buyOnce = <Beside>(
  plan: WantedPlan,
  listPlans: () => Promise<ApiReply<BoughtPlan[]>>,
  send: () => Promise<ApiReply<string, Beside>>,
) =>
  payOnce(JSON.stringify(plan), send, async (isNew) => {
    const plans = await listPlans()
    if (!plans.success) return plans as ApiReply<string, Beside>
    const isBought = plans.success.some((one) => isNew(one) && isSamePlan(one, plan))
    return isBought ? ({ success: 'Payment is success' } as ApiReply<string, Beside>) : undefined
  })

const isSamePlan = (bought: BoughtPlan, { city, truckSize, truckType }: WantedPlan) =>
  bought.selectedTruckSize.name === truckSize &&
  bought.selectedTruckType.name === truckType &&
  [bought.city, bought.cityArabic, bought.cityUrdu].some((name) => name.toLowerCase() === city.toLowerCase())
