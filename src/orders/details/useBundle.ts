import type { ApiReply } from '#/core/client'
import type { DetailsReply, OrderRecord } from '#/core/records'
import { useLoad } from '#/core/screen'
import { readBundle } from '#/orders/details/bundle'

type Reply = ApiReply<DetailsReply<OrderRecord | OrderRecord[]>>

/** Reads an order with its drivers when its page opens, and again when the customer or the connection comes back. */
export function useBundle(orderID: string, ask: () => Promise<Reply>) {
  const { data, ...loading } = useLoad(ask, { of: orderID, onReturn: true })
  return { ...loading, data: data && readBundle(data) }
}
