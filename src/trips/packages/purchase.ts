import type { MonthlyTripPackage } from '#/core/records'
import type { Goods, Purchase } from '#/payments/payOnce'
import { planDay } from '#/plans/plan'
import { packagesApi } from '#/trips/packages/api'
import type { PackageDraft } from '#/trips/packages/draft'

/** How a package of trips is found among the customer's own: by all that a new one, of which none is used, still has. */
export const packagePurchase = (
  wanted: PackageDraft,
  userID: string,
): Omit<Purchase<MonthlyTripPackage>, 'success'> => ({
  goods: goodsOf({
    ...wanted,
    city: wanted.selectedCity.eng,
    tripStartDate: wanted.selectedTripDate,
    balance: Number(wanted.tripsPerMonth),
  }),
  list: () => packagesApi.listOfMonthlyTrips({ userID }),
  idOf: ({ tripID }) => tripID,
  goodsOf,
})

type Told = Pick<
  MonthlyTripPackage,
  'city' | 'selectedTruckSize' | 'selectedTruckType' | 'selectedLoad' | 'balance'
> & { tripStartDate: Date | string }

const goodsOf = ({
  city,
  selectedTruckSize,
  selectedTruckType,
  selectedLoad,
  tripStartDate,
  balance,
}: Told): Goods => ({
  kind: JSON.stringify([city, selectedTruckSize.name, selectedTruckType.name]),
  details: JSON.stringify([planDay(tripStartDate), selectedLoad.nameen, balance]),
})
