import { riyals, round } from '#/core/money'
import type { BoxCount, PriceDetails } from '#/core/records'
import { vat, vatOn } from '../vat'

/** Prices of a box in riyals: a fixed part, and one for each hundred kilometres. */
const rates = { small: { start: 25, way: 1.5 }, medium: { start: 40, way: 2.5 }, large: { start: 65, way: 4 } }

type Priced = { boxes: BoxCount[]; kilometres: number; isCold?: boolean; valueOfGoods?: string }

/** The bill of a shipment: boxes, commission, insurance, a discount from five boxes on, VAT. */
export function priceOfBoxes({ boxes, kilometres, isCold = false, valueOfGoods = '0' }: Priced) {
  const basePrice = boxes.reduce((sum, { size, quantity }) => {
    const { start, way } = rates[size]
    return sum + round((start + (way * kilometres) / 100) * (isCold ? 1.4 : 1), 0) * quantity
  }, 0)
  const commissionOnPackets = round(basePrice * 0.1, 2)
  const insuranceAmount = round(Number(valueOfGoods) * 0.001, 2)
  const isMany = boxes.reduce((sum, { quantity }) => sum + quantity, 0) >= 5
  const discountOnPackets = isMany ? round(basePrice * 0.05, 2) : 0
  const net = riyals(basePrice, commissionOnPackets, insuranceAmount, -discountOnPackets)
  const vatAmount = vatOn(net)
  return {
    eachSizeParams: Object.fromEntries(boxes.map(({ size, quantity }) => [size, { quantity }])),
    basePrice,
    commissionOnPackets,
    insuranceAmount,
    discountOnPackets,
    vat,
    vatAmount,
    totalPrice: riyals(net, vatAmount),
  } satisfies Omit<PriceDetails, 'priceToken'>
}
