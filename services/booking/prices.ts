import type { InvoiceDetails } from '#/booking/placement/order'
import { riyals, round } from '#/core/money'
import { vat, vatOn } from '../vat'

/** Prices of a truck in riyals: a fixed part, and one for each kilometre. */
const rates: Record<string, { start: number; kilometre: number }> = {
  Pickup: { start: 90, kilometre: 1.6 },
  Dyna: { start: 180, kilometre: 1.9 },
  'Dyna Jumbo': { start: 240, kilometre: 2.2 },
  Lorry: { start: 320, kilometre: 2.6 },
  Trailer: { start: 480, kilometre: 3.1 },
  Lowbed: { start: 900, kilometre: 5.4 },
}

type Priced = {
  truckSize: string
  trucksCount: number
  distance: number
  /** Price of the workers for one truck. */
  labourPrice?: number | null
  valueOfGoods?: string
}

/** The bill of an order: trucks with their workers, insurance of the goods, a discount from the third truck on, VAT. */
export function priceOf({ truckSize, trucksCount, distance, labourPrice, valueOfGoods }: Priced) {
  const rate = rates[truckSize] ?? { start: 300, kilometre: 2.5 }
  const truck = round(rate.start + rate.kilometre * distance, 0)
  const userPrice = (truck + (labourPrice ?? 0)) * trucksCount
  const insuranceAmount = round(Number(valueOfGoods ?? 0) * 0.001, 2)
  const discount = trucksCount > 2 ? round(truck * trucksCount * 0.05, 2) : 0
  const net = riyals(userPrice, insuranceAmount, -discount)
  const calculatedVatAmount = vatOn(net)
  return {
    userPrice,
    trucksCount,
    discount,
    ...(insuranceAmount && { insuranceAmount }),
    vat,
    calculatedVatAmount,
    totalPrice: riyals(net, calculatedVatAmount),
  } satisfies Omit<InvoiceDetails, 'priceToken'>
}
