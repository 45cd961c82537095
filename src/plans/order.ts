import { isOtherLoad } from '#/booking/choices/loads'
import type { LoadType, MonthlyPriceQuote } from '#/core/records'

/** What the requests for contracts and for packages have in common. */

/** The customer's own description of a load that the list does not name. */
export const described = (draft: {
  selectedLoad: LoadType
  otherLoadType: string | null
}): { exactLoadType?: string | null } => (isOtherLoad(draft.selectedLoad) ? { exactLoadType: draft.otherLoadType } : {})

/** The VAT, the discount and the commission of a price, as the order repeats them. */
export const priceShares = (invoice: MonthlyPriceQuote) => ({
  vat: invoice.vat,
  vatAmount: invoice.vatAmount,
  discount: invoice.discount,
  discountAmount: invoice.discountAmount,
  commission: invoice.commission,
  commissionAmount: invoice.commissionAmount,
})

/** The answer of STC Pay to the customer's number. The app sends it back with the code. */
export type StcPlanPayment = {
  timestamp: string
  otpReference: string
  stcPayPmtReference: string
  /** Set when the wallet pays a part. */
  walletAmount?: number
  amount?: number
}
