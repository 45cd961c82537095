import { isOtherLoad } from '#/booking/choices/loads'
import type { LoadType, MonthlyPriceQuote } from '#/core/records'

/** What the order service gets of a contract and of a package alike. */

/** The customer's own words for a load that the catalogue does not name. */
export const described = (draft: {
  selectedLoad: LoadType
  otherLoadType: string | null
}): { exactLoadType?: string | null } => (isOtherLoad(draft.selectedLoad) ? { exactLoadType: draft.otherLoadType } : {})

/** What the price holds beside the plan itself. */
export const priceShares = (invoice: MonthlyPriceQuote) => ({
  vat: invoice.vat,
  vatAmount: invoice.vatAmount,
  discount: invoice.discount,
  discountAmount: invoice.discountAmount,
  commission: invoice.commission,
  commissionAmount: invoice.commissionAmount,
})

/** What STC Pay answers to the payer's number; the app only sends it back. */
export type StcPlanPayment = {
  timestamp: string
  otpReference: string
  stcPayPmtReference: string
  /** With the wallet. */
  walletAmount?: number
  amount?: number
}
