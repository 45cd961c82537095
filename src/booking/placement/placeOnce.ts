import type { PlaceOrderBody } from '#/booking/placement/order'
import { type ApiReply, ifAnswered, NoAnswer } from '#/core/client'
import { customerID } from '#/core/session'
import { t } from '#/core/translations'
import { ordersApi } from '#/orders/api'

type Placed = { orderID: string; redirectLink: string }

/**
 * An order that was sent, and nobody told what became of it. Every screen that places orders knows it: whoever has gone
 * back and got a new price may have paid the first.
 */
let lost: { way: string; at: number } | undefined

const minute = 60_000

/** Places an order. Where the answer is lost, now or at the last try, the customer's orders tell whether it has arrived. */
export async function placeOnce(
  order: PlaceOrderBody,
  send: () => Promise<ApiReply<string, Placed>>,
): Promise<ApiReply<string, Placed>> {
  const way = wayOf(order)
  const isRetry = lost?.way === way && Date.now() - lost.at < 60 * minute
  const placed = isRetry && (await findLost())
  if (placed) return placed
  const at = Date.now()
  try {
    const reply = await send()
    lost = undefined
    return reply
  } catch (failure) {
    if (!(failure instanceof NoAnswer)) throw failure
    lost = { way, at }
    const placed = await ifAnswered(findLost())
    if (placed) return placed
    throw failure
  }
}

async function findLost(): Promise<ApiReply<string, Placed> | undefined> {
  const { success = [] } = await ordersApi.getAllOrdersOfSpecificUser({ userID: customerID() })
  // The clocks of phone and service may differ a little.
  const found = success.find((order) => lost?.way === wayOf(order) && Date.parse(order.date) > lost.at - minute)
  if (!found) return undefined
  lost = undefined
  return { success: t('Order_Placed_Successfully_Request_has_been_sent_to_Drivers'), orderID: found.orderID }
}

type Way = Pick<PlaceOrderBody, 'pickupLocation' | 'targetLocation' | 'truckSize' | 'truckType' | 'trucksCount'>

/** The same trucks between the same places are the same order. */
const wayOf = ({ pickupLocation, targetLocation, truckSize, truckType, trucksCount }: Way) =>
  JSON.stringify([
    ...[...pickupLocation, ...targetLocation].map(({ lat, long }) => [lat, long]),
    truckSize,
    truckType,
    trucksCount,
  ])
