import type { ContractDraft } from '#/contracts/draft'
import { loadName } from '#/core/language'
import type { LocationEntry, MonthlyPriceQuote } from '#/core/records'
import { described, priceShares, type StcPlanPayment } from '#/plans/order'
import { serviceDay } from '#/plans/plan'

/** The bodies of the requests that price a monthly contract and buy it. */

/** The service counts contracts in days, 30 for each month. */
export const daysOfMonth = 30

/** The price of a contract, with what it was calculated for. */
export type ContractInvoice = MonthlyPriceQuote & {
  truckSize: string
  truckType: string
  trucksQty: number
  contractEndDate: string
}

export const contractPriceRequest = (
  draft: ContractDraft,
  { loadQuantity, userID }: { loadQuantity: string | null; userID?: string },
) => ({
  ...(userID && { userID }),
  truckSize: draft.selectedTruckSize.eng,
  truckType: draft.selectedTruckType.name,
  from: draft.pickupLoc.city,
  to: draft.pickupLoc.city,
  trucksQty: draft.truckCount,
  loadType: draft.selectedLoad.nameen,
  loadQuanitity: loadQuantity || '0',
  contractStartingDate: serviceDay(draft.selectedContractDate),
  contractTenure: draft.selectedContractTenure * daysOfMonth,
  orderPlacedBy: 'UserMobileApp' as const,
  address: draft.pickupLoc.address,
  withinCity: draft.withinCity,
  ...described(draft),
})

type ContractPayment = {
  card?: { cardNumber: string; cvv: string }
  /** The number for STC Pay. Its first request carries no price token. */
  mobileNumber?: string
}

/** Buys a contract at the quoted price. Unlike the price request, it names the load in the customer's language. */
export function contractBody(
  draft: ContractDraft,
  invoice: ContractInvoice,
  userID: string,
  { card, mobileNumber }: ContractPayment = {},
) {
  const { lat, long, address } = draft.pickupLoc
  const city = draft.pickupLoc.city.toLowerCase()
  const pickupLocation: LocationEntry[] = [{ city, address, lat, long }]
  return {
    userID,
    truckSize: invoice.truckSize,
    truckType: invoice.truckType,
    from: city,
    to: city,
    trucksQty: draft.truckCount,
    loadType: loadName(draft.selectedLoad),
    loadQuanitity: invoice.loadQuantity,
    contractStartingDate: draft.selectedContractDate.toISOString(),
    contractTenure: draft.selectedContractTenure * daysOfMonth,
    price: invoice.totalPrice,
    ...(mobileNumber && { mobileNumber }),
    range: invoice.range,
    source: 'mobile' as const,
    ...priceShares(invoice),
    basicPrice: invoice.price,
    priceAfterAddingLoadQuantity: invoice.priceAfterAddingLoadQuantity,
    pricePerPkt: invoice.pricePerPkt,
    ...card,
    withinCity: draft.withinCity,
    address,
    orderPlacedBy: 'UserMobileApp' as const,
    pickupLocation,
    pickupPoints: { type: 'Point' as const, coordinates: [long, lat] },
    ...described(draft),
    ...(invoice.priceToken && !mobileNumber && { priceToken: invoice.priceToken }),
  }
}

export type StcContractPayment = StcPlanPayment & { contractID: string }
