import { useCallback, useEffect, useEffectEvent, useState } from 'react'
import type { OrderSection, RequestedOrder } from '#/core/records'
import { isExpired } from '#/orders/pickup'

/** Checks every two seconds which orders have expired. The list is only drawn again when that has changed. */
export function useExpired(sections: OrderSection<RequestedOrder>[] | null) {
  const [expired, setExpired] = useState('')
  const judge = useEffectEvent(() => {
    const now = new Date()
    const orders = sections?.flatMap(({ data }) => data) ?? []
    const ids = orders.filter((order) => isExpired(order, now)).map(({ orderID }) => orderID)
    setExpired(ids.join())
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: another list is checked at once
  useEffect(() => {
    judge()
    const timer = setInterval(judge, 2000)
    return () => clearInterval(timer)
  }, [sections])
  return useCallback(({ orderID }: RequestedOrder) => `,${expired},`.includes(`,${orderID},`), [expired])
}
