import type { MonthlyPriceQuote } from '#/core/records'
import { described, priceShares, type StcPlanPayment } from '#/plans/order'
import { serviceDay } from '#/plans/plan'
import type { PackageDraft } from '#/trips/packages/draft'

/** What the order service gets of a package: when it is priced, and when it is bought. */

/** A package lasts so many days. */
export const packageTenure = 30

export const packagePriceRequest = (
  draft: PackageDraft,
  { loadQuantity, userID }: { loadQuantity: string | null; userID?: string },
) => ({
  truckSize: draft.selectedTruckSize.name,
  truckType: draft.selectedTruckType.name,
  cityName: draft.selectedCity.eng,
  tripsPerMonth: draft.tripsPerMonth,
  loadType: draft.selectedLoad.nameen,
  tripStartingDate: serviceDay(draft.selectedTripDate),
  tripTenure: packageTenure,
  loadQuanitity: loadQuantity || '0',
  ...described(draft),
  ...(userID && { userID }),
})

type PackagePayment = {
  token?: object
  card?: { cardNumber: string; cvv: string }
  /** Of STC Pay, whose first step takes neither the source nor the price's token. */
  mobileNumber?: string
  wallet?: { walletAmount: string; wallet: 'yes' | 'no' }
}

/** A package as it was priced, with what its way to pay needs. The wallet alone is told no invoice. */
export const packageBody = (
  draft: PackageDraft,
  invoice: MonthlyPriceQuote,
  userID: string,
  { token, card, mobileNumber, wallet }: PackagePayment = {},
) => ({
  ...(token && { token }),
  userID,
  truckSize: draft.selectedTruckSize.name,
  truckType: draft.selectedTruckType.name,
  cityName: draft.selectedCity.eng.toLowerCase(),
  tripsPerMonth: draft.tripsPerMonth,
  loadType: draft.selectedLoad.nameen,
  tripStartingDate: serviceDay(draft.selectedTripDate),
  tripTenure: packageTenure,
  price: invoice.totalPrice,
  ...card,
  ...(mobileNumber && { mobileNumber }),
  range: invoice.range,
  ...(!mobileNumber && { source: 'mobile' }),
  ...((token || card || mobileNumber) && { invoice }),
  ...priceShares(invoice),
  ...(wallet && { amount: invoice.totalPrice, ...wallet }),
  priceAfterAddingLoadQuantity: invoice.priceAfterAddingLoadQuantity,
  pricePerPkt: invoice.pricePerPkt,
  loadQuanitity: invoice.loadQuantity,
  basicPrice: invoice.price,
  ...described(draft),
  ...(invoice.priceToken && !mobileNumber && { priceToken: invoice.priceToken }),
})

export type StcPackagePayment = StcPlanPayment & { tripID: string }
