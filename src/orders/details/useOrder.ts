import { useEffect, useEffectEvent } from 'react'
import type { ApiReply } from '#/core/client'
import { listeners } from '#/core/listeners'
import { type DetailsReply, type OrderRecord, same } from '#/core/records'
import { useLoad } from '#/core/screen'
import { customerID } from '#/core/session'
import { orderDetailsApi, ordersApi } from '#/orders/api'
import { hasNothing, type OrderBundle, readBundle } from '#/orders/details/bundle'
import { useOrderNews } from '#/orders/details/useOrderNews'

type Names = { userID: string; orderID: string }
type Ask = (names: Names) => Promise<ApiReply<DetailsReply<OrderRecord | OrderRecord[]>>>

/** Reads an order that is requested or current, which everybody can who knows its number. */
export const askOpen: Ask = ({ orderID }) => orderDetailsApi.shareOrderDetails({ orderID })

/** Reads an order by a call that gives it without its drivers. */
export async function orderAlone(asked: Promise<ApiReply<OrderRecord | OrderRecord[]>>): ReturnType<Ask> {
  const reply = await asked
  return reply.success ? { success: [{ orderDetails: reply.success }] } : reply
}

export const askRequested: Ask = (names) => orderAlone(orderDetailsApi.requestedOrderOfSpecificUser(names))

export const askCompleted: Ask = orderDetailsApi.specificCompletedOrderOfSpecificUser

/**
 * Reads an order by the first of these calls that gives it. Each call serves certain lists only: the services refuse it
 * once the order has moved on to another one. A cancelled order gives an empty bundle.
 */
async function findOrder(names: Names, asks: Ask[]): Promise<ApiReply<OrderBundle>> {
  let refusal = ''
  for (const ask of new Set(asks)) {
    const { success = [], error = '' } = await ask(names)
    const found = readBundle(success)
    if (!hasNothing(found)) return { success: found }
    refusal ||= error
  }
  const cancelled = await ordersApi.detailsOfCancelledOrder(names)
  return cancelled.success ? { success: readBundle([]) } : { error: refusal }
}

type Change = (order: OrderRecord) => OrderRecord

const changes = listeners<[orderID: string, to: Change]>()

/** Puts what the customer has just saved into an order, on all its open pages, without reading it again. */
export const changeOrder = changes.tell

/**
 * Reads one of the customer's orders: when its page opens, when the customer or the connection comes back, and at each
 * live event about the order. `ask` reads it from the list in which the page expects it.
 */
export function useOrder(orderID: string, ask: Ask) {
  const readOrder = () => findOrder({ userID: customerID(), orderID }, [ask, askOpen, askCompleted])
  const order = useLoad<OrderBundle>(readOrder, { of: orderID, onReturn: true })
  useOrderNews(orderID, order.catchUp)

  const onChange = useEffectEvent((changed: string, to: Change) => {
    if (same(changed, orderID))
      order.change((bundle) => (bundle.order ? { ...bundle, order: to(bundle.order) } : bundle))
  })
  useEffect(() => changes.add((...change) => onChange(...change)), [])
  return order
}
