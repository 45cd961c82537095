import type { MonthlyPriceQuote, MonthlyTripPackage } from '#/core/records'
import { factsOf, type Goods, type Purchase } from '#/payments/payOnce'
import { planDay } from '#/plans/plan'
import { packagesApi } from '#/trips/packages/api'
import type { PackageDraft } from '#/trips/packages/draft'

/** How a package of trips is found among the customer's own: by all that a new one, of which none is used, still has. */
export const packagePurchase = (
  wanted: PackageDraft,
  { loadQuantity }: Pick<MonthlyPriceQuote, 'loadQuantity'>,
  userID: string,
): Omit<Purchase<MonthlyTripPackage>, 'success'> => ({
  goods: goodsOf({
    ...wanted,
    city: wanted.selectedCity.eng,
    tripStartDate: wanted.selectedTripDate,
    balance: Number(wanted.tripsPerMonth),
    loadQuanitity: loadQuantity,
  }),
  list: () => packagesApi.listOfMonthlyTrips({ userID }),
  idOf: ({ tripID }) => tripID,
  goodsOf,
})

type Told = Pick<
  MonthlyTripPackage,
  'city' | 'selectedTruckSize' | 'selectedTruckType' | 'selectedLoad' | 'loadQuanitity' | 'balance'
> & { tripStartDate: Date | string }

const goodsOf = ({
  city,
  selectedTruckSize,
  selectedTruckType,
  selectedLoad,
  loadQuanitity,
  tripStartDate,
  balance,
}: Told): Goods => ({
  kind: factsOf(city, selectedTruckSize.name, selectedTruckType.name),
  details: factsOf(planDay(tripStartDate), selectedLoad.nameen, Number(loadQuanitity) || 0, balance),
})
