import { goodsOfOrder, type SentOrder } from '#/booking/placement/goods'
import type { ApiReply } from '#/core/client'
import type { OrderRecord } from '#/core/records'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { ordersApi } from '#/orders/api'
import { payOnce } from '#/payments/payOnce'

type Placed = { orderID: string; redirectLink: string }

/** Places an order of trucks or boxes. Where the answer is lost, the customer's orders tell whether it has arrived. */
export const placeOnce = (
  order: SentOrder,
  send: () => Promise<ApiReply<string, Placed>>,
  list: () => Promise<ApiReply<OrderRecord[]>> = () => ordersApi.getAllOrdersOfSpecificUser({ userID: customerID() }),
) =>
  payOnce(
    {
      goods: goodsOfOrder(order),
      list,
      idOf: ({ orderID }) => orderID,
      goodsOf: (placed) =>
        placed.status === 'cancelled' ? undefined : goodsOfOrder({ ...placed, pickupDate: placed.pickupTime }),
      success: t('Order_Placed_Successfully_Request_has_been_sent_to_Drivers'),
    },
    send,
  )
