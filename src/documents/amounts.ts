import type { Labour } from '#/core/records'
import type { InvoiceRecord } from '#/documents/api'

/** The number of workers for one truck, and their price. */
export type Workers = { count: number; price: number }

export const hasWorkers = ({ labourPriceOptionID: id }: Pick<InvoiceRecord, 'labourPriceOptionID'>) =>
  Boolean(id) && id !== '-1'

/** Finds an order's workers in the price list. Ids with "LAB" belong to its older part. */
export function workersOf(
  { labourPriceOptionID: id }: Pick<InvoiceRecord, 'labourPriceOptionID'>,
  labour: Labour | null,
): Workers | undefined {
  const isIt = ({ laborID }: { laborID: string | number }) => String(laborID) === String(id)
  if (String(id).includes('LAB')) {
    const old = labour?.oldData.find(isIt)
    return old && { count: old.noOfLabours, price: old.price }
  }
  const option = labour?.newData.find(isIt)
  return option && { count: option.numberOfWorkers, price: option.price }
}

/** Splits the price, which covers trucks and workers, and the refund for cancelled trucks in the same way. */
export function invoiceAmounts({ price, labourPrice = 0, ...invoice }: InvoiceRecord) {
  const { trucksCount, cancelledTrucksCount = 0, totalRepaymentAmount = 0 } = invoice
  const workers = labourPrice * trucksCount
  const cancelledWorkers = labourPrice * cancelledTrucksCount
  return {
    trucks: price - workers,
    workers,
    cancelledTrucks: totalRepaymentAmount - cancelledWorkers,
    cancelledWorkers,
  }
}
