import type { Helper } from '#/booking/choices/workers'
import type { InvoiceDetails } from '#/booking/placement/order'
import { round, sumText } from '#/core/money'
import type { Labour } from '#/core/records'

type Row = { price: number; quantity: number; subTotal: number }

/** The rows of the price table. The service gives one price for trucks and workers, which is divided here. */
export function invoiceRows(
  invoice: InvoiceDetails,
  helper: Helper | undefined,
  truckCount: number,
  labour: Labour | null,
): { truck: Row; workers?: Row } {
  const workersTotal = (helper?.price ?? 0) * truckCount
  const trucksTotal = invoice.userPrice - workersTotal
  const truck = {
    price: round(trucksTotal / invoice.trucksCount, 2),
    quantity: invoice.trucksCount,
    subTotal: round(trucksTotal, 2),
  }
  if (!helper) return { truck }
  const count = labour?.newData.find((option) => option.laborID === helper.laborID)?.numberOfWorkers ?? 1
  return {
    truck,
    workers: {
      price: round(helper.price / count, 2),
      quantity: round(count * truckCount, 2),
      subTotal: round(workersTotal, 2),
    },
  }
}

/** The price without VAT and with two decimals, as the confirm button shows it. */
export const netPrice = ({ totalPrice, calculatedVatAmount }: InvoiceDetails) =>
  sumText(totalPrice, -calculatedVatAmount)
