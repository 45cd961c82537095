import type { ApiReply } from '#/core/client'
import type { OrderRecord, PickupTime, RequestedOrder } from '#/core/records'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { ordersApi } from '#/orders/api'
import { type Goods, payOnce } from '#/payments/payOnce'

type Placed = { orderID: string; redirectLink: string }

type Asked = Pick<OrderRecord, 'pickupLocation' | 'targetLocation'> &
  Partial<Pick<OrderRecord, 'truckSize' | 'truckType' | 'trucksCount' | 'size' | 'valueOfGoods' | 'typeOfLoad'>> & {
    pickupDate: PickupTime
    actualCustomerMobileNumber?: string | null
  }

/** Places an order of trucks or boxes. Where the answer is lost, the customer's orders tell whether it has arrived. */
export const placeOnce = (
  order: Asked,
  send: () => Promise<ApiReply<string, Placed>>,
  list: () => Promise<ApiReply<OrderRecord[]>> = () => ordersApi.getAllOrdersOfSpecificUser({ userID: customerID() }),
) =>
  payOnce(
    {
      goods: goodsOf(order),
      list,
      idOf: ({ orderID }) => orderID,
      goodsOf: (placed) =>
        placed.status === 'cancelled' ? undefined : goodsOf({ ...placed, pickupDate: placed.pickupTime }),
      success: t('Order_Placed_Successfully_Request_has_been_sent_to_Drivers'),
    },
    send,
  )

function goodsOf(order: Asked): Goods {
  const { size, pickupDate, typeOfLoad, valueOfGoods, actualCustomerMobileNumber } = order
  const places = [...order.pickupLocation, ...order.targetLocation].map(({ lat, long }) => [lat, long])
  return {
    kind: JSON.stringify([places, size ? 'boxes' : [order.truckSize, order.truckType]]),
    details: JSON.stringify([
      size?.map((box) => [box.size, box.quantity]) ?? [order.trucksCount, nameOfLoad(typeOfLoad)],
      [pickupDate.day, pickupDate.month, pickupDate.year, pickupDate.startTime, pickupDate.endTime],
      Number(valueOfGoods) || 0,
      actualCustomerMobileNumber || null,
    ]),
  }
}

const nameOfLoad = (load: RequestedOrder['typeOfLoad'] = '') => (typeof load === 'string' ? load : load.nameen)
