import { startOf } from '#/booking/timeSlots'
import type { OrderRecord, PickupTime } from '#/core/records'
import { factsOf, type Goods } from '#/payments/payOnce'

type Shared =
  | 'tripID'
  | 'truckSize'
  | 'truckType'
  | 'trucksCount'
  | 'typeOfLoad'
  | 'size'
  | 'description'
  | 'valueOfGoods'
  | 'price'

/** What an order's record tells as it was sent. */
export type SentOrder = Pick<OrderRecord, 'pickupLocation' | 'targetLocation'> &
  Partial<Pick<OrderRecord, Shared>> & {
    pickupDate: PickupTime
    exactLoadType?: string | null
    actualCustomerMobileNumber?: string | null
  }

/** An order of trucks or boxes, as its customer would tell it from his others. */
export function goodsOfOrder({ size: boxes, pickupDate, ...order }: SentOrder): Goods {
  const places = [...order.pickupLocation, ...order.targetLocation].map(({ lat, long }) => [lat, long])
  return {
    kind: factsOf(places, order.tripID, boxes ? 'boxes' : [order.truckSize, order.truckType]),
    details: factsOf(
      boxes
        ? [boxes.map((box) => [box.size, box.quantity]), order.description, order.targetLocation.map(consignee)]
        : [order.trucksCount, loadOf(order), order.exactLoadType],
      Number(order.valueOfGoods) || 0,
      order.actualCustomerMobileNumber,
      // The workers are in it, and the pieces. A trip was paid with its package.
      !order.tripID && Number(order.price),
    ),
    start: startOf(pickupDate),
  }
}

const loadOf = ({ typeOfLoad: load = '' }: Pick<SentOrder, 'typeOfLoad'>) =>
  typeof load === 'string' ? load : load.nameen

/** With the number as it is dialled inside the country, whatever stands before. */
const consignee = ({ responsiblePersonName, mobileNumber = '' }: OrderRecord['targetLocation'][number]) => [
  responsiblePersonName,
  mobileNumber.slice(-9),
]
