import { useCallback, useEffect, useEffectEvent, useState } from 'react'
import type { RequestedOrder } from '#/core/records'
import { isExpired } from '#/orders/pickup'

/** Tells which orders have expired, judged every two seconds. The list is drawn anew only when one more has. */
export function useExpired(orders: RequestedOrder[]) {
  const [expired, setExpired] = useState('')
  const judge = useEffectEvent(() => {
    const now = new Date()
    const ids = orders.filter((order) => isExpired(order, now)).map(({ orderID }) => orderID)
    setExpired(ids.join())
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: another list is judged at once
  useEffect(() => {
    judge()
    const timer = setInterval(judge, 2000)
    return () => clearInterval(timer)
  }, [orders])
  return useCallback(({ orderID }: RequestedOrder) => `,${expired},`.includes(`,${orderID},`), [expired])
}
