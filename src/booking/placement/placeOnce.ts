import type { ApiReply } from '#/core/client'
import type { BoxCount, LocationEntry } from '#/core/records'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { ordersApi } from '#/orders/api'
import { payOnce } from '#/payments/payOnce'

type Placed = { orderID: string; redirectLink: string }

/** Places an order of trucks or boxes. Where the answer is lost, the customer's orders tell whether it has arrived. */
export const placeOnce = (order: Way, send: () => Promise<ApiReply<string, Placed>>) =>
  payOnce(wayOf(order), send, async (isNew) => {
    const orders = await ordersApi.getAllOrdersOfSpecificUser({ userID: customerID() })
    if (!orders.success) return orders
    const found = orders.success.find((one) => isNew(one) && wayOf(one) === wayOf(order))
    return (
      found && {
        success: t('Order_Placed_Successfully_Request_has_been_sent_to_Drivers'),
        orderID: found.orderID,
      }
    )
  })

type Way = {
  pickupLocation: LocationEntry[]
  targetLocation: LocationEntry[]
  truckSize?: string
  truckType?: string
  trucksCount?: number
  /** In place of the truck. */
  size?: BoxCount[]
}

/** The same trucks or boxes between the same places are the same order. */
const wayOf = ({ pickupLocation, targetLocation, truckSize, truckType, trucksCount, size }: Way) =>
  JSON.stringify([
    ...[...pickupLocation, ...targetLocation].map(({ lat, long }) => [lat, long]),
    ...(size?.map((box) => [box.size, box.quantity]) ?? [truckSize, truckType, trucksCount]),
  ])
