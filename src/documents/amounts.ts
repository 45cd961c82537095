import type { Labour } from '#/core/records'
import type { InvoiceRecord } from '#/documents/api'

/** The workers who come with one truck, and their price. */
export type Workers = { count: number; price: number }

export const hasWorkers = ({ labourPriceOptionID: id }: Pick<InvoiceRecord, 'labourPriceOptionID'>) =>
  Boolean(id) && id !== '-1'

/** What the price list says of an order's workers; ids with "LAB" belong to its older table. */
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

/** One price covers trucks and workers: the parts of both, and of what was paid back for cancelled trucks. */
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
