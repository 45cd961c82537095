import type { MonthlyPriceQuote } from '#/core/records'
import { described, priceShares, type StcPlanPayment } from '#/plans/order'
import { serviceDay } from '#/plans/plan'
import type { PackageDraft } from '#/trips/packages/draft'

/** The bodies of the requests that price a package and buy it. */

/** How many days a package lasts. */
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
  /** The number for STC Pay. Its first request carries neither the source nor the price token. */
  mobileNumber?: string
  wallet?: { walletAmount: string; wallet: 'yes' | 'no' }
}

/** Buys a package at the quoted price. A payment by the wallet alone carries no invoice. */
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
